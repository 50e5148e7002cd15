using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Friends;

/// <summary>Other players invite the user to a game. A user who has not signed in yet is told nothing.</summary>
internal static class Invitations
{
    private const float InviteSeconds = 5;

    public static void OnInvite(Invite invite)
    {
        if (UserManager.I.userData is not { } user || invite.userId == user.id || Blocking.IsUserBlocked(invite.gameCode))
            return;
        // It may have shown already on its other way, while the window was away.
        FriendsManager.I.UpdateChallenges(invite.ToChallenge());
        if (!ToastManager.I.HasShownInvite(invite.id))
            Tell(new FriendNotifScrollData(invite.ToChallenge()));
    }

    /// <summary>For a moment. After that it can still be answered in the list of all that waits.</summary>
    public static void Tell(FriendNotifScrollData challenge) =>
        Ask(challenge, challenge.gameMode == GameMode.Private ? "CHALLENGED_YOU_PRIVATE" : "INVITED_YOU", refuse: () => Reject(challenge.roomID), InviteSeconds);

    /// <param name="seconds">After which it is too late to answer; 0 for as long as it takes.</param>
    /// <param name="accept">In place of just going there.</param>
    public static void Ask(FriendNotifScrollData challenge, string message, Action? refuse = null, float seconds = 0, Action? accept = null) => ToastManager.I.AddNew(new GameToastParams
    {
        uniqueId = $"{challenge.userID}_{challenge.roomID}",
        type = ToastType.GameInvite,
        roomType = challenge.roomType,
        gameType = challenge.gameType,
        roomID = challenge.roomID,
        betAmount = challenge.roomCost,
        message = message,
        playerName = challenge.name,
        avatarId = challenge.avatarId,
        frameID = challenge.frameID,
        profilePicUrl = challenge.profilePicUrl,
        autoHideTime = seconds,
        greenBtnName = "JOIN",
        greenBtnAction = _ => (accept ?? (() => Accept(challenge)))(),
        redBtnName = "CANCEL",
        redBtnAction = _ => refuse?.Invoke(),
    }, addInFront: true);

    public static void Accept(FriendNotifScrollData challenge)
    {
        ToastManager.I.RemoveToastWithRoomID(challenge.roomID);
        // The user may stay in his game after all, and an offer to double still wants its answer then.
        ModalManager.I.CloseAllModals(excludeStubborn: GameManager.I is { gameState: GameState.Active, gameConfiguration.isSpectator: false, gameData.isDoubleActive: true });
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
}
