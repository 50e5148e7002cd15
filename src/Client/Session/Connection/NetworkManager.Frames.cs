using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// What goes through the socket.
public sealed partial class NetworkManager
{
    /// <summary>Sends a message once the server knows who is there. Until then it is dropped: whoever needs the answer asks again.</summary>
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
            Data(message);
        }
        catch (Exception error)
        {
            var address = message == null ? "A message" : $"{message.RouterHeader}/{message.PayloadURI}";
            FirebaseManager.LogException(new InvalidDataException($"{address} was dropped: {error.Message}", error));
            // It may have been a part of the game, which nobody would send again.
            if (message == null)
                ConnectedScene?.CatchUp();
        }
    }

    /// <summary>Answers what concerns the connection itself and hands the rest on.</summary>
    private void Data(WireMessage message)
    {
        switch (message.RouterHeader)
        {
            case RouterHeader.Heartbeat:
                hbMissed = 0;
                SendMessageToRouter(new WireMessage { RouterHeader = RouterHeader.HeartbeatAck, PayloadURI = "" }, log: false);
                return;
            case RouterHeader.JoinAck:
                state = State.Acked;
                break;
            case RouterHeader.ConnectionRefused:
                kicked = true;
                break;
        }
        LogTraffic("OnMessage", message);
        Network.Data(message);
    }

    private static void LogTraffic(string what, WireMessage message)
    {
        if (DeviceManager.IsDevBuild)
            Debug.Log($"{what}:{message.PayloadURI} payload:{TrafficLog.TextOf(WireCodec.Write(message))}");
    }
}
