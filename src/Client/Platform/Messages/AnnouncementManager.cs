using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Platform;

/// <summary>What the server tells all players without being asked.</summary>
internal static class AnnouncementManager
{
    public static void ShowAnnoucementPopup(AnnouncementData announcement)
    {
        var words = new AnnouncementModalData
        {
            Title = announcement.Title ?? "",
            Description = announcement.Message ?? "",
            OkBtnText = announcement.ButtonText ?? "",
            CanClose = announcement.CanClose,
            Gold = announcement.Gold,
        };
        // The first screen is about to go, and would take the word along.
        if (GameHelper.IsActiveScene(SceneNames.Loading))
            OpenInLobby(words);
        else
            Open(words);
    }

    public static void OpenInLobby(AnnouncementModalData words, Priority priority = Priority.FORCED) =>
        WaitlistManager.Instance?.QueueInLobby(WaitlistType.GameEndScreen, () => Open(words), priority);

    /// <summary>One at a time. The next one may correct it, so it also comes after one that the player was led away from.</summary>
    private static void Open(AnnouncementModalData words)
    {
        if (ModalManager.I.IsModalOpenByName(ModalNames.AnnouncementModal))
            OpenInLobby(words, Priority.HIGH);
        else
            ModalManager.I.OpenModal(ModalNames.AnnouncementModal, words);
    }
}
