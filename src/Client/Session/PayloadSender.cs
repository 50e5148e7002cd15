using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>Requests to the user service. The client does not wait for an answer here: it arrives like every other message. A feature's requests stand beside it.</summary>
public static class PayloadSender
{
    public static void RequestLobbyInfoGet() => Send(UserPayloadURI.LobbyInfoGetReq, new LobbyInfoGetMessage());

    public static void RequestConfig(int type) => Send(ConfigURI.GetConfig, new GetConfigMessage
    {
        Payload = new() { type = type, os = DeviceManager.Os, clientVersion = DeviceManager.ClientVersion },
    });

    /// <summary>
    /// For what the player changes for good. It is sent again after every broken line until the server has confirmed it; only then it is done, and
    /// shown so.
    /// </summary>
    /// <param name="isKept">Also if the player closes the program before that.</param>
    public static void Change(string payloadURI, WireMessage change, Action? done = null, Action? refused = null, string routerHeader = RouterHeader.User, bool isKept = false) =>
        new Request<ChangeAck>(payloadURI, change)
        {
            RouterHeader = routerHeader,
            AnswerURI = UserPayloadURI.ChangeAck,
            IsGood = static answer => answer.error == 0,
            Done = _ => done?.Invoke(),
            Failed = refused,
            WaitsForLine = true,
            IsKept = isKept,
            MostSeconds = double.PositiveInfinity,
        }.Send();

    public static void Send(string payloadURI) => Send(payloadURI, new WireMessage());

    public static void Send(string payloadURI, WireMessage message, string routerHeader = RouterHeader.User)
    {
        (message.RouterHeader, message.PayloadURI) = (routerHeader, payloadURI);
        Network.SendMessageToRouter(message);
    }
}
