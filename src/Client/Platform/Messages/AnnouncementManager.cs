using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Platform;

/// <summary>What the server tells all players without being asked.</summary>
internal static class AnnouncementManager
{
    public static void ShowAnnoucementPopup(AnnouncementData announcement)
    {
        // The first screen is about to go, and would take the word along.
        if (GameHelper.IsActiveScene("LoadingScene"))
            WaitlistManager.I.QueueInLobby(WaitlistType.None, () => Open(announcement), Priority.FORCED);
        else
            Open(announcement);
    }

    /// <summary>One at a time: a second one is not kept.</summary>
    private static void Open(AnnouncementData announcement)
    {
        if (!ModalManager.I.IsModalOpenByName(ModalNames.AnnouncementModal))
            ModalManager.I.OpenModal(ModalNames.AnnouncementModal, new AnnouncementModalData
            {
                Title = announcement.Title ?? "",
                Description = announcement.Message ?? "",
                OkBtnText = announcement.ButtonText ?? "",
                CanClose = announcement.CanClose,
            });
    }
}
