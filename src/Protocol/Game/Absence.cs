namespace Ruzizezare.Protocol.Game;

/// <summary>Why a player cannot go on with a game.</summary>
public enum Absence
{
    None = 0,
    GameOver = 1,
    PlayerLeft = 2,
    ServerFailed = 3,
    GameLost = 4,
}
