using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Play.Table;

public class StakesGameTests
{
    private const double Pause = .1, LongestGame = 1200;

    /// <summary>Whatever the players do to each other, and whatever breaks, the game comes to its end.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    public async Task AWholeGameWithDoublesOtherDiceAndBrokenLinesNeverStandsStill(int seed)
    {
        var chance = new Random(seed);
        await using var table = await TwoAtTheTable.SitDown(seed, roomType: RoomType.Hypergammon);
        for (var time = 0d; table.Players.Any(static player => player.Ask(static () => GameManager.I.gameState != GameState.Over)); time += Pause)
        {
            Assert.True(time < LongestGame, string.Join('\n', table.Players.Select(static player => player.Look(static game =>
                $"{GameManager.I.gameState}, turn of {game.activeIndex}, {game.GetActivePlayer()?.playerState}, double {game.isDoubleActive}"))));
            foreach (var player in table.Players)
            {
                if (chance.Next(500) == 0)
                    table.CutLineOf(player);
                if (!Decide(player))
                    player.PlayOn();
            }
            table.Players[0].Live(Pause);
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
