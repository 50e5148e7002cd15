using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Play.Table;

/// <summary>Two people have played for the last gold that they had.</summary>
public class RematchTests
{
    private const string Excuse = "I need more gold first.";

    /// <summary>He has a ticket, too, which pays for no rematch.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverHasLostAllEarnsSomeAndPlaysTheSameOpponent(bool breaks)
    {
        await using var table = await PlayForTheLastGold();
        var (loser, winner) = FindLoserAndWinner(table);
        loser.TakeTicket(table.Server);
        AskForRematch(winner);
        winner.WaitToRead(Excuse);
        if (breaks)
        {
            table.CutLineOf(winner);
            winner.Live(3);
        }
        AskForRematch(loser);
        loser.ClickButton("WATCH_CLIP");
        loser.ClickButton("OKAY");
        AskForRematch(loser);
        if (breaks)
        {
            winner.WaitToRead("Another game?");
            AskForRematch(winner);
        }
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I is { gameState: GameState.Active, gameConfiguration.matchType: MatchType.Rematch }, "for the rematch");
        Assert.Equal(1, loser.Tickets);
        table.AssertPursesAreTheServers();
    }

    /// <summary>The winner hears of it late, and asks him meanwhile.</summary>
    [Fact]
    public async Task WhoeverHasGoneHomeNeedsNoGold()
    {
        await using var table = await PlayForTheLastGold();
        var (loser, winner) = FindLoserAndWinner(table);
        table.StallLineOf(winner, TimeSpan.FromSeconds(5), isMute: false);
        loser.ClickUntil<Button>(static button => button is { Name: "Close", InvitesClick: true }, static () => GameManager.I.gameState == GameState.InActive, "to go home");
        AskForRematch(winner);
        winner.WaitToRead("I have to go.");
        winner.Live(2);
        Assert.False(winner.Reads(Excuse));
    }

    private static async Task<TwoAtTheTable> PlayForTheLastGold()
    {
        var table = await TwoAtTheTable.SitDown(seed: 1, static table =>
        {
            foreach (var player in table.Players)
                table.Server.Spend(player.Device, gold: player.Purse.Gold - 100);
        });
        // Neither does anything, and one of them loses by his time.
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        foreach (var player in table.Players)
            player.Live(3);
        return table;
    }

    private static (TablePlayer Loser, TablePlayer Winner) FindLoserAndWinner(TwoAtTheTable table)
    {
        var loser = table.Players.Single(static player => player.Look(static game => game.GetSelfPlayer()!.rank) == 2);
        return (loser, table.OpponentOf(loser));
    }

    private static void AskForRematch(TablePlayer player) => player.Click<Button>(static button => button is { Name: "Rematch", InvitesClick: true }, "to want a rematch");
}
