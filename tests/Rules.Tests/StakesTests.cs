/*
 * Checks the amounts paid at the end of a game, the limits of the doubling cube and the ammo
 * earned by bearing off. Each test feeds a small table to the calculations and compares plain
 * numbers. A GameConfiguration brings the stake and the mode, and the stake picks the row of the
 * bet table.
 */
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules.Tests;

public class StakesTests
{
    private static readonly ClassicBetConfig bets = new()
    {
        betOptions =
        [
            new()
            {
                betAmount = 500, winPercent = 80, gammonWinPercent = 150, ruzizezareWinPercent = 200, gammonLosePercent = 50,
                ruzizezareLosePercent = 100, doublingOffersAllowed = new() { [2] = true, [4] = false },
            },
            new() { betAmount = 700, winPercent = 80, gammonWinPercent = 100, ruzizezareLosePercent = 100, useBetAmountForExtraPenalty = true },
        ],
        allInBetOption = new() { betAmount = 1, winPercent = 10 },
    };

    [Theory]
    [InlineData(500, 1000, WinType.Normal, 1800, 1000)]
    [InlineData(500, 1000, WinType.Gammon, 2800, 1500)]   // extras of a win count in whole pots
    [InlineData(500, 1000, WinType.Ruzizezare, 3800, 2000)]
    [InlineData(500, 123_456_789_011, WinType.Normal, 222_222_220_219, 123_456_789_011)]
    [InlineData(700, 1400, WinType.Gammon, 3220, 700)]   // extras are reckoned on the stake
    [InlineData(700, 1400, WinType.Ruzizezare, 2520, 1400)]
    [InlineData(999, 1000, WinType.Gammon, 1000, 1000)]   // a stake that the table does not know
    public void TheWinnerGetsAndTheLoserPays(long stake, long pool, WinType winType, long won, long lost)
    {
        var game = new GameConfiguration { roomCost = stake, gameMode = GameMode.Public };
        // For a stake of 500 and a pool of 1000, a win pays 1000 + 80 % = 1800. A gammon adds 150
        // %, cut to one whole pot: 2800. Its loser pays 1000 + 50 % = 1500. With 700 the extra is
        // 100 % of the stake: 2520 + 700 = 3220. Fractions are dropped, and an unknown stake pays
        // just the pool.
        Assert.Equal((won, lost), (game.GetWinAmount(bets, pool, winType), game.GetLoseAmount(bets, pool, winType)));
    }

    [Fact]
    public void TournamentsPayTheirPrizeAfterTheFinal()
    {
        var table = new TournamentConfig { tournBetOptions = [new() { betAmount = 1000, firstPlayerWinnings = 1.8f }] };
        var game = new GameConfiguration { roomCost = 1000, matchType = MatchType.Tournament };
        Assert.Equal(0, game.GetWinAmount(table, 2000, WinType.Gammon, TournamentState.Qualifier));
        // The prize is 1000 x 1.8, whatever the win type. As a float, 1.8 is slightly too small,
        // so the product must not be cut to 1799.
        Assert.Equal(1800, game.GetWinAmount(table, 2000, WinType.Gammon, TournamentState.Finals));
        Assert.Equal(1000, game.GetLoseAmount(table, 2000, WinType.Gammon));
    }

    [Fact]
    public void TheTableLimitsTheCube()
    {
        var game = new GameConfiguration { roomCost = 500, gameMode = GameMode.Public, isRemoteGame = true };
        // The argument is the present value of the cube, and the table is asked for its double: 2
        // is allowed, 4 is not, and 8 is not listed.
        Assert.True(game.IsNextDoublingAllowed(bets, 1));
        Assert.False(game.IsNextDoublingAllowed(bets, 2));
        Assert.False(game.IsNextDoublingAllowed(bets, 4));
        // A private game refuses the double that was allowed above.
        game.gameMode = GameMode.Private;
        Assert.False(game.IsNextDoublingAllowed(bets, 1));
    }

    [Theory]
    [InlineData(0, 10, 0, 5)]
    [InlineData(5, 20, 10, 5)]
    [InlineData(7, 20, 10, 5)]
    [InlineData(15, 0, 60, 0)]
    public void AmmoIsPaidAtEveryGoal(int borneOff, int next, int total, int capacity)
    {
        // The goals are out of order on purpose, since the results must not depend on how the
        // table is sorted.
        var payout = new Dictionary<int, int> { [10] = 20, [5] = 10, [15] = 30 };
        // With 7 off, goal 5 has paid 10 and goal 10 will pay 20. The capacity is the whole step
        // between those goals, 5, and not the 3 still missing. After the last goal only the total
        // remains, 10 + 20 + 30 = 60.
        Assert.Equal((next, total, capacity), (AmmoPayout.GetNextReward(payout, borneOff), AmmoPayout.GetTotalReward(payout, borneOff),
            AmmoPayout.GetRefillCapacity(payout, borneOff)));
        Assert.Equal((0, 0, 0), (AmmoPayout.GetNextReward(null, borneOff), AmmoPayout.GetTotalReward([], borneOff), AmmoPayout.GetRefillCapacity(null, borneOff)));
    }
}
