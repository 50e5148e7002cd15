using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// What goes through the socket.
public sealed partial class NetworkManager
{
    /// <summary>No two clocks run quite alike, and in a day the difference would pass for a slow line. So each message makes the swiftest one a little slower.</summary>
    private const double Forgotten = .005;

    private readonly string run = Launch.Current.Route.MakeSecret(32); // by which the server tells this program from another with the same data

    private int newsHeard;   // of what the server numbers, see RouterJoin; it begins anew with each record of the player

    private double swiftest;   // the least that lay between the server's clock and this one when a message came

    private readonly Unheard unheard = new();

    /// <summary>Says something to the server. What a player says while the line is away, or breaks, is said when it is back.</summary>
    /// <param name="isKept">False for what may be lost.</param>
    public void SendMessageToRouter(WireMessage message, bool isKept = true)
    {
        LogTraffic(IsConnected ? "Send: URI" : "Missed the Send for: URI", message);
        // Before the player has signed in there is nobody for whom it could be said later.
        var frame = isKept && UserManager.I.userData != null ? unheard.Keep(message) : WireCodec.ToFrame(message);
        if (IsConnected)
            currSocket!.Send(frame);
    }

    private void OnWebSocketMessage(GameSocket socket, byte[] frame)
    {
        if (socket == lastSocket)
        {
            // Its connection was given up, and the server will be told so.
            Drop(ref lastSocket);
            return;
        }
        HeardAt = Stage.Time;
        silence?.Cancel();
        silence = AfterReal(SecondsUntilTold, TellOfSilence);
        // Whatever is wrong with one message must not reach the next.
        WireMessage? message = null;
        try
        {
            message = WireCodec.ReadMessage(WireCodec.FromFrame(frame), Sender.Server);
            Delay = GetDelay(message);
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
        finally
        {
            Delay = 0;
        }
    }

    private double GetDelay(WireMessage message)
    {
        if (message.SaidAt == 0)
            return 0;
        // The stage's time stands still while the computer sleeps. If the server's doesn't, the count begins anew with the next message.
        var between = Stage.Time - message.SaidAt / 1000d;
        swiftest = Math.Min(swiftest + Forgotten, between);
        return between - swiftest;
    }

    /// <summary>Answers what concerns the connection itself and hands the rest on.</summary>
    private void Take(WireMessage message)
    {
        if (message.RouterHeader != RouterHeader.Heartbeat)
            LogTraffic("OnMessage", message);
        UserManager.I.TakePurse(message);
        switch (message.RouterHeader)
        {
            case RouterHeader.Heartbeat:
                hbMissed = 0;
                unheard.Confirm(message.Count);
                if (IsConnected)
                    currSocket!.Send(WireCodec.ToFrame(new WireMessage { RouterHeader = RouterHeader.HeartbeatAck, PayloadURI = "" }));
                break;
            case RouterHeader.JoinAck:
                OnJoined(message.Count);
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
    private void Join()
    {
        var message = new RouterJoinMessage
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
        };
        LogTraffic("Send: URI", message);
        currSocket!.Send(WireCodec.ToFrame(message));
    }

    /// <summary>The server has taken this client in. A game that waits for it catches up.</summary>
    /// <param name="heard">How much it knows of what this program has said.</param>
    private void OnJoined(int heard)
    {
        state = State.Acked;
        foreach (var frame in unheard.TakeUp(heard))
            currSocket!.Send(frame);
        UserManager.I.FetchUser();
        try
        {
            CheckAndHandleNoNetworkModals();
            Network.TellOfJoin();
        }
        finally
        {
            // A feature's mistake must not come between.
            ConnectedScene?.CatchUp();
        }
    }

    private static void LogTraffic(string what, WireMessage message)
    {
        if (DeviceManager.IsDevBuild)
            Debug.Log($"{what}:{message.PayloadURI} payload:{TrafficLog.TextOf(WireCodec.Write(message))}");
    }
}
