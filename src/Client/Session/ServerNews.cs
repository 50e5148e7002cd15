using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Session;

/// <summary>What the server tells all players without being asked.</summary>
internal static class ServerNews
{
    /// <summary>The first screen is about to go, and would take the word along.</summary>
    public static void OnAnnouncement(AnnouncementData announcement)
    {
        if (GameHelper.IsActiveScene("LoadingScene"))
            OpenInLobby(announcement);
        else
            Open(announcement);
    }

    private static void OpenInLobby(AnnouncementData announcement) =>
        WaitlistManager.I.QueueInLobby(WaitlistType.None, () => Open(announcement), Priority.FORCED);

    private static void Open(AnnouncementData announcement)
    {
        var scenes = Stage.Current.Scenes;
        if (announcement.CanClose)
            scenes.Changed += Keep;
        ModalManager.I.OpenGenericPopup(new CommonModalParams
        {
            heading = announcement.Title ?? "",
            message = announcement.Message ?? "",
            stubborn = !announcement.CanClose,
            // One that cannot be closed has nothing to press.
            greenBtnName = announcement.CanClose ? announcement.ButtonText ?? "" : "",
            greenBtnAction = _ =>
            {
                scenes.Changed -= Keep;
                ModalManager.I.CloseGenericPopup();
            },
            cancelAction = () => scenes.Changed -= Keep,
        });

        // Whoever is led back to his game has not read it: the dialog went with the lobby.
        void Keep(string? before, string after)
        {
            scenes.Changed -= Keep;
            OpenInLobby(announcement);
        }
    }
}
