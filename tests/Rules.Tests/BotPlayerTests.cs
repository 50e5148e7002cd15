/*
 * Tests the computer players against the game rules and against known good play. Whole games check
 * that every level makes legal moves until someone wins; the openings and the doubling positions
 * check the judgement of the stronger levels. Games come from the TestGame helpers or from
 * SetUpAtRandom, and a BotPlayer is asked for one decision at a time, while the test plays the
 * server: it sets the dice, plays forced moves and carries out the answer.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Rules.Judgement;
using static Ruzizezare.Rules.Tests.TestGame;

namespace Ruzizezare.Rules.Tests;

public class BotPlayerTests
{
    /// <summary>As a server plays it, forced moves included, and with another bot for every move, as after a restart.</summary>
    [Theory]
    [InlineData(RoomType.Classic)]
    [InlineData(RoomType.Hypergammon)]
    public void EveryLevelPlaysLegalGamesToTheirEnd(RoomType roomType) => Parallel.ForEach(Enum.GetValues<BotLevel>(), level =>
    {
        // Each level has its own seeded generator. A shared one would be used by several threads
        // at once, and the dice would depend on their timing.
        var random = new Random(3);
        for (int i = 0; i < 5; i++)
        {
            var game = i == 0 ? Start(roomType, isRemoteGame: true) : SetUpAtRandom(roomType, random);
            for (int seat = 0, turn = 0; !game.IsGameOver(); seat = 1 - seat, turn++)
            {
                // A bound on the turns makes a game that goes round in circles fail instead of
                // hanging the run.
                Assert.True(turn < 2000, "The game does not end.");
                int die = random.RollDie(), other = random.RollDie();
                // Equal dice count four times.
                game.GetPlayer(seat)!.StartTurn(die == other ? [die, die, die, die] : [die, other]);
                game.GetPlayer(seat)!.RollDices(canUndo: false);
                // Forced moves are played before the bot is asked and again after each of its
                // moves, so it only sees positions left over from them.
                game.PlayForcedMoves(seat);
                while (!game.IsGameOver() && new BotPlayer(level).ChooseMove(game, seat) is { } move)
                {
                    // A null result means the game refused the move, so this is the check of
                    // legality.
                    Assert.NotNull(game.MoveToken(seat, move.TokenIndex, move.Steps, move.StartPointIndex));
                    game.PlayForcedMoves(seat);
                }
                // The bot may stop only when the game is over or no move is left; giving up early
                // fails here.
                Assert.True(game.IsGameOver() || !game.HasMoves(seat));
            }
        }
    });

    /// <summary>
    /// Each case is a roll followed by the openings accepted for it, written as from-to pairs.
    /// </summary>
    [Theory]
    [InlineData(2, 1, "13-11 6-5", "24-23 13-11")]
    [InlineData(3, 1, "8-5 6-5")]
    [InlineData(4, 1, "24-23 13-9", "13-9 6-5")]
    [InlineData(5, 1, "24-23 13-8", "13-8 6-5")]
    [InlineData(6, 1, "13-7 8-7")]
    [InlineData(3, 2, "24-21 13-11", "13-10 13-11")]
    [InlineData(4, 2, "8-4 6-4")]
    [InlineData(5, 2, "13-8 13-11", "24-22 13-8")]
    [InlineData(6, 2, "24-18 13-11")]
    [InlineData(4, 3, "13-9 13-10", "24-20 13-10", "24-21 13-9")]
    [InlineData(5, 3, "8-3 6-3")]
    [InlineData(6, 3, "24-18 13-10", "24-18 18-15")]
    [InlineData(5, 4, "24-20 13-8", "13-8 13-9")]
    [InlineData(6, 4, "24-18 13-9", "24-18 18-14", "8-2 6-2")]
    [InlineData(6, 5, "24-18 18-13")]
    public void GoodPlayersOpenAsTheBooksDo(int die, int other, params string[] openings)
    {
        var start = Board.Of(Start().GetPosition(), 0);
        // Boards are compared after the moves, so the order in which the two dice are played does
        // not matter. "13-11 6-5" becomes 13, 11, 6, 5, is cut into pairs, and both are applied to
        // the starting board.
        foreach (var level in (BotLevel[])[BotLevel.Expert, BotLevel.Master])
            Assert.Contains(
                new Thinker(Judge.For(in start), level.GetSkill()).Choose(in start, die, other, 2, mood: 0).After,
                openings.Select(opening => opening.Split(' ', '-').Select(int.Parse).Chunk(2).Aggregate(start, (board, move) => board.Move(move[0], move[1]))));
    }

    /// <summary>
    /// Both sides use the same numbering, so an opponent's token on 24 is one step from leaving.
    /// With tokens on 6 and 2 only 13 of 36 rolls clear both at once, with 5 and 2 it is 19, which
    /// turns a bad double into a good one; the opponent still wins often enough to take it.
    /// </summary>
    [Theory]
    [InlineData(new[] { 6, 6, 5, 5, 4 }, new[] { 24, 24, 24, 23, 23 }, false, true)]   // as good as even
    [InlineData(new[] { 6, 5, 4, 3, 2, 1 }, new[] { 19, 20, 21, 22, 23, 24 }, true, true)]   // well ahead
    [InlineData(new[] { 2, 2, 1 }, new[] { 19, 19, 19, 20, 20, 20, 21, 21 }, true, false)]   // all but won
    [InlineData(new[] { 6, 2 }, new[] { 24 }, false, true)]   // now or never, and rather never
    [InlineData(new[] { 5, 2 }, new[] { 24 }, true, true)]   // the same with better odds
    public void BotsDoubleWhenItPaysAndTakeWhenItIsCheaper(int[] own, int[] opponent, bool isDouble, bool isTake)
    {
        var game = SetUp(0, own, opponent, []);
        var bot = new BotPlayer(BotLevel.Expert);
        Assert.Equal(isDouble, bot.WantsToDouble(game, 0, isLast: false));
        // The answer of the other seat is asked for in the same position, even where no double
        // would be offered.
        Assert.Equal(isTake, bot.TakesDouble(game, 1, isLast: false));
    }

    /// <summary>At small tables there is one double only, and by the numbers it would be due at once.</summary>
    [Fact]
    public void NobodyIsAskedToDoubleBeforeAnythingHasHappened()
    {
        var game = Start();
        foreach (var level in Enum.GetValues<BotLevel>())
            for (var i = 0; i < 200; i++)
            {
                // The id changes with each round, so a choice that varied with the player would
                // show up among the 200 tries.
                game.GetPlayer(0)!.id = $"bot {i}";
                Assert.False(new BotPlayer(level).WantsToDouble(game, 0, isLast: true), $"{level} {i}");
            }
    }

    /// <summary>Both sides anywhere, though never on one point.</summary>
    private static GameData SetUpAtRandom(RoomType roomType, Random random)
    {
        // The shuffled points are split in two halves, one for each side, which is what keeps the
        // sides from sharing a point.
        int[] points = [.. Enumerable.Range(1, Place.Points)];
        random.Shuffle(points);
        int count = GameConfiguration.GetTokenCount(roomType);
        var game = SetUp(0, Draw(points[..12], Bar), Draw(points[12..], Place.ForOpponent(Bar)), [], roomType);
        game.gameConfig.isRemoteGame = true;
        return game;

        // Places a random number of tokens, from one to the full count. About one in twelve goes
        // to the bar, and several may land on the same point.
        int[] Draw(int[] places, int bar) =>
            [.. Enumerable.Range(0, random.Next(1, count + 1)).Select(_ => random.Next(12) == 0 ? bar : places[random.Next(places.Length)])];
    }
}
