/*
 * Plays two clients against one server and compares what their boards show for the same seat's
 * clock. The tests seat two players, disturb a line or let a turn run long, and then read the
 * reserve or the turn timer from both viewers. Look reads a client's game data, See what its
 * GameBoard displays, so a value can be right in one and stale in the other. A table belongs to
 * one test and is disposed at its end.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;

namespace Ruzizezare.Play.Table;

public class ReserveTests
{
    /// <summary>
    /// In seconds. It has to outlast the turn's own time, or the reserve stays untouched and the
    /// last assertion, which wants 20 gone after three such turns, fails.
    /// </summary>
    private const double LongTurn = 45;

    /// <summary>Else somebody reads that his time is up, or his opponent's, while the server lets the turn go on.</summary>
    [Fact]
    public async Task BothClocksShowTheSameReserveHoweverOftenItWasDrawnOn()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var slow = table.Players[0];
        var full = GetReserve(slow);
        for (var turn = 0; turn < 3; turn++)
        {
            table.PlayUntil(player => player == slow && IsTurnOf(slow));
            // Only the middle turn loses its line, so the last one draws on a reserve that has
            // already come through a reconnection.
            if (turn == 1)
                table.CutLineOf(slow);
            slow.Live(LongTurn);
            table.PlayUntil(player => player != slow && IsTurnOf(player));
            // Read once the turn has passed on, when this reserve no longer runs down. That is why
            // no tolerance is given.
            Assert.All(table.Players, player => Assert.Equal(slow.Look(game => game.GetSelfPlayer()!.penaltyTimeLeft), GetReserve(player)));
        }
        // Two untouched clocks would agree as well, so this proves that the reserve was drawn on,
        // and that some of it is left.
        Assert.InRange(GetReserve(slow), 1, full - 20);

        float GetReserve(TablePlayer viewer) => viewer.See((GameBoard board) => board.GetPlayerHandler(slow.Seat).penaltyTimer.stateTime);
    }

    /// <summary>Else a player whose line was silent loses by time that he still sees.</summary>
    [Fact]
    public async Task ATurnThatIsHeardOfLateShowsWhatIsLeftOfIt()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var late = table.Players[0];
        var other = table.OpponentOf(late);
        table.PlayUntil(player => player == other && IsTurnOf(other));
        // It stalls while the opponent is still to move, so the news that the turn has passed
        // reaches the late player with part of the turn gone.
        table.StallLineOf(late, TimeSpan.FromSeconds(11), isMute: false);
        while (IsTurnOf(other))
            other.PlayOn();
        late.WaitFor(static () => GameManager.I.gameData is { } game && game.activeIndex == game.selfIndex, "for his turn");
        late.Live(2);
        Assert.Equal(GetTime(other), GetTime(late), 2f);

        float GetTime(TablePlayer viewer) => viewer.See((GameBoard board) => board.GetPlayerHandler(late.Seat).normalTurnTimer.timeCheck);
    }

    /// <summary>Else somebody on a slow line uses up his reserve before his own clock says so.</summary>
    [Fact]
    public async Task BothClocksShowTheSameOnASlowLine()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1, static table =>
        {
            table.Players[0].Live(5); // until he has heard how swift his line can be
            table.SlowDownLineOf(table.Players[0], TimeSpan.FromSeconds(3));
        });
        for (var turn = 0; turn < 4; turn++)
        {
            // Single throws if both clients, or neither, believe that it is their turn. The wait
            // at the end of the loop lets the next mover hear of it first.
            var mover = table.Players.Single(static player => player.Look(static game => game.activeIndex == game.selfIndex));
            // GetClock gives null until the viewer's timer for the mover runs, and the comparison
            // below needs a value from both.
            foreach (var player in table.Players)
                player.WaitFor(() => GetClock(player) is not null, "for the turn");
            Assert.Equal(GetClock(table.Players[0])!.Value, GetClock(table.Players[1])!.Value, .5f);
            while (IsTurnOf(mover))
                mover.PlayOn();
            table.OpponentOf(mover).WaitFor(static () => GameManager.I.gameData is { } game && game.activeIndex == game.selfIndex, "for his turn");

            float? GetClock(TablePlayer viewer) => viewer.See((GameBoard board) => board.GetPlayerHandler(mover.Seat) is { } panel && panel.IsTimerRunning() ? panel.normalTurnTimer.timeCheck : (float?)null);
        }
    }

    private static bool IsTurnOf(TablePlayer player) => player.Look(static game => game.activeIndex == game.selfIndex);
}
