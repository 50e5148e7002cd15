namespace Ruzizezare.Protocol.Game;

/// <summary>Where a game stands; a server knows the states from Matching to Toss.</summary>
public enum GameState
{
    InActive = 0,
    Matching = 1,
    Active = 2,
    Over = 3,
    Toss = 4,
    Joining = 5,
    Reconnecting = 6,
}

public enum TournamentState
{
    None = 0,
    Matching = 1,
    Qualifier = 2,
    Finals = 3,
    Over = 4,
}
