using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Friends;

/// <summary>Other players invite the user to a game. Nobody is told who has not signed in yet.</summary>
internal static class Invitations
{
    private const float InviteSeconds = 5;

    public static void OnInvite(Invite invite)
    {
        if (UserManager.I.userData is not { } user || invite.userId == user.id || Blocking.IsUserBlocked(invite.gameCode) || ToastManager.I.HasShownInvite(invite.id))
            return;
        var challenge = new FriendNotifScrollData(Describe(invite));
        if (invite.gameMode == GameMode.Private)
            FriendsManager.I.UpdateChallenges(Describe(invite));
        ToastManager.I.AddNew(new GameToastParams
        {
            uniqueId = $"{invite.userId}_{invite.roomId}",
            type = ToastType.GameInvite,
            roomType = invite.roomType,
            gameType = invite.gameType,
            roomID = invite.roomId,
            betAmount = invite.roomCost,
            message = invite.gameMode == GameMode.Private ? "CHALLENGED_YOU_PRIVATE" : "INVITED_YOU",
            playerName = invite.name ?? "",
            avatarId = invite.avatarId ?? "",
            frameID = invite.frameID,
            profilePicUrl = invite.profilePicUrl ?? "",
            autoHideTime = InviteSeconds,
            greenBtnName = "JOIN",
            greenBtnAction = _ => Accept(challenge),
            redBtnName = "CANCEL",
            redBtnAction = _ => Reject(challenge.roomID),
        }, addInFront: true);
    }

    public static void Accept(FriendNotifScrollData challenge)
    {
        ModalManager.I.CloseAllModals();
        GameManager.I.OnAcceptPrivateChallenge(new GameConfiguration
        {
            gameMode = challenge.gameMode,
            gameType = challenge.gameType,
            roomType = challenge.roomType,
            roomId = challenge.roomID,
            roomCost = challenge.roomCost,
            challengerGameCode = challenge.gameCode,
            isRemoteGame = true,
        });
    }

    public static void Reject(string roomID)
    {
        GameManager.I.RejectPrivateChallenge(roomID);
        FriendsManager.I.RemoveChallenge(roomID);
    }

    private static ChallengeInfo Describe(Invite invite) => new()
    {
        roomID = invite.roomId,
        gameMode = invite.gameMode,
        gameType = invite.gameType,
        roomType = invite.roomType,
        roomCost = invite.roomCost,
        name = invite.name,
        profilePicURL = invite.profilePicUrl,
        avatarId = invite.avatarId,
        frameID = invite.frameID,
        userID = invite.userId,
        gameCode = invite.gameCode,
        fbid = invite.fbid,
    };
}
