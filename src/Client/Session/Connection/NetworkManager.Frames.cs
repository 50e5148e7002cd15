using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// What goes through the socket.
public sealed partial class NetworkManager
{
    private readonly string run = Launch.Current.Route.MakeSecret(32); // by which the server tells this program from another with the same data

    private int newsHeard;   // of what the server numbers, see RouterJoin; it begins anew with each record of the player

    /// <summary>Sends a message once the server knows who is there. Until then it is dropped: a caller that needs the answer asks again.</summary>
    /// <param name="joinPacket">Only for the message that tells the server who is there.</param>
    public void SendMessageToRouter(WireMessage message, bool joinPacket = false, bool log = true)
    {
        var goesOut = currSocket != null && (joinPacket || IsConnected);
        if (log || !goesOut)
            LogTraffic(goesOut ? "Send: URI" : "Missed the Send for: URI", message);
        if (goesOut)
            currSocket!.Send(WireCodec.ToFrame(message));
    }

    private void OnWebSocketMessage(GameSocket socket, byte[] frame)
    {
        if (socket == lastSocket)
        {
            // Its connection was given up, and the server will be told so.
            Drop(ref lastSocket);
            return;
        }
        // Whatever is wrong with one message must not reach the next.
        WireMessage? message = null;
        try
        {
            message = WireCodec.ReadMessage(WireCodec.FromFrame(frame), Sender.Server);
            Take(message);
        }
        catch (Exception error)
        {
            var address = message == null ? "A message" : $"{message.RouterHeader}/{message.PayloadURI}";
            FirebaseManager.LogException(new InvalidDataException($"{address} was dropped: {error.Message}", error));
            if (error is WireException { PayloadURI: { } unread })
                UserManager.I.GiveUpTable(unread);
            // It may have been a part of the game, which the server would not send again.
            if (message == null)
                ConnectedScene?.CatchUp();
        }
    }

    /// <summary>Answers what concerns the connection itself and hands the rest on.</summary>
    private void Take(WireMessage message)
    {
        if (message.RouterHeader != RouterHeader.Heartbeat)
            LogTraffic("OnMessage", message);
        switch (message.RouterHeader)
        {
            case RouterHeader.Heartbeat:
                hbMissed = 0;
                SendMessageToRouter(new WireMessage { RouterHeader = RouterHeader.HeartbeatAck, PayloadURI = "" }, log: false);
                break;
            case RouterHeader.JoinAck:
                OnJoined();
                break;
            case RouterHeader.ConnectionRefused:
                kicked = true;
                TellOfOtherConnection();
                break;
            default:
                newsHeard = message is UserPayloadMessage ? 0 : Math.Max(newsHeard, -message.Sequence);
                Network.Deliver(message);
                break;
        }
    }

    /// <summary>Tells the server who is there.</summary>
    private void Join() => SendMessageToRouter(new RouterJoinMessage
    {
        RouterHeader = RouterHeader.Join,
        Payload = new RouterJoin
        {
            userId = UserManager.I.userData?.id ?? GamePrefs.GetString(Prefs.UserId),
            deviceId = DeviceManager.GetDeviceId(),
            os = DeviceManager.Os,
            clientVersion = DeviceManager.ClientVersion,
            fbid = UserManager.I.userData is { fbid: { Length: > 0 } member } ? member : GamePrefs.GetString(Prefs.Fbid), // testers clear the device's settings while they play
            gameCode = UserManager.I.userData?.gameCode ?? "",
            newsHeard = UserManager.I.userData == null ? null : newsHeard,
            run = run,
        },
    }, joinPacket: true);

    /// <summary>The server has taken this client in. A game that waits for it catches up.</summary>
    private void OnJoined()
    {
        state = State.Acked;
        try
        {
            CheckAndHandleNoNetworkModals();
            Network.TellOfJoin();
        }
        finally
        {
            // The player could not sign in if a feature's mistake came between.
            UserManager.I.FetchUser();
            // A game tells the whole purse. Whatever is asked for again may be in it already, so its answer has to come first.
            ConnectedScene?.CatchUp();
        }
    }

    private static void LogTraffic(string what, WireMessage message)
    {
        if (DeviceManager.IsDevBuild)
            Debug.Log($"{what}:{message.PayloadURI} payload:{TrafficLog.TextOf(WireCodec.Write(message))}");
    }
}
