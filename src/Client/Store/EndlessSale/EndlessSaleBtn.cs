/*
 * Shows the lobby button of the endless sale with the time that is left, and opens the sale's
 * modal on a click. Events of the sale run Initialize again, and UpdateFeatureState decides from
 * the player's record whether the button is there.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Store;

/// <summary>Leads to the endless sale as long as there is something to take.</summary>
public sealed class EndlessSaleBtn : BaseFeatureButton
{
    private const float NoticeSeconds = 1.5f;

    // Also while it is hidden: the next sale brings it back.
    protected override void RegisterPersistentEventsToListen()
    {
        base.RegisterPersistentEventsToListen();
        persistentEventsToListen[EventType.OnEverlastSaleRefresh] = persistentEventsToListen[EventType.OnEverLastComplete] = _ => Initialize(featureType);
    }

    public override void UpdateFeatureState()
    {
        base.UpdateFeatureState();
        var sale = UserManager.I.userData?.Part<EndlessSale>();
        // Narrows what the base class has decided and can't switch the button back on. Without a
        // signed-in player it is off.
        Active &= sale?.IsOpen() == true;
        StartTimer(FeatureManager.I.IsFeatureUnlocked(featureType) ? sale?.Data.SecondsToEndEvent ?? 0 : 0);
    }

    public override void OnFeatureButtonClick()
    {
        base.OnFeatureButtonClick();
        // While the feature is locked a click brings a short message on how to unlock it, and the
        // timer above gets 0.
        if (FeatureManager.I.IsFeatureUnlocked(featureType))
            ModalManager.I.OpenModal(ModalNames.EverlastSaleModal, new ModalData { LaunchSource = "lobby_cta", LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true });
        else
            ModalManager.I.OpenFloatMessage(FeatureManager.I.GetUnlockMessageForFeature(featureType), NoticeSeconds);
    }
}
