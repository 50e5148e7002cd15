/*
 * Checks what players read and can click while a line is silent, stalls or is slow. A line with
 * ten hours of delay stands for one that is silent but not cut; a mute stall holds back what the
 * player says for a while. The tests step through time in small pieces where something must not
 * appear even briefly.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Play.Table;

public class SlowLineTests
{
    /// <summary>The server gives it up only after fifteen seconds.</summary>
    [Fact]
    public async Task TheOpponentHearsOfASilentLineAndOfItsEnd()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var (silent, other) = (table.Players[0], table.Players[1]);
        table.SlowDownLineOf(silent, TimeSpan.FromHours(10));
        // Late enough for the notice, and still short of the fifteen seconds after which the
        // server gives the line up.
        other.Live(12.5);
        Assert.True(other.Reads("Connection lost"));
        // The old connection would stay silent, so the speed is restored first and the cut then
        // forces a new one.
        table.SlowDownLineOf(silent, default);
        table.CutLineOf(silent);
        other.WaitFor(() => !other.Reads("Connection lost"), "for the opponent to be heard again");
    }

    /// <summary>
    /// The client waits for an answer to DONE that can't come, and must not show its error dialog
    /// meanwhile.
    /// </summary>
    [Fact]
    public async Task ATurnThatWaitsForASilentLineIsNotTakenForAFailure()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var player = table.PlayUntil(static player => player.TryFind<Button>(static button => button is { Text: "DONE", InvitesClick: true }));
        table.SlowDownLineOf(player, TimeSpan.FromHours(10));
        player.ClickButton("DONE");
        // Looks once a second, so a dialog that comes up and closes again between the start and
        // the end would be noticed too.
        for (var second = 0; second < 11; second++)
        {
            player.Live(1);
            Assert.False(player.Reads("Oops!"));
        }
    }

    /// <summary>He hears the server, but it doesn't hear him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverIsNotHeardReadsThatTheConnectionIsMissing(bool triesAgain)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var player = table.PlayUntil(static player => player.TryFind<Button>(static button => button is { Text: "ROLL", Interactable: true }));
        table.StallLineOf(player, TimeSpan.FromSeconds(12), isMute: true);
        player.ClickButton("ROLL");
        player.WaitToRead("No connection");
        if (triesAgain)
            player.ClickButton("TRY_AGAIN");
        // The click made during the stall must still bring the dice, whether or not he tried
        // again.
        player.WaitFor(static () => GameManager.I.gameData!.GetSelfPlayer()!.rolledDices.Count > 0, "for the dice");
        player.WaitFor(() => !player.Reads("No connection"), "for the table");
        // Still his turn: the stall has cost him time but not the move, and he can play on.
        Assert.True(player.Look(static game => game.activeIndex == game.selfIndex));
        player.PlayOn();
        Assert.Empty(player.Problems);
    }

    /// <summary>The dice roll until the server has dealt, also on a line that stalls, and no click brings anything else up.</summary>
    [Fact]
    public async Task ADiceRollIsAskedForOnce()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        foreach (var player in table.Players)
            table.SlowDownLineOf(player, TimeSpan.FromSeconds(2));
        for (var turn = 0; turn < 6; turn++)
        {
            var roller = table.PlayUntil(static player => player.TryFind<Button>(static button => button is { Text: "ROLL", Interactable: true }));
            var number = roller.Look(static game => game.GetSelfPlayer()!.turnCount);
            // The stall grows from turn to turn: 0, 2, 4, 6, 8 and 10 seconds, on top of the two
            // seconds of delay.
            table.StallLineOf(roller, TimeSpan.FromSeconds(2 * turn), isMute: true);
            roller.ClickButton("ROLL");
            // Ends with the dice, but also if the turn passes on or a new one begins, since the
            // dice of this one would then not be seen any more.
            while (roller.Look(game => game.activeIndex == game.selfIndex && game.GetSelfPlayer()!.turnCount == number && game.GetSelfPlayer()!.rolledDices.Count == 0))
            {
                Assert.False(roller.TryFind<Button>(static button => button.Text == "ROLL"));
                Assert.False(Doubling.CanDouble(roller));
                // The click may well find nothing to press, so its result is ignored. What counts
                // is that no question about the stake comes up.
                roller.TryClick<ToolButton>(static button => button.Find<DoublingCube>() != null);
                Assert.False(roller.Reads("Double the stake?"));
                roller.Live(.1);
            }
        }
    }
}
