namespace Ruzizezare.Server.Rooms;

/// <summary>Why a player cannot join a game.</summary>
internal enum JoinError
{
    None = 0,
    NotNow = 1,
    TooFewCoins = 2,
    UnknownRoom = 3,
    RoomFull = 4,
    OwnRoom = 8,
    NotOffered = 9,
    MembersOnly = 10,
    NothingKept = 11,
}
