using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>Requests to the user service. Nobody waits for an answer here: it arrives like every other message. A feature's requests stand beside it.</summary>
public static class PayloadSender
{
    public static void RequestLobbyInfoGet() => Send(UserPayloadURI.LobbyInfoGetReq, new LobbyInfoGetMessage());

    public static void SendName(string name) => Send(UserPayloadURI.NameChange, new NameChangeMessage { Payload = new() { name = name } });

    public static void SendCountry(string code) => Send(UserPayloadURI.CountryChange, new CountryChangeMessage { Payload = new() { countryCode = code } });

    public static void SendAvatar(string id) => Send(UserPayloadURI.AvatarChange, new AvatarChangeMessage { Payload = new() { avatarID = id } });

    /// <summary>The player wants his account to be forgotten.</summary>
    public static void DeleteUser() => Send(UserPayloadURI.UserDelete);

    public static void RequestConfig(int type) => Send(ConfigURI.GetConfig, new GetConfigMessage
    {
        Payload = new() { type = type, os = DeviceManager.Os, clientVersion = DeviceManager.ClientVersion },
    });

    public static void Send(string payloadURI) => Send(payloadURI, new WireMessage());

    public static void Send(string payloadURI, WireMessage message, string routerHeader = RouterHeader.User)
    {
        (message.RouterHeader, message.PayloadURI) = (routerHeader, payloadURI);
        Network.SendMessageToRouter(message);
    }
}
