using System.Globalization;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// Acts on links. Anyone can have made them, so a player who has something to lose, a game or a stake, is asked first.
/// </summary>
internal sealed class DeepLinkHandler
{
    private const float WelcomeSeconds = 3, NeedSeconds = 5;
    private const int LongestUserId = 20;

    private string? awaitedRoom;

    /// <summary>The server hears at the next sign-in who has brought the player.</summary>
    public void HandleReferal(ShareData shareData)
    {
        var friend = shareData.userID!;
        // It is sent with every sign-in from then on: one that is too long would keep the player out.
        if (friend.Length > LongestUserId || !friend.All(char.IsAsciiLetterOrDigit))
            return;
        if (TellsOfServer())
            return;
        if (UserManager.I.userData is { } user)
        {
            var isNew = friend != user.id && user.GetAgeInDays() < ReferralRewardInfo.DaysToNameReferrer;
            ModalManager.I.OpenFloatMessage(isNew ? "BROUGHT_BY_FRIEND" : "FOR_NEW_FRIENDS", WelcomeSeconds);
            if (!isNew)
                return;
        }
        UserManager.I.reffererId = friend;
        GamePrefs.SetString(Prefs.BranchReferrer, friend);
        GamePrefs.Flush();
    }

    public void ProcessGameInvite(ShareData invite)
    {
        if (UserManager.I.userData is not { } user || string.IsNullOrEmpty(invite.roomId) || string.IsNullOrEmpty(invite.name))
            return;
        if (TellsOfServer())
            return;
        if (invite.userID == user.id)
        {
            ModalManager.I.OpenFloatMessage("SOMETHING_WRONG");
            return;
        }
        if (GamePrefs.GetBool(UsedKey(invite.roomId)))
        {
            Debug.Log("Link For Room already accessed");
            return;
        }
        var table = Describe(invite);
        if (GameManager.I.IsInGame || invite.roomCost != 0)
            Invitations.Ask(table, invite.gameMode == GameMode.Private ? "INVITED_FOR_PRIVATE" : "INVITED_YOU", accept: () => Join(table));
        else
            Join(table);
    }

    /// <summary>A link is used up once it has led into its room, not by a refusal.</summary>
    public void OnRoomJoined(EventData? data)
    {
        data.GetValue(out RoomJoinAck answer);
        if (awaitedRoom == null || answer.roomId != awaitedRoom)
            return;
        GamePrefs.SetBool(UsedKey(awaitedRoom), true);
        awaitedRoom = null;
    }

    /// <summary>Links know nothing of servers, so to a player who has one to himself another one's room or name would look like his own.</summary>
    private static bool TellsOfServer()
    {
        if (!Launch.Current.HasServerToItself)
            return false;
        // The first screen is gone before anybody could read it there.
        if (UserManager.I.userData == null)
            WaitlistManager.I.QueueInLobby(WaitlistType.None, Tell);
        else
            Tell();
        return true;

        static void Tell() => ModalManager.I.OpenFloatMessage("FRIENDS_NEED_SERVER", NeedSeconds);
    }

    private void Join(FriendNotifScrollData table)
    {
        awaitedRoom = table.roomID;
        Invitations.Accept(table);
    }

    private static FriendNotifScrollData Describe(ShareData invite) => new(new ChallengeInfo
    {
        roomID = invite.roomId,
        gameMode = invite.gameMode,
        gameType = invite.gameType,
        roomType = invite.roomType,
        roomCost = invite.roomCost,
        name = invite.name,
        avatarId = invite.avatarId,
        frameID = invite.frameID,
        userID = invite.userID,
    });

    private static string UsedKey(string room) => string.Format(CultureInfo.InvariantCulture, Prefs.GameInviteDeepLinkExpiry, room);
}
