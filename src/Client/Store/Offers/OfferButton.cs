using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Store;

/// <summary>Leads from the lobby to the offer that runs now, and says for how long.</summary>
public sealed class OfferButton : BaseFeatureButton
{
    protected override void Build()
    {
        base.Build();
        FeatureSprite = "cards/icons/welcome";
        Title = "OFFER";
    }

    // Also while it is hidden: the next offer brings it back.
    protected override void RegisterPersistentEventsToListen()
    {
        base.RegisterPersistentEventsToListen();
        persistentEventsToListen[EventType.OfferUpdated] = _ => OnChange();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        OnChange();
    }

    public override void OnFeatureButtonClick()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        base.OnFeatureButtonClick();
        ModalManager.I.OpenOfferPackModal("lobby_cta");
        FirebaseManager.LogEvent("EDLP_lobby_click");
    }

    private void OnChange()
    {
        var secondsLeft = UserManager.I.userData?.Part<Offers>().TimeLeft ?? 0;
        Active = secondsLeft > 0;
        StartTimer(secondsLeft);
    }
}
