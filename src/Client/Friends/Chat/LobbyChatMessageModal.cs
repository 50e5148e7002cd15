using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Friends;

/// <summary>Two friends at one table, with two glasses of tea, and what they tell each other.</summary>
public sealed partial class LobbyChatMessageModal : BaseModal
{
    private const float MessageSeconds = 1.5f;
    private const int CharacterLimit = 120;

    private FriendScrollData friend = new();

    private static LobbyChats Chats => LobbyChats.Current!;

    private bool IsMuted => Chats.IsMuted(friend.fbid, friend.gameCode);

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        friend = ((LobbyChatModalData)data!).friend;
        var unread = Chats.GetLobbyMessageCount(LobbyChats.KeyOf(friend));
        ShowFriend();
        ShowMessages(unread);
        MarkRead();
        input.Text = "";
    }

    /// <summary>Whoever opens a conversation wants to say something.</summary>
    public override void ShowDone()
    {
        base.ShowDone();
        Stage.Input.SetFocus(input);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.StatusCountUpdate] = _ => ShowFriend();
        eventsToListen[EventType.LobbyChatMuteButtonToggle] = _ =>
        {
            ShowFriend();
            ShowMessages(unread: 0);
        };
        eventsToListen[EventType.LobbyChatAddChatMessage] = _ =>
        {
            ShowMessages(unread: 0);
            MarkRead();
        };
        eventsToListen[EventType.UserMarkedBlock] = eventsToListen[EventType.UserMarkedUnBlock] = _ => ShowFriend();
        eventsToListen[EventType.BuddyUpdate] = data =>
        {
            // Whoever is no buddy any more gets no lines either.
            if (data is EventData<string> { value: var gone } && gone != "" && gone == friend.gameCode)
                CloseModal();
        };
    }

    private void MarkRead()
    {
        foreach (var id in new[] { friend.fbid, FriendsManager.I.GetGameCodeForFbid(friend.fbid, friend.gameCode) })
            Chats.LobbyMessageRead(id);
    }

    private void OnSend()
    {
        if (Blocking.IsUserBlocked(friend.gameCode))
            Say("PLAYER_IS_BLOCKED");
        else if (IsMuted)
            Say("UNMUTE_USER_BEFORE_MSG");
        else if (!string.IsNullOrWhiteSpace(input.Text) && !ModalManager.I.CanShowNetworkError(checkRouter: true))
        {
            Chats.Write(friend, input.Text.Trim());
            input.Text = "";
        }
    }

    /// <summary>The sign turns when the server has done it.</summary>
    private void OnMute()
    {
        if (Blocking.IsUserBlocked(friend.gameCode))
            Say("PLAYER_IS_BLOCKED");
        else if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            LobbyChats.ToggleMute(friend);
    }

    private static void Say(string text) => ModalManager.I.OpenFloatMessage(text, MessageSeconds);
}
