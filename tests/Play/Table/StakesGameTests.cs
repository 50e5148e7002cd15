using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Play.Table;

public class StakesGameTests
{
    private static readonly TimeSpan longestGame = TimeSpan.FromMinutes(2);

    /// <summary>Whatever the players do to each other, and whatever breaks, the game comes to its end.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    public async Task AWholeGameWithDoublesOtherDiceAndBrokenLinesNeverStandsStill(int seed)
    {
        var chance = new Random(seed);
        await using var table = await TwoAtTheTable.SitDown(seed, roomType: RoomType.Hypergammon);
        var time = System.Diagnostics.Stopwatch.StartNew();
        while (table.Players.Any(static player => player.Ask(static () => GameManager.I.gameState != GameState.Over)))
        {
            Assert.True(time.Elapsed < longestGame, string.Join('\n', table.Players.Select(static player => player.Look(static game =>
                $"{GameManager.I.gameState}, turn of {game.activeIndex}, {game.GetActivePlayer()?.playerState}, double {game.isDoubleActive}"))));
            foreach (var player in table.Players)
            {
                if (chance.Next(500) == 0)
                    table.CutLineOf(player);
                if (!Decide(player))
                    player.PlayOn();
            }
            Thread.Sleep(20);
        }
        table.AssertPursesAreTheServers();

        bool Decide(TablePlayer player) => chance.Next(10) switch
        {
            0 => player.TryClick<ToolButton>(static button => !button.LooksOff),
            < 3 => player.TryClick<UndoHandler>(static button => button.timerRunning),
            < 8 => player.TryClick<Button>(static button => button.Text is "DOUBLE" or "ACCEPT" && button.InvitesClick),
            _ => false,
        };
    }
}
