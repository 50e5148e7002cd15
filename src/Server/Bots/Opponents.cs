using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Server.Bots;

/// <summary>Who waits at which table.</summary>
internal static class Opponents
{
    /// <summary>The smallest stake of each kind of game meets beginners, the largest one masters.</summary>
    public static BotLevel GetLevel(BetConfig bets, long stake)
    {
        var stakes = bets.GetBetOptions();
        var smaller = stakes.Count(option => option.betAmount < stake);
        return (BotLevel)((int)BotLevel.Master * smaller / Math.Max(1, stakes.Count - 1));
    }
}
