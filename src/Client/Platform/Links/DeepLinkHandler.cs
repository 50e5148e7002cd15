using System.Globalization;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Platform;

/// <summary>Leads the player into the room that a link invites him to. Whoever is in a game is asked first.</summary>
internal sealed class DeepLinkHandler
{
    private const float MessageSeconds = 1.5f;

    private string? awaitedRoom;

    public void ProcessGameInvite(ShareData invite)
    {
        if (UserManager.I.userData is not { } user || string.IsNullOrEmpty(invite.roomId) || string.IsNullOrEmpty(invite.name))
            return;
        if (invite.userID == user.id)
        {
            ModalManager.I.OpenFloatMessage("SOMETHING_WRONG", MessageSeconds);
            return;
        }
        if (GamePrefs.GetBool(UsedKey(invite.roomId)))
        {
            Debug.Log("Link For Room already accessed");
            return;
        }
        if (GameManager.I.IsInGame)
            Ask(invite);
        else
            Join(invite);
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

    private void Join(ShareData invite)
    {
        ToastManager.I.RemoveToastWithRoomID(invite.roomId!);
        awaitedRoom = invite.roomId;
        GameManager.I.OnAcceptPrivateChallenge(new GameConfiguration
        {
            roomId = invite.roomId,
            gameMode = invite.gameMode,
            gameType = invite.gameType,
            roomType = invite.roomType,
            roomCost = invite.roomCost,
            isRemoteGame = true,
        });
    }

    private void Ask(ShareData invite) => ToastManager.I.AddNew(new GameToastParams
    {
        uniqueId = $"{invite.userID}_{invite.roomId}",
        type = ToastType.GameInvite,
        message = invite.gameMode == GameMode.Private ? "INVITED_FOR_PRIVATE" : "INVITED_YOU",
        playerName = invite.name!,
        avatarId = invite.avatarId ?? "",
        frameID = invite.frameID,
        roomID = invite.roomId,
        roomType = invite.roomType,
        gameType = invite.gameType,
        betAmount = invite.roomCost,
        greenBtnName = "JOIN",
        greenBtnAction = _ => Join(invite),
        redBtnName = "CANCEL",
    }, addInFront: true);

    private static string UsedKey(string room) => string.Format(CultureInfo.InvariantCulture, Prefs.GameInviteDeepLinkExpiry, room);
}
