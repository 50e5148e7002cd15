namespace Ruzizezare.Protocol.Game;

/// <summary>Why a player cannot watch a game.</summary>
public enum WatchError
{
    None = 0,
    NotBegun = 4,
    GameOver = 5,
}
