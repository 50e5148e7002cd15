namespace Ruzizezare.Server.Rooms;

/// <summary>Why a player cannot go on with a game.</summary>
internal enum Absence
{
    GameOver = 1,
    PlayerLeft = 2,
    GameLost = 4,
}
