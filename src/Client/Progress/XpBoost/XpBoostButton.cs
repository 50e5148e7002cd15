/*
 * Keeps a countdown on the feature button and opens the boost's modal on a click.
 * UpdateFeatureState chooses the time to count and runs again on XpBoostUpdate, so news of the
 * streak, the event or the super boost restarts the timer. While the feature is locked, a click
 * shows the unlock message instead.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Progress;

/// <summary>Leads to all about the boost, with the factor that games have now.</summary>
public sealed class XpBoostButton : BaseFeatureButton
{
    private const float NoticeSeconds = 1.5f;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.XpBoostUpdate] = _ => UpdateFeatureState();
        eventsToListen[EventType.TriggerSuperBoostFTUE] = ShowFTUE;
    }

    public override void UpdateFeatureState()
    {
        base.UpdateFeatureState();
        if (!FeatureManager.I.IsFeatureUnlocked(featureType) || XpBoostLooks.Boost is not { } boost)
            return;
        // The super boost goes first, since it can outlast the event: with 600 seconds of it left,
        // 600 is counted even if the event has 90.
        if (boost.IsSuperBoostActive())
            StartTimer(UserManager.I.userData!.superBoostTime);
        else
            StartTimer(boost.IsXpBoostEventActive() ? boost.Data.eventEndTime : boost.Data.nextEventStartTime);
    }

    public override void OnFeatureButtonClick()
    {
        base.OnFeatureButtonClick();
        if (FeatureManager.I.IsFeatureUnlocked(featureType))
            ModalManager.I.OpenModal(ModalNames.XpBoostModal);
        else
            ModalManager.I.OpenFloatMessage(FeatureManager.I.GetUnlockMessageForFeature(featureType), NoticeSeconds);
    }
}
