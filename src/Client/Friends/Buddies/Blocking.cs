/*
 * Keeps the user's list of blocked players and asks the server to change it. Block, after a
 * confirmation, and Unblock only send a request; the list changes when the answer reaches
 * OnBlocked or OnUnblocked. Both tell the user the outcome first and raise an event last, so
 * listeners find the list already changed.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>Whom the user wants to have nothing to do with. Only the server's word changes the list.</summary>
public static class Blocking
{
    /// <summary>
    /// Without a code or a signed-in user the answer is false.
    /// </summary>
    public static bool IsUserBlocked(string? gameCode) => gameCode != null && UserManager.I.userData?.blockedUsers.Contains(gameCode) == true;

    public static void Block(string gameCode) => ModalManager.I.OpenAreYouSure("BLOCK_QUES", "ARE_YOU_SURE_WANT_TO_BLOCK_PLAYER",
        () => PayloadSender.Change(UserPayloadURI.BlockUser, new BlockUserReqMessage { Payload = new() { gameCode = gameCode, source = Source } }));

    public static void Unblock(string gameCode) =>
        PayloadSender.Change(UserPayloadURI.UnBlockUser, new UnBlockUserReqMessage { Payload = new() { gameCode = gameCode, source = Source } });

    internal static void OnBlocked(BlockUserAck answer)
    {
        ModalManager.I.OpenFloatMessage(answer.isUserBlocked ? "PLAYER_IS_BLOCKED" : "BLOCK_LIMIT_REACHED");
        if (!answer.isUserBlocked || answer.BlockedUserId is not { } gameCode)
            return;
        // An answer that comes twice must not enter the code twice, since unblocking removes only
        // one entry.
        if (!IsUserBlocked(gameCode))
            UserManager.I.userData?.blockedUsers.Add(gameCode);
        FriendsManager.I.RemovePendingBuddies(gameCode);
        EventManager.I.TriggerEvent(EventType.UserMarkedBlock, gameCode);
    }

    /// <summary>
    /// In this answer isUserBlocked stands for success: true means that the player is unblocked,
    /// and false brings the message about the limit.
    /// </summary>
    internal static void OnUnblocked(UnBlockUserAck answer)
    {
        ModalManager.I.OpenFloatMessage(answer.isUserBlocked ? "PLAYER_IS_UNBLOCKED" : "UNBLOCK_LIMIT_REACHED");
        if (answer.isUserBlocked && answer.unBlockedGameCode is { } gameCode)
        {
            UserManager.I.userData?.blockedUsers.Remove(gameCode);
            // The server forgot with the block what he was asked. On a bad line that he was asked is confirmed even after the block.
            UserManager.I.userData?.Part<Buddies>().buddyRequestIds.Remove(gameCode);
            EventManager.I.TriggerEvent(EventType.UserMarkedUnBlock, gameCode);
        }
        else
            EventManager.I.TriggerEvent(EventType.UnblockLimitReached);
    }

    private static string Source => GameHelper.IsActiveScene(SceneNames.Game) ? "ingame" : "outgame";
}
