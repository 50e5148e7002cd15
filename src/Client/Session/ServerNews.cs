using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Session;

/// <summary>What the server tells all players without being asked.</summary>
internal static class ServerNews
{
    /// <summary>The first screen is about to go, and would take the word along.</summary>
    public static void OnAnnouncement(AnnouncementData announcement)
    {
        if (GameHelper.IsActiveScene("LoadingScene"))
            WaitlistManager.I.QueueInLobby(WaitlistType.None, () => Open(announcement), Priority.FORCED);
        else
            Open(announcement);
    }

    private static void Open(AnnouncementData announcement) => ModalManager.I.OpenGenericPopup(new CommonModalParams
    {
        heading = announcement.Title ?? "",
        message = announcement.Message ?? "",
        stubborn = !announcement.CanClose,
        // One that cannot be closed has nothing to press.
        greenBtnName = announcement.CanClose ? announcement.ButtonText ?? "" : "",
        greenBtnAction = static _ => ModalManager.I.CloseGenericPopup(),
    });
}
