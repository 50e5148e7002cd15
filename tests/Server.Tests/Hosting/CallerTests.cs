using System.Net.WebSockets;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Siege;

namespace Ruzizezare.Server.Tests.Hosting;

public class CallerTests
{
    private const int MostLines = 60, MostAccounts = 30;

    /// <summary>Behind a proxy everybody seems to call from this machine. What he himself writes into the header stands before what the proxy adds.</summary>
    [Fact]
    public async Task OneCallerCannotFillTheServerAndNobodyElseNotices()
    {
        await using var server = await GameServer.StartAsync(Quick.Settings with { IsBehindProxy = true, IsDevelopment = false });
        var lines = new List<Line>();
        for (var i = 0; i < MostLines; i++)
            lines.Add(await Line.OpenAsync(server.Address, $"device {i}", callers: $"10.0.0.{i}, 203.0.113.5:{4000 + i}")); // some proxies add the port
        await Assert.ThrowsAsync<WebSocketException>(() => Line.OpenAsync(server.Address, "one more", callers: "203.0.113.5"));
        for (var i = 0; i < MostAccounts; i++)
            Assert.IsType<UserPayloadMessage>(await SignInAsync(lines[i]));
        Assert.Equal("TOO_MANY_GUESTS", Assert.IsType<UserGetError>(await SignInAsync(lines[MostAccounts])).Payload!.msg);

        using (var other = await Line.OpenAsync(server.Address, "other", callers: "203.0.113.6"))
            Assert.IsType<UserPayloadMessage>(await SignInAsync(other));
        lines[0].Dispose();
        // Whoever is known comes back, once there is a line again.
        using var known = await OpenAgainAsync(server, "device 0", "203.0.113.5");
        Assert.IsType<UserPayloadMessage>(await SignInAsync(known));
        lines.ForEach(static line => line.Dispose());
    }

    private static async Task<Line> OpenAgainAsync(GameServer server, string device, string caller)
    {
        while (true)
            try
            {
                return await Line.OpenAsync(server.Address, device, callers: caller);
            }
            catch (WebSocketException)
            {
                await Task.Delay(10);
            }
    }

    private static async Task<WireMessage> SignInAsync(Line line)
    {
        await line.SendAsync(new UserGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = new UserGet() });
        while (true)
            if (await line.ReceiveAsync() is { } answer && answer is UserPayloadMessage or UserGetError)
                return answer;
    }
}
