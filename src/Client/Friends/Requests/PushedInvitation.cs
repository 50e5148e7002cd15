/*
 * Turns a pushed game invitation into a challenge and decides what becomes of it. Take has Read
 * check the payload, which gives null for one that is over, incomplete, from the player himself or
 * meant for another. A valid one is accepted at once if the player opened it, is in no game and
 * has no other game invitation waiting. Otherwise he is asked by a toast, unless the invitation
 * was shown before.
 */
using System.Globalization;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Friends;

/// <summary>An invitation that found the player away from the game. If he came by it, he has said yes already.</summary>
internal static class PushedInvitation
{
    public static void Take(PushMessage message)
    {
        if (Read(message.Payload) is not { } challenge)
        {
            Debug.Log("An invitation is over, is for somebody else or cannot be read.");
            return;
        }
        // Read has already parsed this id by stricter rules, so long.Parse does not throw here.
        var wasShown = ToastManager.I.HasShownInvite(long.Parse(message.Payload.id, CultureInfo.InvariantCulture));
        // Between several the player chooses, and a game of his own comes first.
        if (message.WasOpened && !GameManager.I.IsInGame && PushMessages.I.GetMessagesCountOfType(PushType.GameInvite) == 0)
            Invitations.Accept(challenge);
        else if (!wasShown)
            Invitations.Ask(challenge, challenge.gameMode == GameMode.Private ? "INVITED_FOR_PRIVATE" : "INVITED_YOU");
    }

    /// <summary>Null for one that the player cannot follow.</summary>
    private static FriendNotifScrollData? Read(PayloadObject invite)
    {
        var me = UserManager.I.userData!;
        // The expiry must lie after the shared time: with both at 100 the invitation is over.
        if (!TryRead(invite.id, out _) || !TryRead(invite.expiry, out var expiry) || expiry <= me.SharedTime
            || !TryRead(invite.gameMode, out var mode) || !TryRead(invite.gameType, out var type) || !TryRead(invite.roomType, out var room) || !TryRead(invite.roomCost, out var cost)
            || string.IsNullOrEmpty(invite.roomId) || string.IsNullOrEmpty(invite.name) || invite.userId == me.id
            || IsForAnother(invite.fbid, me.fbid) || IsForAnother(invite.gameCode, me.gameCode))
            return null;
        // The challenge gets the sender's game code, whereas gameCode in the payload names the
        // receiver and was compared with the player's own above.
        return new(new ChallengeInfo
        {
            roomID = invite.roomId,
            gameMode = (GameMode)mode,
            gameType = (GameType)type,
            roomType = (RoomType)room,
            roomCost = cost,
            name = invite.name,
            userID = invite.userId,
            avatarId = invite.avatarID,
            frameID = invite.frameId,
            profilePicURL = invite.profilePicURL,
            gameCode = invite.senderGameCode,
        });
    }

    /// <summary>
    /// Accepts digits with an optional sign in front, such as -5, but no blanks or group
    /// separators.
    /// </summary>
    private static bool TryRead(string text, out long number) => long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);

    /// <summary>
    /// An empty name is meant for anybody. A given one must match, so it is for another if the
    /// player has none.
    /// </summary>
    private static bool IsForAnother(string named, string? mine) => !string.IsNullOrEmpty(named) && named != mine;
}
