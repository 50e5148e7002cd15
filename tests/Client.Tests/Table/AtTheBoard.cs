/*
 * Base for tests that play on a board by pointer. Open must come first: it makes the game and the
 * board that the other helpers read. Places are counted from the mover's own side, and
 * Place.ToPoint turns them into points for his seat, so the same numbers work on both seats.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>A board in the middle of a game, and a hand that moves its checkers.</summary>
public abstract class AtTheBoard : IDisposable
{
    protected readonly StageDriver driver = new(Catalog.From(typeof(GameBoard).Assembly));
    protected GameBoard board = null!;

    protected static GameData Game => GameManager.I.gameData!;

    public void Dispose()
    {
        driver.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Open(int[] own, int[] opponent, int[] dice, int seat = 0, double watchedFor = 2)
    {
        board = SampleBoard.Make(own, opponent, dice, seat);
        driver.Add(new Column { Children = { board, board.actions } });
        driver.Run(watchedFor);
        board.AssertShowsGame();
    }

    /// <summary>The top checker on one of the mover's places.</summary>
    protected TokenHandler Checker(int place)
    {
        // The top checker is the last of its stack. The place must hold one of the active player's
        // checkers, or this throws.
        var player = Game.GetActivePlayer()!;
        var stack = place == Place.Bar ? Game.GetBarData(player.index) : Game.GetPointData(player.index, Place.ToPoint(player.index, place))!;
        return board.GetTokenHandler(player.index, stack[^1])!;
    }

    protected Vector2 Middle(int place) => StageDriver.MiddleOf(board.GetPointHandler(Place.ToPoint(Game.activeIndex, place))!);

    protected void Drag(int from, int to)
    {
        // Both ends are measured before the drag begins; two seconds then let the flights end.
        driver.Drag(StageDriver.MiddleOf(Checker(from)), Middle(to));
        driver.Run(2);
    }
}
