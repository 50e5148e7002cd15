using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Hosting;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server;

/// <summary>The game server. Only this machine can reach it, unless its settings open it to others.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private readonly WebApplication web;
    private readonly ServerSettings settings;
    private readonly MessageHandlers handlers;
    private readonly Clients clients;
    private readonly Matchmaker matchmaker;
    private readonly UsageEvents usageEvents;
    private readonly Callers callers;
    private readonly IEnumerable<IBackgroundPart> parts;
    private readonly ConcurrentDictionary<Task, Caller> lines = [];
    private bool hasEnded;

    private GameServer(WebApplication web)
    {
        this.web = web;
        settings = Get<ServerSettings>();
        handlers = Get<MessageHandlers>();
        clients = Get<Clients>();
        matchmaker = Get<Matchmaker>();
        usageEvents = Get<UsageEvents>();
        callers = Get<Callers>();
        Accounts = Get<AccountStore>();
        parts = Get<IEnumerable<IBackgroundPart>>();
    }

    /// <summary>Where clients find it.</summary>
    public Uri Address { get; private set; } = null!;

    /// <summary>What friends add to the command that starts their game; null where only this machine reaches the server.</summary>
    public string? FriendsLine { get; private set; }

    /// <summary>What clients reported last of their players, the newest at the end.</summary>
    public IReadOnlyList<ServerEventPayload> UsageEvents => usageEvents.Latest;

    internal AccountStore Accounts { get; }

    /// <summary>A part of the server that runs.</summary>
    internal T Get<T>() where T : class => web.Services.GetRequiredService<T>();

    /// <summary>What stands behind the # in the line of the server that keeps its accounts in this folder; null if it has no key of its own.</summary>
    public static string? FindKey(string folder) => ServerKey.FindFingerprint(folder);

    /// <exception cref="IOException">It cannot listen there, or, as a <see cref="BooksException"/>, the accounts cannot be opened.</exception>
    public static Task<GameServer> StartAsync(ServerSettings settings) => StartAsync(settings, []);

    /// <param name="guests">Classes from elsewhere that take part like the server's own.</param>
    internal static async Task<GameServer> StartAsync(ServerSettings settings, params IReadOnlyCollection<Type> guests)
    {
        // The player waits for it, so it brings nothing along that it does not need.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        if (settings is { IsDevelopment: true } and ({ IsOpen: true } or { IsBehindProxy: true }))
            throw new ArgumentException("Strangers must not reach a server that takes the wishes of testers.", nameof(settings));
        var key = settings.IsOpen ? new ServerKey(settings) : null;
        if (settings.Door is { } door)
            builder.Services.AddSingleton(door);
        else
            ListenOnNetwork(builder.WebHost, settings, key);
        AddServices(builder.Services, settings, [.. typeof(GameServer).Assembly.GetTypes(), .. guests]);

        var web = builder.Build();
        GameServer? server = null;
        try
        {
            server = new GameServer(web);
            await server.OpenAsync();
            if (key is not null)
                server.FriendsLine = Hosting.FriendsLine.Describe(settings, key, server.Address.Port);
            return server;
        }
        catch
        {
            // What works in the background has begun before the port turns out to be in use.
            await (server?.DisposeAsync() ?? web.DisposeAsync());
            throw;
        }
    }

    /// <summary>Waits for clients that have just taken leave: what their players did last may still be on its way.</summary>
    public Task HearFarewellsAsync(TimeSpan most) => Task.WhenAny(Task.WhenAll(lines.Keys), Task.Delay(most));

    /// <summary>Games that run stand still until the accounts are opened again.</summary>
    public async ValueTask DisposeAsync()
    {
        if (Interlocked.Exchange(ref hasEnded, true))
            return;
        await web.StopAsync();
        await Task.WhenAll(lines.Keys);
        foreach (var part in parts)
            await part.StopAsync();
        await web.DisposeAsync();
    }

    private static void ListenOnNetwork(IWebHostBuilder web, ServerSettings settings, ServerKey? key)
    {
        var doors = new Callers(settings.Clock, Callers.MostDoors);
        web.UseKestrelCore().UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel => kestrel.Listen(settings.Address, settings.Port, line =>
        {
            if (key is null)
                return;
            line.Use(next => connection => GuardAsync(doors, connection, next));
            line.UseHttps(new TlsHandshakeCallbackOptions
            {
                OnConnection = _ => ValueTask.FromResult(new SslServerAuthenticationOptions { ServerCertificateContext = key.Current }),
            });
        }));
    }

    /// <summary>A stranger who opens connections and says nothing must not keep the players out, so each address has only so many.</summary>
    private static async Task GuardAsync(Callers doors, ConnectionContext connection, ConnectionDelegate next)
    {
        if (doors.TryEnter((connection.RemoteEndPoint as IPEndPoint)?.Address) is not { } caller)
        {
            connection.Abort();
            return;
        }
        try
        {
            await next(connection);
        }
        finally
        {
            doors.Leave(caller);
        }
    }

    private static void AddServices(IServiceCollection services, ServerSettings settings, Type[] types)
    {
        Records.DemandKeysOfTheirOwn(types);
        services.AddSingleton<IHostLifetime, LifetimeOfOwner>();
        services.AddSingleton(settings);
        services.AddSingleton(_ => new AccountStore(settings.DataFolder, settings.Clock, settings.Secrets, settings.Log));
        services.AddSingleton(new Callers(settings.Clock, Callers.MostLines));
        services.AddSingleton<Matchmaker>();
        services.AddSingleton<MessageHandlers>();
        services.AddSingleton<RewardPayer>();
        services.AddSingleton<ProfilePart>();
        services.AddSingleton<GameFeatures>();
        services.AddSingleton<GameKinds>();
        services.AddSingleton<FeatureLevels>();
        services.AddSingleton<PlayerCards>();
        services.AddSingleton(typeof(Parts<>));
        foreach (var type in types.Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IPart))))
        {
            services.AddSingleton(type);
            foreach (var seam in type.GetInterfaces().Append(type.BaseType!).Where(static seam => seam.IsAbstract && seam != typeof(IPart) && seam.IsAssignableTo(typeof(IPart))))
                services.AddSingleton(seam, provider => provider.GetRequiredService(type));
        }
    }

    private async Task OpenAsync()
    {
        web.UseWebSockets();
        web.Map("/ws", ServeAsync);
        web.MapPost("/appopen", static _ => Task.CompletedTask);
        foreach (var pages in web.Services.GetServices<IWebPages>())
            pages.AddTo(web);
        matchmaker.Restore();
        foreach (var part in parts)
            part.Start();
        try
        {
            await web.StartAsync();
        }
        catch (SocketException error)
        {
            throw new IOException($"The server cannot listen at {new IPEndPoint(settings.Address, settings.Port)}: {Explain(error)}", error);
        }
        var address = web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Single();
        Address = new UriBuilder(address) { Scheme = settings.IsOpen ? Uri.UriSchemeWss : Uri.UriSchemeWs, Path = "/ws" }.Uri;
    }

    private static string Explain(SocketException error) => error.SocketErrorCode switch
    {
        SocketError.AccessDenied => "the system does not let this user take that port.",
        SocketError.AddressNotAvailable => "this machine has no such address.",
        _ => error.Message,
    };

    /// <summary>Serves a client until its line ends.</summary>
    private async Task ServeAsync(WebSocket line, Caller caller, string webAddress)
    {
        var connection = new SocketConnection(line, handlers, Accounts, settings) { Caller = caller, WebAddress = webAddress };
        connection.FellSilent += () => matchmaker.OnSilent(connection);
        var serving = connection.RunAsync(web.Lifetime.ApplicationStopping);
        lines[serving] = caller;
        await serving;
        clients.Remove(connection);
        matchmaker.OnDisconnected(connection);
        lines.TryRemove(serving, out _);
    }

    private async Task ServeAsync(HttpContext context)
    {
        // Browsers name the page that opens a socket. Ours is no web page, and the pages that the player looks at elsewhere have no business here.
        if (!context.WebSockets.IsWebSocketRequest || context.Request.Headers.Origin.Count > 0)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        if (callers.TryEnter(FindCaller(context)) is not { } caller)
        {
            context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
            return;
        }
        try
        {
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            await ServeAsync(socket, caller, FindWebAddress(context.Request));
        }
        finally
        {
            callers.Leave(caller);
        }
    }

    /// <summary>A proxy adds the address of its caller at the end. What stands before that comes from the caller, and may be made up.</summary>
    private IPAddress? FindCaller(HttpContext context) =>
        settings.IsBehindProxy && context.Connection.RemoteIpAddress is { } proxy && IPAddress.IsLoopback(proxy)
        && IPEndPoint.TryParse(context.Request.Headers["X-Forwarded-For"].ToString().Split(',')[^1].Trim(), out var caller) // some add the port
            ? caller.Address
            : context.Connection.RemoteIpAddress;

    /// <summary>Where this client finds the server's pages: under the name by which it has found the server.</summary>
    private string FindWebAddress(HttpRequest request) => $"{(settings.IsOpen || settings.IsBehindProxy ? Uri.UriSchemeHttps : Uri.UriSchemeHttp)}://{request.Host}";

    /// <summary>The signals of the process belong to the program that the server runs in.</summary>
    private sealed class LifetimeOfOwner : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
