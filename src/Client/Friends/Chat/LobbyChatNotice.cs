using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>Tells the player of new lines as soon as the screen is free for it, if he has not read them by then.</summary>
internal static class LobbyChatNotice
{
    private const float Patience = 1;

    /// <summary>It may wait through several scenes, so it is bound to none: one that never came would hold back every toast.</summary>
    public static void Queue(IReadOnlyCollection<string> writers, LobbyChatMessage latest, bool pauseWaitlist, float wait = 0) =>
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.LobbyChatToast, () => Show(writers, latest, pauseWaitlist))
        {
            priority = pauseWaitlist ? Priority.HIGH : Priority.NORMAL,
            requirement = new() { waitInSecs = wait },
        });

    private static void Show(IReadOnlyCollection<string> writers, LobbyChatMessage latest, bool pauseWaitlist)
    {
        if (LobbyChats.Current is not { } chats || chats.lobbyChatNotificationDisabled || chats.IsLeading || !writers.Any(writer => chats.GetLobbyMessageCount(writer) > 0))
            return;
        if (!GameHelper.IsActiveScene(SceneNames.Home) && !GameHelper.IsActiveScene(SceneNames.Game))
        {
            Queue(writers, latest, pauseWaitlist, Patience);
            return;
        }
        if (pauseWaitlist)
            WaitlistManager.I.tempPause = true;
        ModalManager.I.OpenModal(ModalNames.LobbyChatSlider, new EventLobbyChatSliderData(latest));
    }
}
