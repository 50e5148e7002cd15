/*
 * Checks that marks on checkers belong to the player they were made for, last through moves and a
 * restart, and can be counted by the features that made them. Two small features do the marking:
 * Berries at the start and end of a game, Leaves at the start and after each turn. The test plays
 * one turn on a first server, then starts a second one on the same data folder and ends the game
 * there. Describe turns the marks into text, so that they can be compared at each stage.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Games;

/// <summary>Features mark checkers, each for one player, and count what becomes of them.</summary>
public class MarkTests
{
    private const TokenSpecialAttribute Berry = TokenSpecialAttribute.LiveOpsRace, Leaf = TokenSpecialAttribute.CoOpEvent, Thorn = TokenSpecialAttribute.ZeduRovodi;

    [Fact]
    public async Task EachPlayerHasMarksOfHisOwnUntilTheGameIsOver()
    {
        var folder = Directory.CreateTempSubdirectory("server").FullName;
        try
        {
            // Both servers share this folder, which is how the second one finds the game. It is
            // deleted only after both have been disposed.
            var settings = Quick.Settings with { DataFolder = folder, DiceScript = [6, 1, 3, 3] };
            string marks;
            await using (var server = await World.StartAsync(settings, typeof(Berries), typeof(Leaves)))
            {
                using var first = await Player.EnterAsync(server, "first");
                using var second = await Player.EnterAsync(server, "second");
                // Who waits knows his own marks, and those on the opponent's checkers come with the opponent.
                var joined = await first.JoinAsync(Quick.OnBoard([23, 18, 18], [0, 0, 0]));
                var seesOther = await second.JoinAsync(Quick.PrivateGame(joined.roomId));
                var other = (await first.ExpectAsync<PlayerInfoMessage>()).Payload!;
                marks = Describe([joined.players![0], other]);
                // The first player has three checkers: Berry is on two and Leaf on all three, so
                // some carry both. Thorn is on one of the opponent's.
                Assert.Equal((2, 3, 1), (Count(joined.players[0], Berry), Count(joined.players[0], Leaf), Count(other, Thorn)));
                // The opponent has Berry and Leaf marks too, made for him, and the first player
                // must not see them.
                Assert.Equal((0, 0, 0), (Count(other, Berry), Count(other, Leaf), Count(joined.players[0], Thorn)));
                // The order of players is the same for both, so here index 0 is the opponent: he
                // bears the second player's Thorn, and index 1 her or his own two Berries.
                Assert.Equal((1, 2, 0), (Count(seesOther.players![0], Thorn), Count(seesOther.players[1], Berry), Count(seesOther.players[0], Berry)));

                await first.ExpectAsync<GameStartMessage>();
                Assert.Equal(marks, Describe((await first.CheckAsync()).players!));
                await first.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
                await MoveAsync(2, 18, 6);
                // The same checker moves from 18 by 6 again afterwards, so this has to put it back
                // first.
                await first.SendAsync(GamePayloadURI.RedoMove);
                await MoveAsync(2, 18, 6);
                await MoveAsync(1, 18, 1);
                await first.SendAsync(GamePayloadURI.AllMovesDone);
                // Checker 2 went from 18 by 6 to 24 and is off the board, while checker 1 only
                // went to 19. That makes one, and the move made twice must not count as two.
                Assert.Equal(1, (await first.ExpectAsync<TurnSwitchMessage>()).Payload!.ammoDelta![1].ammoPicked);

                Task MoveAsync(int token, int start, int die) => first.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = token, start = start, nums = [die] } });
            }
            await using (var server = await World.StartAsync(settings, typeof(Berries), typeof(Leaves)))
            {
                using var first = await Player.EnterAsync(server, "first");
                using var second = await Player.EnterAsync(server, "second");
                // The same text as before the restart means the same marks on the same checkers,
                // not just as many of them.
                Assert.Equal(marks, Describe((await first.CheckAsync()).players!));
                await second.CheckAsync();
                await second.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
                // The second player never moved, so the one checker of his with a Thorn is still
                // on the board and gives one point.
                Assert.Equal(1, (await first.ExpectAsync<GameEndMessage>()).Payload!.seasonPoints);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static int Count(PlayerInfo player, TokenSpecialAttribute mark) => player.tokens!.Count(token => token.specialAttribute!.Contains(mark));

    /// <summary>
    /// Checkers are parted by spaces and players by bars, and a checker with marks 3 and 5 would
    /// read 35. That is enough to compare two states, but not to read the marks back.
    /// </summary>
    private static string Describe(PlayerInfo[] players) => string.Join(" | ", players.Select(static player => string.Join(' ', player.tokens!.Select(static token => string.Concat(token.specialAttribute!.Select(static mark => (int)mark))))));

    /// <summary>Marks checkers of both players, and tells at the end how many of the opponent's are still on the board.</summary>
    private sealed class Berries : IGameStartPart, IGameEndPart
    {
        public void AddTo(GameExtras extras, PlayedGame game, Books books)
        {
            extras.Mark(Berry, 2);
            extras.Mark(Thorn, 1, ofOpponent: true);
        }

        public void AddTo(GameEnd result, FinishedGame game, Books books) => result.seasonPoints = game.GetMarkedOfOpponent(Thorn).Count(static token => token.state == TokenState.OnBoard);
    }

    /// <summary>Marks every checker, and tells after each turn how many are borne off.</summary>
    private sealed class Leaves : IGameStartPart, IGameTurnPart
    {
        /// <summary>
        /// Fifteen is a full set in backgammon. With three checkers in this game three get the
        /// mark, so a number too large marks what is there.
        /// </summary>
        public void AddTo(GameExtras extras, PlayedGame game, Books books) => extras.Mark(Leaf, 15);

        public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books) =>
            news.ammoDelta = new() { [1] = new() { ammoPicked = game.GetMarked(Leaf).Count(static token => token.state == TokenState.BearingOff) } };
    }
}
