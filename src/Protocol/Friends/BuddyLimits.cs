namespace Ruzizezare.Protocol.Friends;

/// <summary>How many buddies a player may have.</summary>
public static class BuddyLimits
{
    /// <summary>Members may have more.</summary>
    public const int Usual = 50;
}
