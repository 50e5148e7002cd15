using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Session;

/// <summary>What the server tells without being asked. Nobody is told who has not signed in yet.</summary>
internal static class ServerNews
{
    private const float InviteSeconds = 5;

    public static void OnInvite(Invite invite)
    {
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

    public static void OnAnnouncement(AnnouncementData announcement) => ModalManager.I.OpenGenericPopup(new CommonModalParams
    {
        heading = announcement.Title ?? "",
        message = announcement.Message ?? "",
        stubborn = !announcement.CanClose,
        // One that cannot be closed has nothing to press.
        greenBtnName = announcement.CanClose ? announcement.ButtonText ?? "" : "",
        greenBtnAction = static _ => ModalManager.I.CloseGenericPopup(),
    });

    private static void Accept(Invite invite)
    {
        ModalManager.I.CloseAllModals();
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
