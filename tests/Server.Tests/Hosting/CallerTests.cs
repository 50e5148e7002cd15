/*
 * Checks the limits for one caller, who is known by the address that a proxy adds to the
 * X-Forwarded-For header. The tests open raw lines with headers of their own instead of using
 * Player, because they need many lines from one address. They cover how many lines and new
 * accounts a caller may have, how fast he is heard over many short visits, and how much he can put
 * into the log. Time is read from the world's clock.
 */
using System.Net.WebSockets;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Siege;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Hosting;

public class CallerTests
{
    /// <summary>
    /// These have to match the server's own limits: the tests expect the 61st line and the 31st new
    /// account from one address to be refused.
    /// </summary>
    private const int MostLines = 60, MostAccounts = 30;

    /// <summary>Behind a proxy everybody seems to call from this machine. What he himself writes into the header stands before what the proxy adds.</summary>
    [Fact]
    public async Task OneCallerCannotFillTheServerAndNobodyElseNotices()
    {
        await using var server = await World.StartAsync(Quick.Settings with { IsBehindProxy = true, IsDevelopment = false });
        var world = World.Of(server);
        var lines = Enumerable.Range(0, MostLines).Select(i => Open($"device {i}", $"10.0.0.{i}, 203.0.113.5:{4000 + i}")).ToList(); // some proxies add the port
        Assert.Throws<WebSocketException>(() => Open("one more", "203.0.113.5"));
        for (var i = 0; i < MostAccounts; i++)
            Assert.IsType<UserPayloadMessage>(SignIn(lines[i]));
        Assert.Equal("TOO_MANY_GUESTS", Assert.IsType<UserGetError>(SignIn(lines[MostAccounts])).Payload!.msg);

        using (var other = Open("other", "203.0.113.6"))
            Assert.IsType<UserPayloadMessage>(SignIn(other));
        // A place is free only when the server has noticed the end of the line, hence Settle. This
        // line is disposed again with the others below, so Dispose must bear a second call.
        lines[0].Dispose();
        world.Settle();
        // Whoever is known comes back, once there is a line again.
        using var known = Open("device 0", "203.0.113.5");
        Assert.IsType<UserPayloadMessage>(SignIn(known));
        lines.ForEach(static line => line.Dispose());

        Line Open(string device, string callers)
        {
            var line = new Line(world.Connect(headers: ("X-Forwarded-For", callers)));
            world.Await(() => line.JoinAsync(device));
            return line;
        }

        // Other messages may arrive before the answer and are skipped. A refusal is returned like
        // a success, so the caller must check the type.
        WireMessage SignIn(Line line) => world.Await(async () =>
        {
            await line.SendAsync(new UserGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = new UserGet() });
            while (true)
                if (await line.ReceiveAsync() is { } answer && answer is UserPayloadMessage or UserGetError)
                    return answer;
        });
    }

    /// <summary>Each of his lines is new, and says no more than a new one may.</summary>
    [Fact]
    public async Task WhoeverComesAgainAndAgainIsHeardNoMoreOftenThanWhoeverStays()
    {
        await using var server = await World.StartAsync(Quick.Settings with { IsBehindProxy = true, IsDevelopment = false });
        using var player = await Player.EnterAsync(server, "device");
        var world = World.Of(server);
        var began = world.Clock.Now;
        for (var visit = 0; visit < 50; visit++)
        {
            world.Settle();
            using var line = new Line(world.Connect(headers: ("X-Forwarded-For", "203.0.113.5")));
            world.Await(() => line.JoinAsync("device"));
            for (var i = 0; i < 100; i++)
                world.Await(() => line.SendAsync(new ServerEventMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ServerEvent, Payload = new() }));
            world.Await(() => line.SendAsync(new UserGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = new() }));
            // Reading on to the answer of the sign-in, which was sent last, keeps the line open
            // until the server has got to it.
            while (world.Await(() => line.ReceiveAsync()) is not UserPayloadMessage)
            {
            }
        }
        // Fifty visits with 101 messages each, not counting the joining, make 5050. If every new
        // line brought a fresh allowance, hardly any time would have to pass for them.
        Assert.InRange((world.Clock.Now - began).TotalSeconds, 15, 60);
    }

    [Fact]
    public async Task NobodyFillsTheLogByComingAgainAndAgain()
    {
        List<string> log = [];
        await using var server = await World.StartAsync(Quick.Settings with { IsBehindProxy = true, IsDevelopment = false, Log = log.Add });
        var world = World.Of(server);
        for (var visit = 0; visit < 100; visit++)
        {
            using var line = new Line(world.Connect(headers: ("X-Forwarded-For", "203.0.113.5")));
            world.Await(() => line.SendAsync(new UserGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = new() })); // before he has joined
            world.Settle();
        }
        // A hundred visits may leave twenty entries at most. The lower bound shows that such a
        // message is logged at all, without which the upper one would prove nothing.
        Assert.InRange(log.Count, 1, 20);
    }
}
