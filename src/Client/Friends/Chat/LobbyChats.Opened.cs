using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Friends;

// The way from a notice on the desktop to the conversation.
public sealed partial class LobbyChats
{
    private PayloadObject? openedLine; // the news of a line that brought the player here

    /// <summary>The player is on his way to a conversation and need not be told of it.</summary>
    public bool IsLeading => openedLine != null;

    /// <summary>The line itself still lies with the server.</summary>
    public void Open(PushMessage message)
    {
        if (!message.WasOpened)
            return;
        openedLine = message.Payload;
        FetchLobbyChats();
    }

    private void LeadToOpened()
    {
        if (openedLine is not { } line)
            return;
        WaitlistManager.I.QueueInLobby(WaitlistType.None, () =>
        {
            if (openedLine != line)
                return;
            openedLine = null;
            EventManager.I.TriggerEvent(EventType.OpenSocialTab);
            EventManager.I.TriggerEvent(EventType.SwitchFriendsTab, FriendsPage.ChatTab);
            if (new[] { line.gameCode, line.frameId }.FirstOrDefault(id => IsFriend(id, id)) is { } writer)
                LobbyChatOpeners.Open(FriendsManager.I.GetFriendData(writer));
        }, Priority.FORCED);
    }
}
