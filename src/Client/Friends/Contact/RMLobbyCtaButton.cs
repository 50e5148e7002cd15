using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Friends;

/// <summary>Leads to the player's personal contact, as long as one is offered.</summary>
public sealed class RMLobbyCtaButton : BaseFeatureButton
{
    protected override void Build()
    {
        base.Build();
        FeatureSprite = "friends/bell";
        Title = "RM_TITLE";
    }

    // Also while it is hidden: a tester may bring the offer back.
    protected override void RegisterPersistentEventsToListen()
    {
        base.RegisterPersistentEventsToListen();
        persistentEventsToListen[EventType.OnRMAssignResponse] = persistentEventsToListen[EventType.OnRMResetResponse] = _ => ShowOffer();
    }

    public override void InitializeIObjectGroupItem()
    {
        base.InitializeIObjectGroupItem();
        ShowOffer();
    }

    public override void OnFeatureButtonClick()
    {
        base.OnFeatureButtonClick();
        RmManager.Report("banner_click");
        ModalManager.I.OpenModal(ModalNames.RelationshipManagerWhatsappModal);
    }

    private void ShowOffer() => Active = RmManager.Own is { CanShowCta: true };
}
