using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;

namespace Ruzizezare.Client.Progress;

/// <summary>The calendar of daily rewards. Today's can be taken once, and on some days a gift comes after it.</summary>
public sealed partial class DailyLoginRewardModal : BaseModal
{
    private const float LateAfter = .5f;

    private static DailyLogin Player => UserManager.I.userData!.Part<DailyLogin>();

    /// <summary>Celebrates what the server has paid. The answer may have been so late that the player has gone elsewhere: then the calendar comes up once more
    /// when he is free, or he would never see a gift opened.</summary>
    internal static void HandOut(DailyTake taken)
    {
        ModalManager.I.CloseModalByName(nameof(DailyCollectModal));
        EventManager.I.TriggerEventNew(EventType.ClaimedDailyReward, taken);
        if (!ModalManager.I.IsModalOpenByName(ModalNames.DailyLoginBonusModal))
            WaitlistManager.I.QueueInLobby(WaitlistType.Reward, () => ModalManager.I.OpenModal(ModalNames.DailyLoginBonusModal, new ModalData<DailyTake>(taken)), Priority.HIGH);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnRecieveDailyLoginData] = eventsToListen[EventType.VipDataUpdated] = _ => ShowCalendar();
        eventsToListen[EventType.ClaimedDailyReward] = data =>
        {
            data.GetValue(out DailyTake taken);
            // It also hears of it on its way out.
            if (ModalManager.I.IsModalOpen(this))
                Celebrate(taken);
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowCalendar();
        AudioManager.I.PlayEffect(AudioClipNames.dailyLoginOpen);
        if (data is ModalData<DailyTake> { value: var late })
            After(LateAfter, () => Celebrate(late));
    }

    private void ShowCalendar()
    {
        contentsTip.Hide();
        cabinet.Show(DailyLogin.Calendar, Player.Data, Player.Waits);
        openBtn.Text = Player.Waits ? "OPEN_TODAYS_BOX" : "COME_BACK_TOMORROW";
        openBtn.LooksOff = !Player.Waits;
        (vipBadge.Active, vipBenefitBtn.Active) = (VipManager.I is { IsVipActive: true }, VipManager.I is { CanNudgeForVipBenefit: true });
        nextDay.ShowTime(Player.Waits ? 0 : Player.Data.intervalExpireTime);
    }

    private void OpenTodaysBox()
    {
        contentsTip.Hide();
        if (Player.Waits)
            ModalManager.I.OpenModal(nameof(DailyCollectModal));
        else
            ModalManager.I.OpenFloatMessage("COME_BACK_TOMORROW");
    }

    /// <summary>The day's reward first, then the gift, then whatever new picture was among them.</summary>
    private void Celebrate(DailyTake taken)
    {
        AudioManager.I.PlayEffect(AudioClipNames.taskCompleted);
        FirebaseManager.LogEvent("DL_done");
        var origin = cabinet.Today!.WorldPosition;
        ShowCalendar();
        // The next day may have begun since.
        if (!Player.Waits)
            cabinet.TakeToday();
        ModalManager.I.OpenHudAnimModal([.. taken.Day.Select(reward => RewardLooks.GetFlight(reward, origin))], ShowGift, failureCallback: CloseModal);

        void ShowGift()
        {
            if (taken.Gift.Count > 0)
                ModalManager.I.OpenModal(nameof(GiftUnlockScreen), new GiftModalData(taken.Gift, DailyLogin.Calendar.GiftDays.IndexOf(taken.Days), taken.Days) { Opened = ShowPictures });
            else
                ShowPictures();
        }

        void ShowPictures()
        {
            CloseModal();
            if (taken.NewPictures.Count > 0)
                ModalManager.I.OpenRewardsClaimModal(new(taken.NewPictures) { claimOneAfterOther = true });
        }
    }
}
