/*
 * Keeps the lobby button in step with the player's DailyLogin: a count of 1 and no timer while a
 * reward waits, otherwise a countdown to the next day. Enabling the button and both daily login
 * events lead to the same ShowWhatWaits, and a click opens the calendar.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Progress;

/// <summary>Leads to the calendar of daily rewards, and says when one waits.</summary>
public sealed class DailyLoginButton : BaseFeatureButton
{
    protected override void Build()
    {
        base.Build();
        FeatureSprite = "progress/icon/daily";
        Title = "TODAY";
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnRecieveDailyLoginData] = eventsToListen[EventType.ClaimedDailyReward] = _ => ShowWhatWaits();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowWhatWaits();
    }

    public override void OnFeatureButtonClick()
    {
        base.OnFeatureButtonClick();
        ModalManager.I.OpenModal(ModalNames.DailyLoginBonusModal);
    }

    private void ShowWhatWaits()
    {
        // Without player data the button stays as it is; the next event or enabling tries again.
        if (UserManager.I.userData?.Part<DailyLogin>() is not { } today)
            return;
        UpdateNotifCounts(today.Waits ? 1 : 0);
        if (today.Waits)
            StopTimer();
        else
            StartTimer(today.Data.intervalExpireTime);
    }
}
