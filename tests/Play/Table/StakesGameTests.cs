/*
 * Plays games for a stake from the search to the end and checks that they finish and that purses
 * and tickets come out right. One test lets chance choose among doubling, undoing, other tools and
 * cut lines, and fails if the game takes too long. The others follow a ticket through a search
 * that leads to a game, with the line disturbed at different moments, and through one that is
 * called off.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

public class StakesGameTests
{
    /// <summary>
    /// Both in seconds of played time: the step between two rounds, and the limit after which a
    /// game counts as stuck.
    /// </summary>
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
            // The message tells how both clients see the game, because a standstill often shows in
            // their disagreement.
            Assert.True(time < LongestGame, string.Join('\n', table.Players.Select(static player => player.Look(static game =>
                $"{GameManager.I.gameState}, turn of {game.activeIndex}, {game.GetActivePlayer()?.playerState}, double {game.isDoubleActive}"))));
            foreach (var player in table.Players)
            {
                // Once in 500 rounds for a player, which at ten rounds a second is about every 50
                // seconds.
                if (chance.Next(500) == 0)
                    table.CutLineOf(player);
                // A click that finds its button takes the place of the ordinary step; if there is
                // nothing to click, the player plays on.
                if (!Decide(player))
                    player.PlayOn();
            }
            table.Players[0].Live(Pause);
        }
        table.AssertPursesAreTheServers();

        // Of ten numbers, 0 tries a tool, 1 and 2 the undo, 3 to 7 a double or its acceptance, and
        // 8 and 9 leave it at ordinary play.
        bool Decide(TablePlayer player) => chance.Next(10) switch
        {
            0 => player.TryClick<ToolButton>(static button => !button.LooksOff),
            < 3 => player.TryClick<UndoHandler>(static button => button.timerRunning),
            < 8 => player.TryClick<Button>(static button => button.Text is "DOUBLE" or "ACCEPT" && button.InvitesClick),
            _ => false,
        };
    }

    /// <summary>The line breaks or stalls at every moment around the beginning, and the server tells of a game that has been paid.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ATicketIsUsedUpHoweverTheGameBegins(bool breaks)
    {
        // Twelve moments from 0 to 5.5 seconds, with a new server and player for each, so that no
        // ticket or purse carries over.
        for (var moment = 0d; moment < 6; moment += .5)
        {
            await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
            var (cable, view) = (new Cable(server), new ServerView(server));
            using var player = new TablePlayer(cable, seed: 1);
            player.TakeTicket(view);
            player.SitDown();
            player.Live(moment);
            if (breaks)
                cable.Cut();
            else
                cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(20);
            // Longer than the 20 seconds of deafness, so the client can hear again before the game
            // is waited for.
            player.Live(22);
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
            // The moment stands on both sides only so that a failure names it.
            Assert.Equal((moment, 0), (moment, player.Tickets));
            Assert.Equal(view.GetPurse(player.Device), player.Purse);
        }
    }

    /// <summary>
    /// Without bots nobody can join, so the search lasts until it is called off.
    /// </summary>
    [Fact]
    public async Task ATicketPaysForTheSearchAndComesBackWithoutAGame()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        using var player = new TablePlayer(server, seed: 1);
        player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        player.Live(3);
        player.TakeTicket(new ServerView(server));
        player.SitDown(showsSearch: true);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "to search");
        // The ticket is already gone while the search runs, and the screen says that it pays.
        Assert.Equal((0, true), (player.Tickets, player.Reads("Free ticket")));
        player.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true }, "to call it off");
        player.WaitFor(static () => GameManager.I.gameState == GameState.InActive, "for the lobby");
        Assert.Equal(1, player.Tickets);
    }
}
