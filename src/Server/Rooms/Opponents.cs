using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Server.Rooms;

/// <summary>Which bots wait at which table.</summary>
internal static class Opponents
{
    /// <summary>The smallest stake meets the weakest, the largest one masters.</summary>
    public static BotLevel GetLevel(BetConfig bets, long stake, BotLevel weakest = BotLevel.Beginner)
    {
        var stakes = bets.GetBetOptions();
        var smaller = stakes.Count(option => option.betAmount < stake);
        return weakest + (BotLevel.Master - weakest) * smaller / Math.Max(1, stakes.Count - 1);
    }
}
