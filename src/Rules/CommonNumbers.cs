namespace Ruzizezare.Rules;

/// <summary>What the client and the server both go by, and no table holds.</summary>
public static class CommonNumbers
{
    /// <summary>So many buddies a player may have who is no member.</summary>
    public const int UsualBuddies = 50;

    /// <summary>The best of the highest league are announced at every table.</summary>
    public const int AnnouncedStars = 3;

    /// <summary>Each of the first games is played for so much more gold than the one before it.</summary>
    public const int PrizeStepOfFirstGames = 100;
}
