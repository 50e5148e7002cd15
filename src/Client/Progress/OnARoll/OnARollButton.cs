/*
 * Counts down to the event's end while it runs and to its next start otherwise, and leads to its
 * modal. Each OnARollUpdate runs UpdateFeatureState again, which picks the time anew.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Progress;

/// <summary>Leads to the event of three wins, and counts down to its end or the next one.</summary>
public sealed class OnARollButton : BaseFeatureButton
{
    private const float NoticeSeconds = 1.5f;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnARollUpdate] = _ => UpdateFeatureState();
        eventsToListen[EventType.TriggerOnARollFTUE] = ShowFTUE;
    }

    public override void UpdateFeatureState()
    {
        base.UpdateFeatureState();
        // While the feature is locked or no player is there, no timer is started here.
        if (FeatureManager.I.IsFeatureUnlocked(featureType) && UserManager.I.userData?.Part<OnARoll>() is { } roll)
            StartTimer(roll.IsOnARollEventActive() ? roll.Data.nextEndTime : roll.Data.nextStartTime);
    }

    public override void OnFeatureButtonClick()
    {
        base.OnFeatureButtonClick();
        // The lock is asked first, so a locked feature answers with its unlock message whatever
        // the state of the network.
        if (!FeatureManager.I.IsFeatureUnlocked(featureType))
            ModalManager.I.OpenFloatMessage(FeatureManager.I.GetUnlockMessageForFeature(featureType), NoticeSeconds);
        else if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            ModalManager.I.OpenModal(ModalNames.OnARollModal);
    }
}
