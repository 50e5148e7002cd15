using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>The lobby's requests, one line each. Nobody waits for an answer here: it arrives like every other message.</summary>
public static class PayloadSender
{
    // The user and the times that run out.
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

    public static void RequestDailyLoginData() => Send(UserPayloadURI.GetDailyLoginData, new EmptyRequest());

    public static void ClaimDailyLoginReward() => Send(UserPayloadURI.ClaimDailyLoginReward, new ClaimDailyLoginRewardMessage { Payload = new() { rewardFactor = 1 } });

    public static void RequestLeaderboardResult() => Send(UserPayloadURI.LeaderboardResult, new GetLeaderboardResult { Payload = new() });

    public static void RequestLeagueRewards() => Send(UserPayloadURI.LeagueRewards, new LeagueMessage { Payload = new() });

    // Races and progress.
    public static void RequestLiveOpsRaceData() => Send(UserPayloadURI.UpdateLiveOpsRaceData, new EmptyRequest());

    public static void StartVuriRivalRaceReq(int characterType) =>
        Send(UserPayloadURI.StartVuriRivalRaceReq, new StartZeduRovodiRaceMessage { Payload = new() { characterType = characterType } });

    public static void RequestVuriRivalRaceData() => Send(UserPayloadURI.VuriRivalRaceDataReq);

    public static void RequestVuriRivalRewardInfo() => Send(UserPayloadURI.VuriRivalRaceRewardReq);

    public static void SendTrophyRoadUpdateViewedTrophies() => Send(UserPayloadURI.UpdateViewedTrophies, new EmptyRequest());

    public static void UpdateExpiredQuest() => Send(UserPayloadURI.UpdateExpiredQuest);

    // Cards and sales.
    public static void RequestCardCollectionData() => Send(UserPayloadURI.GetCardCollectionAlbumData, new EmptyRequest());

    public static void RequestCcSalesPackData() => Send(UserPayloadURI.GetCcSalesPackData, new EmptyRequest());

    public static void RequestOpenCardCollectionPack(int packType) =>
        Send(UserPayloadURI.OpenCardCollectionCardPack, new OpenCCCardPackRequestMessage { Payload = new() { packType = packType } });

    public static void RequestCollectiblesInSalesData() => Send(UserPayloadURI.GetCollectiblesInSaleData, new EmptyRequest());

    public static void RequestEndlessActiveFreeTierClaim() => Send(UserPayloadURI.EverLastSaleTierClaim, new EmptyRequest());

    // VIP membership and its gifts.
    public static void RequestVipData() => Send(UserPayloadURI.VipData);

    public static void RequestVipGuestData() => Send(UserPayloadURI.VipGuestData);

    public static void RequestVipFreeTrialClaimForPack(string packID) =>
        Send(UserPayloadURI.VipFreeTrialClaim, new VipFreeTrialClaimMessage { Payload = new() { PackID = packID } });

    public static void RequestVipLeaderboardData(int startRank, int endRank) =>
        Send(UserPayloadURI.VipLeaderboardData, new VipLeaderboardDataReqMessage { Payload = new() { StartRank = startRank, EndRank = endRank } });

    public static void RequestVipLeaderboardResult() => Send(UserPayloadURI.VipLeaderboardResult);

    public static void MarkVipLeaderboardResultSeen() => Send(UserPayloadURI.VipLeaderboardResultSeen);

    public static void RequestVipRoomsData() => Send(UserPayloadURI.GetVipRoomsData, new EmptyRequest(), RouterHeader.VipGame);

    public static void SubscribeToVipUpdates() => Send(UserPayloadURI.SubscribeToVipUpdates, new WireMessage(), RouterHeader.VipGame);

    public static void UnSubscribeToVipUpdates() => Send(UserPayloadURI.UnSubscribeToVipUpdates, new WireMessage(), RouterHeader.VipGame);

    public static void ClaimReroZurerVipBoost() => Send(UserPayloadURI.VipReroZurerBoostClaim);

    public static void ClaimVadavariReroVipBoost() => Send(UserPayloadURI.VipVadavariReroBoostClaim);

    public static void ClaimSeasonPassVipBoost() => Send(UserPayloadURI.VipSeasonPassBoostClaim);

    public static void ClaimCardCollectionVipBoost() => Send(UserPayloadURI.VipCardCollectionBoostClaim);

    public static void RequestExtraVIPDuruvIziz() => Send(UserPayloadURI.VipDuruvIzizBoostClaim, new EmptyRequest());

    // The event for two.
    public static void RequestCoOpEventData() => Send(UserPayloadURI.GetCoOpEventData, new EmptyRequest());

    public static void RequestCoOpEventWheelSpin(string objectiveID, int multiplier) =>
        Send(UserPayloadURI.CoOpEvenWheelSpinReq, new CoOpEventWheelSpinReqMessage { Payload = new() { objectiveID = objectiveID, Multiplier = multiplier } });

    public static void SendPokeReq(string objectiveID, string gameCode) =>
        Send(UserPayloadURI.CoOpEventPokeReq, new CoOpEventPokeReqMessage { Payload = new() { ObjectiveID = objectiveID, PokeGameCode = gameCode } });

    public static void SendPokeSeenAck(string objectiveID) =>
        Send(UserPayloadURI.CoOpEventPokeSeenAck, new CoOpEventPokeSeenAckMessage { Payload = new() { ObjectiveID = objectiveID } });

    public static void CoOpEventUpdateLastViewProgressPoint(string objectiveID, int progressPoint) =>
        Send(UserPayloadURI.CoOpEventUpdateLastViewProgresPoint, new CoOpEventUpdateLastViewProgressPointMessage { Payload = new() { ObjectiveID = objectiveID, ProgressPoint = progressPoint } });

    public static void CoOpEventClaimObjectReward(string objectiveID) =>
        Send(UserPayloadURI.CoOpEventClaimObjectReward, new CoOpEventClaimObjectRewardMessage { Payload = new() { ObjectiveID = objectiveID } });

    public static void CoOpEventClaimFreeAmmo() => Send(UserPayloadURI.CoOpEventClaimFreeAmmo);

    private static void Send(string payloadURI) => Send(payloadURI, new WireMessage());

    public static void Send(string payloadURI, WireMessage message, string routerHeader = RouterHeader.User)
    {
        (message.RouterHeader, message.PayloadURI) = (routerHeader, payloadURI);
        Network.SendMessageToRouter(message);
    }
}
