using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Friends;

/// <summary>Two friends at one table, with two glasses of tea, and what they tell each other.</summary>
public sealed partial class LobbyChatMessageModal : OpenedPage
{
    private const int CharacterLimit = 120;

    private FriendScrollData friend = new();

    private static LobbyChats Chats => LobbyChats.Current!;

    private bool IsMuted => Chats.IsMuted(friend.fbid, friend.gameCode);

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        friend = ((LobbyChatModalData)data!).friend;
        var unread = Chats.GetLobbyMessageCount(LobbyChats.KeyOf(friend));
        muteButton.Waits = LobbyChats.IsMuting;
        ShowFriend();
        ShowMessages(unread);
        MarkRead();
        input.Text = Chats.Begun.GetValueOrDefault(LobbyChats.KeyOf(friend)) ?? "";
        EventManager.I.TriggerEvent(EventType.UpdateFriendScrollItem);
    }

    internal bool IsWith(FriendScrollData other) => LobbyChats.KeyOf(friend) == LobbyChats.KeyOf(other);

    /// <summary>A player who opens a conversation wants to say something.</summary>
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
            muteButton.Waits = false;
            ShowFriend();
            ShowMessages(unread: 0);
        };
        eventsToListen[EventType.LobbyChatAddChatMessage] = eventsToListen[EventType.LobbyChatReset] = _ => ShowNews(unread: 0);
        // The list beside it stays in use, and may lead to a game.
        eventsToListen[EventType.DisableStart] = _ => CloseModal();
        eventsToListen[EventType.UserMarkedBlock] = eventsToListen[EventType.UserMarkedUnBlock] = _ => ShowFriend();
        eventsToListen[EventType.BuddyUpdate] = data =>
        {
            // A player who is no buddy any more gets no lines either.
            if (data is EventData<string> { value: var gone } && gone != "" && gone == friend.gameCode)
                CloseModal();
            else
                ShowFriend();
        };
    }

    protected override void OnAside(bool isAside) => ShowNews(Chats.GetLobbyMessageCount(LobbyChats.KeyOf(friend)));

    /// <summary>What comes while something else has its place is still to be read.</summary>
    private void ShowNews(int unread)
    {
        if (IsAside)
            return;
        ShowMessages(unread);
        MarkRead();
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
        {
            LobbyChats.ToggleMute(friend);
            muteButton.Waits = true;
        }
    }

    private static void Say(string text) => ModalManager.I.OpenFloatMessage(text);
}
