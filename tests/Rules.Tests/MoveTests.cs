/*
 * Checks which moves the rules offer, refuse, force and take back. Set-ups name places as the
 * mover counts them, with the bar as 25, and Place turns them into point indices, so one case
 * serves both seats. Offers lists the moves as text, CheckMove gives the reason for a refusal, and
 * MoveToken plays a move that ReverseMove can undo. Describe turns a game into a string, by which
 * tests see whether anything has changed.
 */
using Ruzizezare.Protocol.Game;
using static Ruzizezare.Rules.Tests.TestGame;

namespace Ruzizezare.Rules.Tests;

public class MoveTests
{
    /// <summary>The mover's checkers, the opponent's, the dice, and every move on offer; all places as the mover counts them.</summary>
    public static TheoryData<string, int[], int[], int[], string[]> Positions => new()
    {
        { "from the bar, past a closed point", [Bar, 13], [20, 20], [3, 5], ["25-22 (3)"] },
        { "from the bar, with both dice", [Bar, 13], [], [2, 4], ["25-23 (2)", "25-21 (4)", "25-19 (2 4)"] },
        { "from the bar, one of two", [Bar, Bar, 13], [], [2, 4], ["25-23 (2)", "25-21 (4)"] },
        { "from the bar, closed out", [Bar, 13], [24, 24, 21, 21], [1, 4], [] },
        { "two dice over a closed point", [24, 13], [21, 21], [3, 5], ["24-19 (5)", "24-16 (3 5)", "13-10 (3)", "13-8 (5)", "13-5 (3 5)"] },
        { "a hit is played by itself", [24, 20], [21, 16, 16], [3, 4], ["20-17 (3)", "20-13 (3 4)", "24-21 (3)", "24-20 (4)"] },
        { "a double up to a closed point", [24, 24, 9], [12, 12], [3, 3, 3, 3], ["9-6 (3)", "9-3 (3 3)", "24-21 (3)", "24-18 (3 3)", "24-15 (3 3 3)"] },
        { "a double up to a hit", [24, 24, 9], [18], [3, 3, 3, 3], ["9-6 (3)", "9-3 (3 3)", "24-21 (3)", "24-18 (3 3)"] },
        { "no bearing off with a checker outside", [7, 2], [], [2, 3], ["7-5 (2)", "7-4 (3)", "7-2 (2 3)"] },
        { "bearing off exactly, or the last checker with more", [4, 2], [], [2, 6], ["2-off (2)", "4-2 (2)", "4-off (6)"] },
        { "a larger die is for the last checker alone", [6, 4], [1, 1], [5, 5], [] },
        { "the smallest die that bears off", [4, 1], [], [5, 6], ["4-off (5)"] },
        { "the rest of a double", [6, 6, 5], [], [2, 2, 2], ["6-4 (2)", "6-2 (2 2)", "5-3 (2)", "5-1 (2 2)"] },
        { "a forced move is a single one", [24], [], [3, 3, 3, 3], ["24-21 (3)"] },
    };

    [Theory]
    [MemberData(nameof(Positions))]
    public void TheSameMovesAreOfferedToBothSeats(string what, int[] own, int[] opponent, int[] dice, string[] offers)
    {
        // Compared as sets, so the order of the offers does not matter.
        for (int seat = 0; seat < 2; seat++)
            Assert.True(offers.ToHashSet().SetEquals(Offers(SetUp(seat, own, opponent, dice), seat)),
                $"{what}, seat {seat}: {string.Join(", ", Offers(SetUp(seat, own, opponent, dice), seat))}");
    }

    /// <summary>How many of the 36 rolls reach a place n pips away on an empty board, as every table of odds has it.</summary>
    private static readonly int[] rollsThatReach = [0, 11, 12, 14, 15, 15, 17, 6, 6, 5, 3, 2, 3, 0, 0, 1, 1, 0, 1, 0, 1, 0, 0, 0, 1];

    [Fact]
    public void ALoneCheckerHitsABlotAsOftenAsTheOddsSay()
    {
        for (int seat = 0; seat < 2; seat++)
            for (int distance = 1; distance <= 24; distance++)
            {
                // From 24 the farthest point is 23 away, so a distance of 24 has to start on the
                // bar, at 25.
                int from = distance == 24 ? Bar : 24;
                int rolls = 0;
                for (int first = 1; first <= 6; first++)
                    for (int second = 1; second <= 6; second++)
                    {
                        // SetUp takes the dice as they will be played, so a double is written out
                        // as four.
                        int[] dice = first == second ? [first, first, first, first] : [first, second];
                        rolls += CanHit(SetUp(seat, [from], [from - distance], dice), seat) ? 1 : 0;
                    }
                Assert.True(rollsThatReach[distance] == rolls, $"seat {seat}, {distance} away: {rolls} rolls");
            }
    }

    /// <summary>Tries every way to play the dice out.</summary>
    private static bool CanHit(GameData game, int seat)
    {
        var player = game.GetPlayer(seat)!;
        foreach (int tokenIndex in game.GetActiveTokensWithSteps(player.rolledDices, seat).Keys)
            foreach (var steps in game.GetValidTargetPointIndices(seat, player.tokenData[tokenIndex], player.rolledDices).Values)
            {
                var move = game.MoveToken(seat, tokenIndex, steps, player.tokenData[tokenIndex].pointIndex)!;
                // The search goes deeper only if this move has not hit already.
                bool hits = move.hitTokenIndex >= 0 || CanHit(game, seat);
                game.ReverseMove();
                if (hits)
                    return true;
            }
        return false;
    }

    [Fact]
    public void AHitGoesToTheBarAndComesBackWithRedo()
    {
        for (int seat = 0; seat < 2; seat++)
        {
            var game = SetUp(seat, [Bar, 13], [20], [5, 2]);
            string before = Describe(game);
            // From the bar, 25 - 5 = 20, where the opponent's single checker stands. Both the bar
            // and a checker that waits there have the point index -1.
            var move = game.MoveToken(seat, 0, [5], -1)!;
            Assert.Equal((true, false, 0, Place.ToPoint(seat, 20)), (move.fromBar, move.toBearingOff, move.hitTokenIndex, move.end));
            Assert.Equal([0], game.GetBarData(1 - seat));
            Assert.Equal((-1, TokenState.Bar), (game.GetPlayer(1 - seat)!.tokenData[0].pointIndex, game.GetPlayer(1 - seat)!.tokenData[0].state));
            Assert.Equal(1, game.GetPlayer(seat)!.killCount);
            Assert.Same(move, game.ReverseMove());
            Assert.Equal(before, Describe(game));
            // The history held one move, so a second attempt finds nothing to take back.
            Assert.Null(game.ReverseMove());
        }
    }

    // Checkers 0 and 1 on place 24, 2 on 13, 3 on 8; the opponent holds 21 and 19.
    [Theory]
    [InlineData(MoveRefusal.NoChecker, 15, 24, new[] { 1 })]
    [InlineData(MoveRefusal.WrongStart, 1, 13, new[] { 1 })]
    [InlineData(MoveRefusal.NotOnTop, 0, 24, new[] { 1 })]
    [InlineData(MoveRefusal.MissingDice, 1, 24, new[] { 2 })]
    [InlineData(MoveRefusal.MissingDice, 1, 24, new[] { 1, 1 })]
    [InlineData(MoveRefusal.MissingDice, 1, 24, new int[0])]
    [InlineData(MoveRefusal.InvalidOnBoard, 1, 24, new[] { 5 })]
    [InlineData(MoveRefusal.InvalidBearOff, 3, 8, new[] { 5, 3 })]
    public void ARefusedMoveChangesNothing(MoveRefusal why, int tokenIndex, int start, int[] steps)
    {
        // With the dice 5, 1 and 3, a pair of ones fails because there is only one. The 5 from 24
        // ends on 19, which is closed. 5 and 3 would take the checker on 8 off exactly, but others
        // still stand outside the home.
        for (int seat = 0; seat < 2; seat++)
        {
            var game = SetUp(seat, [24, 24, 13, 8], [21, 21, 19, 19], [5, 1, 3]);
            string before = Describe(game);
            int point = Place.ToPoint(seat, start);
            Assert.Equal(why, game.CheckMove(seat, tokenIndex, steps, point));
            // MoveToken answers null wherever CheckMove gives a reason, and the description proves
            // that no dice or checkers went astray.
            Assert.Null(game.MoveToken(seat, tokenIndex, steps, point));
            Assert.Equal(before, Describe(game));
        }
    }

    [Fact]
    public void NoMoveSkipsWhatTheRulesOrder()
    {
        // The dice and the target would do, but a checker waits on the bar, a blot lies on the way, both points between are closed, or a
        // checker behind needs the large die.
        Assert.Equal(MoveRefusal.InvalidOnBoard, SetUp(0, [Bar, 13], [], [2, 4]).CheckMove(0, 1, [2], Place.ToPoint(0, 13)));
        // The 2 comes first and leads to 11, onto the blot, so the two dice cannot be played as
        // one move.
        Assert.Equal(MoveRefusal.InvalidOnBoard, SetUp(0, [13, 9], [11], [2, 4]).CheckMove(0, 0, [2, 4], Place.ToPoint(0, 13)));
        // 13 - 4 = 9 and 13 - 2 = 11 are both held, though the target 7 is free.
        Assert.Equal(MoveRefusal.InvalidOnBoard, SetUp(0, [13], [11, 11, 9, 9], [2, 4]).CheckMove(0, 0, [4, 2], Place.ToPoint(0, 13)));
        // The 5 is more than the checker on 4 needs, and the one on 6 is still behind it.
        Assert.Equal(MoveRefusal.InvalidBearOff, SetUp(0, [6, 4], [], [5, 5]).CheckMove(0, 1, [5], Place.ToPoint(0, 4)));
    }

    [Fact]
    public void ForcedMovesArePlayedUntilThereIsAChoice()
    {
        var game = SetUp(1, [Bar, 8], [], [2, 2, 2, 2]);
        // Only the checker on the bar can move at first. Once it is in, either checker could play
        // a 2, so the rest is left to the player.
        Assert.Equal([(0, -1)], game.PlayForcedMoves(1).Select(move => (move.tokenIndex, move.start)));
        game = SetUp(1, [24, 3, 1], [], [6, 6, 6, 6]);
        // While the runner is behind them, the checkers on 3 and 1 cannot use a 6, so all four
        // sixes go to the runner: 18, 12, 6 and off.
        Assert.Equal([18, 12, 6, Place.Tray], game.PlayForcedMoves(1).Select(move => Place.OfPoint(1, move.end)));
        Assert.Empty(SetUp(1, [24], [], [1, 2]).PlayForcedMoves(1));
    }

    [Fact]
    public void FeatureItemsOnTheWayLeaveOnlySingleDice()
    {
        var game = SetUp(0, [24, 13], [], [2, 4]);
        // The item lies on 22, where a 2 from 24 lands. 24-18 with both dice is therefore not
        // offered, while 13-7 is, as its way is free.
        game.selfAmmoData = new() { [Place.ToPoint(0, 22)] = [new AmmoData { ammoType = AmmoType.ReroZurer }] };
        Assert.True(Offers(game, 0).ToHashSet().SetEquals(["24-22 (2)", "24-20 (4)", "13-11 (2)", "13-9 (4)", "13-7 (2 4)"]));
    }
}
