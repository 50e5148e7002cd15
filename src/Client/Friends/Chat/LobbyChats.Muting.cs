/*
 * Mutes single friends and switches chat notifications as a whole. Both ways only send a request;
 * the local state changes in OnMuted and OnNotificationSwitch, when the server has answered.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

// Whom the player does not want to hear now.
public sealed partial class LobbyChats
{
    /// <summary>
    /// Social ids and game codes share one collection, and a match on either is enough. Empty ids
    /// are skipped, so a person without one is not matched by it.
    /// </summary>
    public bool IsMuted(string? fbid, string? gameCode) =>
        !string.IsNullOrEmpty(fbid) && lobbyChatMutedUsers.Contains(fbid) || !string.IsNullOrEmpty(gameCode) && lobbyChatMutedUsers.Contains(gameCode);

    /// <summary>The server has not answered yet, and a second click would undo the first.</summary>
    public static bool IsMuting => RequestManager.I.Awaits(UserPayloadURI.LobbyChatMuteUserAck);

    public static void ToggleMute(FriendScrollData friend) => new Request<LobbyChatMuteUserAck>(
        UserPayloadURI.LobbyChatMuteUser, new LobbyChatUserPrefPayload { Payload = new() { fbID = friend.fbid, gameCode = friend.gameCode } })
    {
        AnswerURI = UserPayloadURI.LobbyChatMuteUserAck,
        FailureText = null,
        WaitsForLine = true,
    }.Send();

    /// <summary>
    /// The message carries the opposite of the switch: on sends false, as the state is kept as
    /// "disabled".
    /// </summary>
    public void SendNotificationSwitch(bool isOn) =>
        PayloadSender.Change(UserPayloadURI.LobbyChatDisableNotification, new LobbyChatDisableNotification { Payload = new() { notificationStatus = !isOn } });

    internal void OnMuted(LobbyChatMuteUserAck answer)
    {
        // The answer does not say muted or unmuted, so each id is flipped: one that is there is
        // removed, one that is not is added.
        if (answer.error == "1")
            ModalManager.I.OpenFloatMessage("LOBBY_CHAT_MUTE_FAILED");
        else
            foreach (var id in new[] { answer.fbid, answer.gameCode }.Where(static id => !string.IsNullOrEmpty(id)))
                if (!lobbyChatMutedUsers.Remove(id!))
                    lobbyChatMutedUsers.Add(id!);
        // Raised after a failure, too, because the open conversation keeps its mute button waiting
        // until this event.
        EventManager.I.TriggerEvent(EventType.LobbyChatMuteButtonToggle);
    }

    internal void OnNotificationSwitch(LobbyChatDisableNotificationAck answer)
    {
        if (answer.error == "1")
        {
            ModalManager.I.OpenFloatMessage("SOMETHING_WENT_WRONG");
            return;
        }
        // Takes the state from the answer, not from what was asked for.
        lobbyChatNotificationDisabled = answer.isDisabled;
        var texts = LocaleManager.I;
        ModalManager.I.OpenFloatMessage(texts.GetLocaleString("CHAT_NOTIF_STATE", ("STT", texts.GetLocaleString(answer.isDisabled ? "OFF" : "ON"))));
    }
}
