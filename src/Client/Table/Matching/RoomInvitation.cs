/*
 * Composes the message that asks somebody into a room: a translated sentence with the room's code,
 * then a link that carries the room, the game's settings and the sender's profile. Settings and
 * profile come from the shared managers, so both must be filled before the call.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Table;

/// <summary>What a player sends to somebody whom he wants in his private room.</summary>
internal static class RoomInvitation
{
    private const int SecondsToCome = ClockTime.ONE_HOUR;

    public static string Write(string room)
    {
        var (user, game) = (UserManager.I.userData!, GameManager.I.gameConfiguration!);
        // The expiry is a point in time, now plus an hour in seconds, not a duration.
        var link = ShareLink.Write(new ShareData
        {
            type = ShareKind.GameInvite,
            expiry = ClockTime.UnixTimeNow + SecondsToCome,
            gameMode = game.gameMode,
            gameType = game.gameType,
            roomType = game.roomType,
            roomCost = game.roomCost,
            roomId = room,
            userID = user.id,
            senderID = user.id,
            name = user.name,
            fbid = user.fbid,
            avatarId = user.GetAvatarID(),
            frameID = user.frameID,
        });
        var text = LocaleManager.I.GetLocaleString("JOIN_MY_TABLE").Replace("ROOM_ID", room, StringComparison.Ordinal);
        return $"{text} {LocaleManager.I.GetLocaleString("CLICK_LINK")} {link}";
    }
}
