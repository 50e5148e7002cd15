using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.DependencyInjection.Extensions;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server;

/// <summary>The game server of this machine. Nobody else can reach it.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private readonly WebApplication web;
    private readonly ServerSettings settings;
    private readonly MessageHandlers handlers;
    private readonly Clients clients;
    private readonly UsageEvents usageEvents;

    private GameServer(WebApplication web)
    {
        this.web = web;
        settings = web.Services.GetRequiredService<ServerSettings>();
        handlers = web.Services.GetRequiredService<MessageHandlers>();
        clients = web.Services.GetRequiredService<Clients>();
        usageEvents = web.Services.GetRequiredService<UsageEvents>();
        Accounts = web.Services.GetRequiredService<AccountStore>();
    }

    /// <summary>Where clients find it.</summary>
    public Uri Address { get; private set; } = null!;

    /// <summary>What clients reported last of their players, the newest at the end.</summary>
    public IReadOnlyList<ServerEventPayload> UsageEvents => usageEvents.Latest;

    internal AccountStore Accounts { get; }

    /// <exception cref="IOException">The port or the accounts are in use.</exception>
    public static async Task<GameServer> StartAsync(ServerSettings settings)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, settings.Port));
        AddServices(builder.Services, settings);

        var web = builder.Build();
        try
        {
            var server = new GameServer(web);
            await server.OpenAsync();
            return server;
        }
        catch
        {
            await web.DisposeAsync();
            throw;
        }
    }

    /// <summary>Games that run end here; their players have their stakes back when the accounts are opened again.</summary>
    public async ValueTask DisposeAsync()
    {
        await web.StopAsync();
        await web.DisposeAsync();
    }

    private static void AddServices(IServiceCollection services, ServerSettings settings)
    {
        services.AddSingleton<IHostLifetime, LifetimeOfOwner>();
        services.AddSingleton(settings);
        services.AddSingleton(_ => new AccountStore(settings.DataFolder, settings.Clock));
        services.AddSingleton<Lobby>();
        services.AddSingleton<MessageHandlers>();
        AddAll<IFeature>(services);
        AddAll<IUserRecordPart>(services);
    }

    /// <summary>Adds every class that implements an interface, so that no feature has to be entered in a list.</summary>
    private static void AddAll<T>(IServiceCollection services) where T : class
    {
        foreach (var type in typeof(T).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(T))))
        {
            services.TryAddSingleton(type);
            services.AddSingleton(provider => (T)provider.GetRequiredService(type));
        }
    }

    private async Task OpenAsync()
    {
        web.UseWebSockets();
        web.Map("/ws", ServeAsync);
        web.MapPost("/appopen", () => Results.Ok());
        await web.StartAsync();
        var address = web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Single();
        Address = new UriBuilder(address) { Scheme = Uri.UriSchemeWs, Path = "/ws" }.Uri;
    }

    private async Task ServeAsync(HttpContext context)
    {
        if (!context.WebSockets.IsWebSocketRequest)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var connection = new Connection(socket, handlers, settings);
        await connection.RunAsync(web.Lifetime.ApplicationStopping);
        clients.Remove(connection);
    }

    /// <summary>The signals of the process belong to the program that the server runs in.</summary>
    private sealed class LifetimeOfOwner : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
