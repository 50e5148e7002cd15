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
        eventsToListen[EventType.OnRecievingDailyLoginRewardAdAck] = data =>
        {
            data.GetValue(out List<GameRewardsInfo> rewards);
            if (rewards.Count > 0)
                Celebrate(rewards);
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowCalendar();
        AudioManager.I.PlayEffect(AudioClipNames.dailyLoginOpen);
    }

    private void ClaimDailyLoginReward()
    {
        var today = UserManager.I.userData!.Part<DailyLogin>();
        if (!today.Waits)
        {
            CloseModal();
            return;
        }
        // Who is just watching an advert for more wants no less.
        if (watchAdBtn.Waits || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        PayloadSender.Send(UserPayloadURI.ClaimDailyLoginReward, new ClaimDailyLoginRewardMessage { Payload = new() { rewardFactor = 1 } });
        Celebrate(today.Take());
    }

    private void Celebrate(List<GameRewardsInfo> rewards)
    {
        EventManager.I.TriggerEvent(EventType.ClaimedDailyReward);
        FirebaseManager.LogEvent("DL_done");
        AudioManager.I.PlayEffect(AudioClipNames.taskCompleted);
        ShowTaken();
        if (Table.GetMlsrReward(UserManager.I.userData!.Part<DailyLogin>().Data.days).Count == 0)
        {
            ModalManager.I.OpenHudAnimModal(GetFlights(rewards), CloseModal, failureCallback: CloseModal);
            return;
        }
        CloseModal();
        ModalManager.I.OpenRewardsClaimModal(new(rewards) { giftBox = "chest/night", title = "DAILY_GIFT", isClaimAllPending = true });
    }
}
