using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Ui;

public enum ToastType
{
    None = 0,

    /// <summary>A friend came online.</summary>
    Status = 1,
    GameInvite = 2,
    BuddyRequest = 3,
    TournFinalStart = 4,
    ClubInvite = 5,
}

/// <summary>What a toast says and offers. A button without a name does not show.</summary>
public sealed class GameToastParams : ModalData
{
    public Action<Button>? greenBtnAction, redBtnAction;
    public string redBtnName = "", greenBtnName = "";

    /// <summary>Seconds after which it goes by itself; 0 leaves it until it is answered.</summary>
    public float autoHideTime;
    public long betAmount;
    public string playerName = "", message = "";
    public ToastType type;

    /// <summary>By this it is known in the queue, and to features that hear that the matter was settled elsewhere.</summary>
    public required string uniqueId;
    public string avatarId = "", profilePicUrl = "";
    public RoomType roomType;
    public GameType gameType = GameType.Dudar;
    public string? frameID, roomID;
}
