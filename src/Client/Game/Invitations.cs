/*
 * Turns an invite from another player into a toast with two answers. OnInvite filters the invite
 * and builds the toast; its green button leads to Accept, which starts the game, and its red one
 * hands the room id to the game manager as a refusal.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>Other players invite the user to a game. Nobody is told who has not signed in yet.</summary>
internal static class Invitations
{
    private const float InviteSeconds = 5;

    public static void OnInvite(Invite invite)
    {
        // The pattern also binds the user, so the sender's id is compared only when someone is
        // signed in; the user's own invites are dropped as well.
        if (UserManager.I.userData is not { } user || invite.userId == user.id || ToastManager.I.HasShownInvite(invite.id))
            return;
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
            greenBtnAction = _ => Accept(invite),
            redBtnName = "CANCEL",
            redBtnAction = _ => GameManager.I.RejectPrivateChallenge(invite.roomId ?? ""),
        }, addInFront: true);
    }

    private static void Accept(Invite invite)
    {
        ModalManager.I.CloseAllModals();
        // The room comes from the invite, so the user enters the sender's game. Without
        // isRemoteGame, CatchingUp.Begin would return at once after a lost line.
        GameManager.I.OnAcceptPrivateChallenge(new GameConfiguration
        {
            gameMode = invite.gameMode,
            gameType = invite.gameType,
            roomType = invite.roomType,
            roomId = invite.roomId,
            roomCost = invite.roomCost,
            challengerGameCode = invite.gameCode ?? "",
            isRemoteGame = true,
        });
    }
}
