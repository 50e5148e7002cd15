namespace Ruzizezare.Protocol.Platform;

/// <summary>Where a link leads.</summary>
public enum BranchType
{
    /// <summary>To the game's own page.</summary>
    None = 0,

    /// <summary>Into the sender's room.</summary>
    GameInvite = 1,

    /// <summary>Into the game, and the sender is thanked for each player who comes for the first time.</summary>
    Referral = 2,
}
