using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>Claims what adverts pay, and takes it over when the server says so.</summary>
public static class AdRequests
{
    /// <summary>The advert was watched, so it will be paid, whatever becomes of the line, of the screen that has shown it and of the window.</summary>
    public static void Claim(GetAdReward claim) => Claim<AdRewardAck>(UserPayloadURI.GetAdReward, UserPayloadURI.AdRewardAck, claim);

    /// <summary>The day's own reward counts several times.</summary>
    public static void ClaimDailyBonus(int day) =>
        Claim<DailyLoginAdRewardAck>(UserPayloadURI.DailyLoginAdReward, UserPayloadURI.DailyLoginAdReward, new() { rewardType = (int)AdRewardType.ExtraDailyBonus, day = day });

    /// <summary>So many adverts of this kind were watched, and what they pay is still on its way.</summary>
    public static int CountOpen(AdRewardType type) => KeptClaims.Read().Count(claim =>
        claim.Question is GetAdRewardMessage advert && advert.Payload?.rewardType == (int)type);

    public static void TellOfReRollOffer(long stake) =>
        PayloadSender.Send(UserPayloadURI.RerollAdModalSurface, new RerollAdModalSurfaceMessage { Payload = new() { BetAmount = stake } });

    internal static void TakeAnswers(Catalog catalog) => catalog.UserMessage<AdRewardAck>(UserPayloadURI.AdRewardAck, static ack =>
    {
        if (UserManager.I.userData is not { } user)
            return;
        if (ack.errorCode == 0)
            user.TellDeed(QuestType.WatchAds, 1);
        EventManager.I.TriggerEventNew(EventType.AdReward, ack);
        if (ack is { rewardType: (int)AdRewardType.RewardBox, errorCode: 0 })
            user.Part<AdRewards>().UpdateAdRewardData(ack);
    });

    /// <summary>Keeps a claim from now on, and sends it when the advert on the screen closes: the page that shows the answer lies below.</summary>
    public static void Claim<TAnswer>(Request<TAnswer> request, Node? asker = null)
    {
        request.Keep();
        AdsManager.WhenOver(() => request.Send(asker));
    }

    private static void Claim<TAnswer>(string payloadURI, string answerURI, GetAdReward claim) => Claim(new Request<TAnswer>(payloadURI, new GetAdRewardMessage { Payload = claim })
    {
        AnswerURI = answerURI,
        FailureText = null,
        IsKept = true,
    });
}
