using System.Collections.Concurrent;
using System.Net;
using System.Net.Http.Headers;
using System.Net.WebSockets;
using System.Runtime.CompilerServices;
using Microsoft.Extensions.Hosting;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Server;

namespace Ruzizezare.Worlds;

/// <summary>
/// Where a server and its clients live in one time, one thing after the other, so that a test takes the same course on every machine. All that the
/// server does runs through one queue; clients live a frame each in turns; and time passes only in between.
/// </summary>
public sealed class World
{
    /// <summary>No test waits that long for something that comes.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    private static readonly TimeSpan frameTime = TimeSpan.FromSeconds(1 / 60d);

    private static readonly ConditionalWeakTable<GameServer, World> worlds = [];
    private static readonly ConcurrentDictionary<string, (int Starts, TimeSpan End)> pastOf = new(); // of the data in a folder

    private readonly List<Life> lives = [];
    private readonly Traffic? traffic = Traffic.Begin();
    private readonly List<Door> doors = []; // the first is that of the world's own server
    private Func<WebSocket, Task>? script; // where the test is the server
    private Func<HttpRequestMessage, Stream, HttpResponseMessage> answer;
    private int routes;
    private bool isLeading;
    private volatile bool isEnding;

    private World(TimeProvider? dates, TimeSpan begins)
    {
        Clock = new WorldClock(dates, begins);
        Work = new Work { IsLed = () => lives.Count > 0 && !isEnding };
        answer = (question, said) => isEnding ? throw new HttpRequestException("Nobody listens there.") : Work.Finish(() => FindDoor(question.RequestUri).AskAsync(question, said, default));
    }

    public WorldClock Clock { get; }

    public Work Work { get; }

    public GameServer Server { get; private set; } = null!;

    /// <summary>Where clients find the server.</summary>
    public Uri Address { get; } = new("ws://127.0.0.1:1/ws");

    /// <summary>A world whose server is played by the test.</summary>
    /// <param name="serve">Serves one line until it ends.</param>
    /// <param name="answer">Answers what is asked of web pages; without it they are empty.</param>
    public static World With(Func<WebSocket, Task> serve, Func<HttpRequestMessage, Stream, HttpResponseMessage>? answer = null) =>
        new(null, default) { script = serve, answer = answer ?? (static (_, _) => new()) };

    /// <summary>Starts a server in a world of its own. Its settings may bring a calendar that the test leads.</summary>
    /// <param name="guests">Classes from elsewhere that take part like the server's own.</param>
    public static Task<GameServer> StartAsync(ServerSettings settings, params IReadOnlyCollection<Type> guests)
    {
        var past = settings.DataFolder is { } folder ? pastOf.GetValueOrDefault(folder) : default;
        // The server may remember the secrets that came on earlier routes.
        var world = new World(settings.Clock == new ServerSettings().Clock ? null : settings.Clock, past.End) { routes = past.Starts * 1000 };
        return Task.FromResult(world.Server = world.Open(settings, guests, new Door(1)));
    }

    public static World Of(GameServer server) => worlds.TryGetValue(server, out var world) ? world : throw new InvalidOperationException("The server lives in no world: World.StartAsync makes one for it.");

    /// <summary>Begins with another server, as after a restart. Clients stay, and find it where the former one was.</summary>
    public async Task<GameServer> RestartAsync(ServerSettings settings, params IReadOnlyCollection<Type> guests)
    {
        await EndAsync();
        isEnding = false;
        doors.Clear();
        return Server = Open(settings, guests, new Door(1));
    }

    /// <summary>Another server in the same time.</summary>
    public GameServer OpenAnother(ServerSettings settings) => Open(settings, [], new Door(doors.Count + 1));

    /// <summary>Ends the server while its clients live on.</summary>
    public Task EndAsync()
    {
        Work.Finish(async () =>
        {
            await Server.DisposeAsync();
            return true;
        });
        return Task.CompletedTask;
    }

    /// <summary>A client takes part from now on.</summary>
    /// <param name="live">Lets it live a frame of so many seconds.</param>
    public Life Join(Action<double> live)
    {
        var life = new Life(this, live) { Lived = Clock.Now };
        // Nothing that was begun before reaches into its first frame.
        Work.Settle(() => lives.Add(life));
        return life;
    }

    /// <summary>Numbers the ways that lead to the server, so that each has luck of its own.</summary>
    public int CountRoute() => ++routes;

    /// <summary>Lets several people live at the same time, each led by a story of its own, until all have ended.</summary>
    public void Tell(params Action[] stories) => Stories.Tell(this, stories);

    /// <summary>Opens a line to the server.</summary>
    /// <param name="address">Of another server than the first.</param>
    /// <param name="there">The way of the client's messages; without one they arrive at once.</param>
    /// <param name="back">The same for the server's.</param>
    /// <param name="headers">What the call says of itself.</param>
    public MemoryLine Connect(Uri? address = null, Lane? there = null, Lane? back = null, params IReadOnlyCollection<(string Name, string Value)> headers)
    {
        if (isEnding)
            throw new WebSocketException("Nobody listens there.");
        var (near, far) = MemoryLine.Lay(Clock, there, back, traffic);
        _ = Work.Do(async () =>
        {
            using (far)
                await (script?.Invoke(far) ?? FindDoor(address).LetInAsync(far, headers));
        });
        return near;
    }

    /// <summary>Carries what is asked of web pages, which takes no time in the world, however long the machine needs for it.</summary>
    public HttpMessageHandler MakeWeb() => new Pages(answer);

    /// <summary>Holds the quiet line open that messages come by while a player's window is away.</summary>
    /// <returns>How the server has taken the call, once it has ended.</returns>
    public Task<HttpStatusCode> ListenAsync(AuthenticationHeaderValue player, Action<PayloadObject> heard, CancellationToken end = default) => Work.Do(async () =>
    {
        using var call = new HttpRequestMessage(HttpMethod.Get, new Uri(doors[0].Address, "/push")) { Headers = { Authorization = player } };
        return (await doors[0].AskAsync(call, new PushListener(heard), end)).StatusCode;
    });

    /// <summary>Sets something going, as the server does it.</summary>
    public void Begin(Func<Task> action)
    {
        _ = Work.Do(action);
        Settle();
    }

    /// <summary>Does something as the server does it, and waits for its end. Time passes if need be.</summary>
    public T Await<T>(Func<Task<T>> action, string what = "an answer")
    {
        var done = Work.Do(action);
        Until(() => done.IsCompleted, what);
        return done.GetAwaiter().GetResult();
    }

    /// <inheritdoc cref="Await{T}"/>
    public void Await(Func<Task> action, string what = "an answer") => Await(async () =>
    {
        await action();
        return true;
    }, what);

    /// <summary>Lets time pass until something is so.</summary>
    public void Until(Func<bool> condition, string what = "")
    {
        Settle();
        // Where clients live, time passes by their frames.
        using var onlooker = lives.Count > 0 || Stories.Current != null ? Join(static _ => { }) : null;
        for (var end = Clock.Now + patience; !condition();)
        {
            if (Clock.Now >= end)
                throw new TimeoutException($"Nobody waits that long for {what}.");
            if (onlooker != null)
                onlooker.OnLived(frameTime.TotalSeconds);
            else if (Clock.MoveOn(end) is { } ring)
                Work.Settle(ring);
        }
    }

    /// <summary>Lets so much time pass.</summary>
    public void Pass(TimeSpan time)
    {
        Settle();
        var end = Clock.Now + time;
        if (lives.Count > 0)
            Until(() => Clock.Now >= end);
        else
            MoveTo(end);
    }

    /// <summary>The machine with all that runs on it sleeps for so long.</summary>
    public void Sleep(TimeSpan time)
    {
        Clock.Sleep(time);
        foreach (var life in lives)
            life.Lived += time;
        MoveTo(Clock.Now);
    }

    /// <summary>Answers everything that was asked, and what follows from the answers, too.</summary>
    public void Settle() => Work.Settle();

    internal void Leave(Life life) => lives.Remove(life);

    /// <summary>The story that goes on when another one has ended.</summary>
    internal Stories.Story? FindNext() => lives.Where(static life => life.Story != null).MinBy(static life => life.Lived)?.Story;

    /// <summary>A client has lived on, so the others catch up with it, and then time does.</summary>
    internal void OnLived(Life life)
    {
        Settle();
        if (isLeading)
            return;
        life.Story?.LetOthersBegin();
        while (lives.Where(other => other.Lived < life.Lived).MinBy(static other => other.Lived) is { } next)
        {
            MoveTo(next.Lived);
            if (next.Story != life.Story)
                life.Story!.GiveTurnTo(next.Story!);
            else
                Lead(next, life.Lived);
        }
        MoveTo(life.Lived);
    }

    /// <summary>No test leads this client, so it lives on by itself.</summary>
    private void Lead(Life life, TimeSpan until)
    {
        isLeading = true;
        try
        {
            life.Live(TimeSpan.FromTicks(Math.Min(frameTime.Ticks, (until - life.Lived).Ticks)));
        }
        finally
        {
            isLeading = false;
        }
    }

    private Door FindDoor(Uri? address) => doors.Find(door => door.Address.Authority == address?.Authority) ?? doors[0];

    private GameServer Open(ServerSettings settings, IReadOnlyCollection<Type> guests, Door door)
    {
        var server = Work.Finish(() => GameServer.StartAsync(settings with { Door = door, Clock = Clock, LineClock = Clock, Secrets = new Random(GetLuck(settings)) }, guests));
        worlds.Add(server, this);
        doors.Add(door);
        server.Get<IHostApplicationLifetime>().ApplicationStopping.Register(() =>
        {
            isEnding = true;
            if (settings.DataFolder is { } folder)
                pastOf[folder] = pastOf[folder] with { End = Clock.Now };
        });
        return server;
    }

    /// <summary>A server that is started again must not draw the same names as before.</summary>
    private static int GetLuck(ServerSettings settings) =>
        (settings.Seed ?? 0) * 1000 + (settings.DataFolder is { } folder ? pastOf.AddOrUpdate(folder, (1, default), static (_, past) => past with { Starts = past.Starts + 1 }).Starts : 0);

    private void MoveTo(TimeSpan moment)
    {
        while (Clock.MoveOn(moment) is { } ring)
            Work.Settle(ring);
    }
}
