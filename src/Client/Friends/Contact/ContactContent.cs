/*
 * Hooks the personal contact into the client: the player's part, two modals, the lobby entry, the
 * server's messages and the samples. Messages go to RmManager, which changes its status and raises
 * the events that the lobby entry names under Changes. The lobby check queues the offer, and
 * Surface opens it when its turn comes.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

internal sealed class ContactContent : IContent
{
    private const int BeforeGames = 50;

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<RmManager>();
        catalog.Modal<WhatsappContactModal>(ModalNames.RelationshipManagerWhatsappModal);
        catalog.Modal<OthersContactModal>(ModalNames.RelationshipManagerOthersModal);
        catalog.LobbyThing("personal-contact", new(CabinetRow.EveryDay, Place: 70)
        {
            Title = "RM_TITLE",
            Picture = static () => "friends/bell",
            IsThere = static () => RmManager.Own is { CanShowCta: true },
            Changes = [EventType.OnRMAssignResponse, EventType.OnRMResetResponse],
            Open = static () =>
            {
                RmManager.Report("banner_click");
                ModalManager.I.OpenModal(ModalNames.RelationshipManagerWhatsappModal);
            },
            NeedsServer = false,
        });
        // With no user data yet, Own is null and the answer is dropped.
        catalog.UserMessage<AssignRMResponsePayload>(UserPayloadURI.AssignRM, static answer => RmManager.Own?.ProcessAssignResponse(answer));
        catalog.ReadAlong<CustomDataUpdate>("personal-contact", UserPayloadURI.CustomDataUpdate, static news =>
        {
            // Updates without the reset flag leave the offer as it is.
            if (news.ResetRmData)
                RmManager.Own?.ProcessDataReset(news.CanShowRmPopupPostReset);
        });
        catalog.LobbyCheck("personal-contact", BeforeGames, static () =>
        {
            // This test decides about queueing; Surface repeats it, since the status may change
            // while the offer waits.
            if (RmManager.Own is { AutoShowPopup: true })
                WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, Surface, Priority.HIGH);
        });
        Sample("person", ModalNames.RelationshipManagerWhatsappModal);
        Sample("ways", ModalNames.RelationshipManagerOthersModal);

        void Sample(string name, string modal) => catalog.ModalSample($"contact/{name}", modals =>
        {
            // CanShowPopup and RmData are both needed for an offer, and the digits in the number
            // make the write button appear.
            UserManager.I.userData = new UserData(new UserPayload { countryCode = "TR", RmStatus = new() { CanShowPopup = true, RmData = new() { RmName = "Nadia", WhatsappContact = "15555550100" } } });
            modals.OpenModal(modal);
        });
    }

    private static void Surface()
    {
        // It may have waited until the player had already answered.
        if (RmManager.Own is not { AutoShowPopup: true })
            return;
        // The day is marked after opening, so an offer dropped by the test above does not use up
        // its day.
        ModalManager.I.OpenModal(ModalNames.RelationshipManagerWhatsappModal);
        RmManager.MarkPopupShown();
    }
}
