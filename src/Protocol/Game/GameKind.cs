namespace Ruzizezare.Protocol.Game;

/// <summary>How a game came about.</summary>
public enum GameMode
{
    Onboarding = -2,
    Offline = -1,
    None = 0,
    Public = 1,
    ZidaVuva = 2,
    Private = 3,
    Puzzles = 4,
}

public enum GameType
{
    None = 0,
    Dudar = 1,
}

/// <summary>The variant: 15 checkers a player, or 3.</summary>
public enum RoomType
{
    None = 0,
    Classic = 1,
    Hypergammon = 2,
}

public enum MatchType
{
    None = 0,
    MatchMaking = 1,
    Rematch = 2,
    Tournament = 3,
}

/// <summary>The tier of the room; VIP rooms have a router of their own.</summary>
public enum SuiteType
{
    Regular = 0,
    Vip = 1,
}
