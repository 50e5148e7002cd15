using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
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

    public static void RequestSeasonPassData() => Send(UserPayloadURI.SeasonPassData, new EmptyRequest());

    public static void RequestXpBoostData() => Send(UserPayloadURI.GetXpBoostData, new EmptyRequest());

    public static void RequestOnARollData() => Send(UserPayloadURI.OnARollData, new EmptyRequest());

    public static void RequestReroZurerData() => Send(UserPayloadURI.ReroZurerData, new EmptyRequest());

    public static void RequestVadavariReroData() => Send(UserPayloadURI.VadavariReroData, new EmptyRequest());

    public static void RequestEverlastData() => Send(UserPayloadURI.EverLastSaleData, new EmptyRequest());

    public static void RequestLeaderboardResult() => Send(UserPayloadURI.LeaderboardResult, new GetLeaderboardResult { Payload = new() });

    public static void RequestLeagueRewards() => Send(UserPayloadURI.LeagueRewards, new LeagueMessage { Payload = new() });

    public static void Send(string payloadURI) => Send(payloadURI, new WireMessage());

    public static void Send(string payloadURI, WireMessage message, string routerHeader = RouterHeader.User)
    {
        (message.RouterHeader, message.PayloadURI) = (routerHeader, payloadURI);
        Network.SendMessageToRouter(message);
    }
}
