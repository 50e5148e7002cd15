using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>Claims what adverts pay, and takes it over when the server says so.</summary>
public static class AdRequests
{
    /// <summary>A claim may be repeated until it is answered: the server pays it once, and only its first answer counts here.</summary>
    public static void Claim(GetAdReward claim)
    {
        Ads?.openClaim = claim;
        PayloadSender.Send(UserPayloadURI.GetAdReward, new GetAdRewardMessage { Payload = claim });
    }

    public static void TellOfReRollOffer(long stake) =>
        PayloadSender.Send(UserPayloadURI.RerollAdModalSurface, new RerollAdModalSurfaceMessage { Payload = new() { BetAmount = stake } });

    internal static void TakeAnswers(Catalog catalog) => catalog.UserMessage<AdRewardAck>(UserPayloadURI.AdRewardAck, static ack =>
    {
        if (UserManager.I.userData is not { } user || user.Part<AdRewards>() is not { openClaim: { } claim } ads || claim.rewardType != ack.rewardType)
            return;
        ads.openClaim = null;
        if (ack.errorCode == 0)
        {
            if (ack.adReward != null)
                user.AddGameReward(ack.adReward);
            user.TellDeed(QuestType.WatchAds, 1);
        }
        EventManager.I.TriggerEventNew(EventType.AdReward, ack);
        if (ack is { rewardType: (int)AdRewardType.RewardBox, errorCode: 0 })
            ads.UpdateAdRewardData(ack);
    });

    private static AdRewards? Ads => UserManager.I.userData?.Part<AdRewards>();
}
