namespace Ruzizezare.Protocol.Game;

/// <summary>Why a player cannot join a game.</summary>
public enum JoinError
{
    None = 0,
    NotNow = 1,
    TooFewCoins = 2,
    UnknownRoom = 3, // or an unknown code of a friend's room
    RoomFull = 4,
    OwnRoom = 8,
    NotOffered = 9,
    MembersOnly = 10,
    NothingKept = 11,
}
