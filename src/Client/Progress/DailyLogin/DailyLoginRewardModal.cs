using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

/// <summary>The calendar of daily rewards. Today's can be taken once, and on some days a chest comes after it.</summary>
public sealed partial class DailyLoginRewardModal : BaseModal
{
    private static DailyLoginRewardConfig Table => ConfigManager.I.GetConfig<DailyLoginRewardConfig>();

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnRecieveDailyLoginData] = _ => ShowCalendar();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowCalendar();
        AudioManager.I.PlayEffect(AudioClipNames.dailyLoginOpen);
    }

    /// <summary>The player has the reward at once; the server books the same when it hears of it.</summary>
    private void ClaimDailyLoginReward()
    {
        var user = UserManager.I.userData!;
        var today = user.Part<DailyLogin>();
        if (!today.Waits)
        {
            CloseModal();
            return;
        }
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        PayloadSender.Send(UserPayloadURI.ClaimDailyLoginReward, new ClaimDailyLoginRewardMessage { Payload = new() { rewardFactor = 1 } });
        today.Take();
        var gift = Table.GetMlsrReward(today.Data.days);
        var rewards = RewardLists.MergeRewards(Table.GetDailyReward(today.Data.loginStreak - 1), gift);
        user.AddGameRewardsInfo(rewards);
        EventManager.I.TriggerEvent(EventType.ClaimedDailyReward);
        FirebaseManager.LogEvent("DL_done");
        AudioManager.I.PlayEffect(AudioClipNames.taskCompleted);
        ShowTaken();
        if (gift.Count == 0)
        {
            ModalManager.I.OpenHudAnimModal(GetFlights(rewards), CloseModal, failureCallback: CloseModal);
            return;
        }
        CloseModal();
        ModalManager.I.OpenRewardsClaimModal(new(rewards) { giftBox = "chest/night", title = "DAILY_GIFT", isClaimAllPending = true });
    }
}
