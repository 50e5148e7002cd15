using System.Net.WebSockets;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server;

/// <summary>Lets a made-up player come in to a server of his own, before the real one opens. The program compiles what it does for the first time, and the first real player
/// would hold everybody up meanwhile.</summary>
internal static class Rehearsal
{
    public static async Task PlayAsync()
    {
        await using var server = await GameServer.StartAsync(new ServerSettings());
        try
        {
            await SignInAsync(server.Address);
        }
        catch (WebSocketException)
        {
            // Then the first player does it after all.
        }
    }

    public static async Task SignInAsync(Uri server)
    {
        using var line = new ClientWebSocket { Options = { Proxy = null } };
        await line.ConnectAsync(server, CancellationToken.None);
        await SayAsync(new RouterJoinMessage { RouterHeader = RouterHeader.Join, Payload = new() { deviceId = nameof(Rehearsal) } });
        await SayAsync(new UserGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = new() });
        await line.CloseAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None); // once all is answered

        Task SayAsync(WireMessage message) => line.SendAsync(WireCodec.ToFrame(message), WebSocketMessageType.Text, endOfMessage: true, CancellationToken.None);
    }
}
