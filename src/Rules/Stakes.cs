using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

/// <summary>What a game costs and pays by its bet table, in whole coins.</summary>
public static class Stakes
{
    /// <summary>The terms of the game's stake. A stake that the table does not know has no terms: it pays the pot and no more.</summary>
    public static BetOption GetBetOption(this GameConfiguration config, BetConfig bets) =>
        (config.isAllInBet ? bets.allInBetOption : bets.GetBetOptions().Find(option => option.betAmount == config.roomCost)) ?? new BetOption();

    /// <summary>Whether the cube may be turned once more.</summary>
    public static bool IsNextDoublingAllowed(this GameConfiguration config, BetConfig bets, int currDoubleValue) =>
        config.IsValidModeForDoubling()
        && config.GetBetOption(bets).doublingOffersAllowed?.GetValueOrDefault(2 * currDoubleValue) == true;

    /// <summary>The gold that the winner receives. A tournament pays after its final.</summary>
    public static long GetWinAmount(
        this GameConfiguration config, BetConfig bets, long betPool, WinType winType, TournamentState tournamentState = TournamentState.None)
    {
        if (config.matchType == MatchType.Tournament)
            return tournamentState == TournamentState.Finals && bets.GetBetOption(config.roomCost) is TournamentOption prize
                ? (long)((decimal)prize.firstPlayerWinnings * prize.betAmount)
                : 0;

        var option = config.GetBetOption(bets);
        long extraPool = option.useBetAmountForExtraPenalty ? option.betAmount : betPool;
        int extraPercent = winType switch
        {
            WinType.Ruzizezare => option.ruzizezareWinPercent,
            WinType.Gammon => option.gammonWinPercent,
            _ => 0,
        };
        // The extra counts in whole pots: 150 percent pay one.
        return AddPercent(betPool, option.winPercent) + extraPool * (extraPercent / 100);
    }

    /// <summary>The gold that the loser pays.</summary>
    public static long GetLoseAmount(this GameConfiguration config, BetConfig bets, long betPool, WinType winType)
    {
        if (config.matchType == MatchType.Tournament)
            return config.roomCost;

        var option = config.GetBetOption(bets);
        long amount = option.useBetAmountForExtraPenalty ? option.betAmount : betPool;
        return winType switch
        {
            WinType.Ruzizezare => AddPercent(amount, option.ruzizezareLosePercent),
            WinType.Gammon => AddPercent(amount, option.gammonLosePercent),
            _ => amount,
        };
    }

    private static long AddPercent(long amount, int percent) => amount * (100 + percent) / 100;
}
