using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>Claims what adverts pay, and takes it over when the server says so.</summary>
public static class AdRequests
{
    /// <summary>Where the player's claim is kept until the server has answered.</summary>
    private static string Unpaid => Prefs.UnpaidAdvert + UserManager.I.userData?.gameCode;

    /// <summary>The advert was watched, so it will be paid, whatever becomes of the line, of the screen that has shown it and of the window.</summary>
    public static void Claim(GetAdReward claim)
    {
        // The server may have paid and only its answer be lost. It knows a claim again, but not one for a greeting or a re-roll: those are kept only if
        // they surely were not heard.
        if (claim.rewardType is not ((int)AdRewardType.SessionResumeAds or (int)AdRewardType.FreeFirstReroll) || !Network.IsConnected)
            GamePrefs.SetObjectAsString(Unpaid, claim);
        Send(claim);
    }

    /// <summary>The player is back, and may have closed the window while the line was away.</summary>
    internal static void ClaimAgain()
    {
        if (!GamePrefs.HasKey(Unpaid))
            return;
        var claim = GamePrefs.GetStringAsObject(Unpaid, new GetAdReward { rewardType = (int)AdRewardType.None });
        GamePrefs.DeleteKey(Unpaid);
        GamePrefs.Flush();
        Claim(claim);
    }

    /// <summary>The day's own reward counts several times.</summary>
    public static void ClaimDailyBonus() => Claim<DailyLoginAdRewardAck>(UserPayloadURI.DailyLoginAdReward, UserPayloadURI.DailyLoginAdReward, null);

    public static void TellOfReRollOffer(long stake) =>
        PayloadSender.Send(UserPayloadURI.RerollAdModalSurface, new RerollAdModalSurfaceMessage { Payload = new() { BetAmount = stake } });

    internal static void TakeAnswers(Catalog catalog) => catalog.UserMessage<AdRewardAck>(UserPayloadURI.AdRewardAck, static ack =>
    {
        if (UserManager.I.userData is not { } user)
            return;
        GamePrefs.DeleteKey(Unpaid);
        GamePrefs.Flush();
        if (ack.errorCode == 0)
            user.TellDeed(QuestType.WatchAds, 1);
        EventManager.I.TriggerEventNew(EventType.AdReward, ack);
        if (ack is { rewardType: (int)AdRewardType.RewardBox, errorCode: 0 })
            user.Part<AdRewards>().UpdateAdRewardData(ack);
    });

    private static void Send(GetAdReward claim) => Claim<AdRewardAck>(UserPayloadURI.GetAdReward, UserPayloadURI.AdRewardAck, claim);

    private static void Claim<TAnswer>(string payloadURI, string answerURI, GetAdReward? claim) =>
        new Request<TAnswer>(payloadURI, new GetAdRewardMessage { Payload = claim }) { AnswerURI = answerURI, FailureText = null, IsRepeated = true, WaitsForLine = true }.Send();
}
