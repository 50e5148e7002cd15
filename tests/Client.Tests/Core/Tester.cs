using Ruzizezare.Client.Debugging;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Core;

/// <summary>Changes the player's record as the tools for testers do, on a server that lets them.</summary>
internal static class Tester
{
    /// <summary>What is not named stays as it is.</summary>
    public static void Change(CustomDataUpdate wish)
    {
        (wish.gold, wish.gems, wish.level, wish.xp, wish.superBoostTime, wish.userRating, wish.seasonPassTier) = (-1, -1, -1, -1, -1, -1, -1);
        TesterWish.Send(wish);
    }
}
