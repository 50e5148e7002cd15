using System.Net.WebSockets;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Worlds;

/// <summary>The way of a client to the server of its world. It can be cut, be slow, and stall.</summary>
public sealed class WorldRoute : Route
{
    /// <summary>After it both ends may still be busy with what has arrived at once, or with a new line.</summary>
    private static readonly TimeSpan timeToRecover = TimeSpan.FromSeconds(20);

    private readonly World world;
    private readonly Random chance, secrets; // apart, or one secret more would change the luck of all messages
    private readonly List<MemoryLine> lines = [];

    public WorldRoute(World world)
    {
        this.world = world;
        var number = world.CountRoute();
        (chance, secrets) = (new(number), new(number));
    }

    public override TaskScheduler Carriers => world.Work;

    /// <summary>A client that comes back is turned away.</summary>
    public bool IsBroken { get; set; }

    /// <summary>The most that a message takes from one end to the other.</summary>
    public TimeSpan Slowness { get; set; }

    /// <summary>Until then nothing gets through, and neither end knows.</summary>
    public TimeSpan SilentUntil { get; set; }

    /// <summary>Until then only one of the directions is blocked: nothing of the client's arrives, or nothing of the server's.</summary>
    public TimeSpan MuteUntil { get; set; }

    /// <inheritdoc cref="MuteUntil"/>
    public TimeSpan DeafUntil { get; set; }

    /// <summary>The web page whose next answer gets lost. By then the server has done what it was asked for.</summary>
    public string? LostPage { get; set; }

    /// <summary>Hears what the client says, as soon as it is said.</summary>
    public Action<WireMessage>? Said { get; set; }

    /// <summary>Hears which web page the client asks for, as soon as it does.</summary>
    public Action<string>? Asked { get; set; }

    /// <summary>What the player sees may be out of date.</summary>
    public bool IsUnwell => IsBroken || world.Clock.Now < Max(SilentUntil, Max(MuteUntil, DeafUntil)) + timeToRecover;

    /// <summary>By the clock that the silences are told in.</summary>
    public TimeSpan Now => world.Clock.Now;

    /// <summary>When the client has come last.</summary>
    public TimeSpan OpenedAt { get; private set; }

    /// <summary>Breaks the client's line. What is on it then is lost.</summary>
    public void Cut()
    {
        lines.ForEach(static line => line.Abort());
        lines.Clear();
    }

    /// <summary>The next line opens no sooner than this ends.</summary>
    public Task Opening { get; set; } = Task.CompletedTask;

    public override async Task<WebSocket> OpenAsync(Uri address, ServerTrust trust, CancellationToken stop)
    {
        var opening = Opening;
        Opening = Task.CompletedTask;
        await opening;
        if (IsBroken)
            throw new WebSocketException("Nobody answers.");
        var line = world.Connect(address, new(Delay, () => GetStall(MuteUntil)) { Said = Hear }, new(Delay, () => GetStall(DeafUntil)));
        lines.Add(line);
        OpenedAt = world.Clock.Now;
        return line;
    }

    private void Hear(ReadOnlyMemory<byte> frame) => Said?.Invoke(WireCodec.ReadMessage(WireCodec.FromFrame(frame.Span), Sender.Client));

    private TimeSpan Delay() => Slowness * chance.NextDouble();

    private TimeSpan GetStall(TimeSpan until) => Max(Max(SilentUntil, until) - world.Clock.Now, default);

    private static TimeSpan Max(TimeSpan one, TimeSpan other) => one > other ? one : other;

    public override HttpMessageHandler MakeWeb(ServerTrust? trust = null) => new Web(this, world.MakeWeb());

    public override string MakeSecret(int letters) => secrets.GetHexString(letters, lowercase: true);

    private sealed class Web(WorldRoute route, HttpMessageHandler way) : DelegatingHandler(way)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            route.Asked?.Invoke(request.RequestUri!.AbsolutePath);
            var answer = await base.SendAsync(request, cancellationToken);
            if (request.RequestUri!.AbsolutePath != route.LostPage)
                return answer;
            route.LostPage = null;
            throw new HttpRequestException("The answer is lost.");
        }
    }
}
