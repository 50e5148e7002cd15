/*
 * Connects announcements to the catalog: the server's message goes to AnnouncementManager, which
 * opens the modal registered here under its name. PushMessages is brought up at the start. Two
 * samples show the dialog with and without a way to close it.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Platform;

internal sealed class MessageContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.AtStart("messages", static () => _ = PushMessages.I);
        catalog.Router<AnnouncementData>(RouterHeader.Announcement, AnnouncementManager.ShowAnnoucementPopup);
        catalog.Modal<AnnouncementModal>(ModalNames.AnnouncementModal);
        Sample("words", canClose: true);
        Sample("stubborn", canClose: false);

        // Samples take the same path as the server's announcements, including the wait for the
        // lobby. With canClose false the button is hidden and the dialog is stubborn.
        void Sample(string name, bool canClose) => catalog.ModalSample($"announcement/{name}", _ => AnnouncementManager.ShowAnnoucementPopup(new()
        {
            Title = "A short pause at noon",
            Message = "The server gets new shelves for your trophies. Games that run then go on where they stopped, in a quarter of an hour at most.",
            ButtonText = "All right",
            CanClose = canClose,
        }));
    }
}
