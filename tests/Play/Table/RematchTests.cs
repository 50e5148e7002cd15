/*
 * Checks how two players agree on a rematch, or fail to, when gold, lines or programs give out.
 * PlayForTheLastGold leaves both with a set sum and lets a game end by time, and
 * FindLoserAndWinner tells who is who. From there one side asks, and the test waits for the words
 * that the other side's state should bring up. Two tests build their own server without bots,
 * because they have to close a program or restart the server.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>Two people have played for the last gold that they had.</summary>
public class RematchTests
{
    /// <summary>
    /// What the winner reads while the loser cannot pay for a rematch. One test waits for it,
    /// another checks that it does not appear.
    /// </summary>
    private const string Excuse = "I need more gold first.";

    /// <summary>He has a ticket, too, which pays for no rematch.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverHasLostAllEarnsSomeAndPlaysTheSameOpponent(bool breaks)
    {
        await using var table = await PlayForTheLastGold();
        var (loser, winner) = FindLoserAndWinner(table);
        // The ticket is there to be left alone: the count of 1 at the end shows that the rematch
        // was paid for in gold.
        loser.TakeTicket(table.Server);
        winner.AskForRematch();
        winner.WaitToRead(Excuse);
        if (breaks)
        {
            // A new line drops the winner's standing wish for a rematch, which is why he has to
            // ask again further down.
            table.CutLineOf(winner);
            winner.Live(3);
        }
        // The loser has nothing left, so his first request brings up the offer of a clip. Only the
        // request after the clip is a real one.
        loser.AskForRematch();
        loser.ClickButton("WATCH_CLIP");
        loser.ClickButton("OKAY");
        loser.AskForRematch();
        if (breaks)
        {
            winner.WaitToRead("Another game?");
            winner.AskForRematch();
        }
        // The match type is checked too, since Active alone would not tell the rematch from an
        // ordinary game.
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
        // The winner's line is held up for five seconds, so he still believes the loser to be at
        // the table when he asks.
        table.StallLineOf(winner, TimeSpan.FromSeconds(5), isMute: false);
        loser.ClickUntil<Button>(static button => button is { Name: "Close", InvitesClick: true }, static () => GameManager.I.gameState == GameState.InActive, "to go home");
        winner.AskForRematch();
        winner.WaitToRead("I have to go.");
        winner.Live(2);
        // The loser has no gold either, but that he has gone is the answer that counts.
        Assert.False(winner.Reads(Excuse));
    }

    /// <summary>He goes home while the other one, who has not heard of it, agrees to play again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverIsLedBackFromARematchSeesHisStakeAgain(bool hasWon)
    {
        // With 200 gold each and a stake of 100, even the loser can pay for a rematch. With the
        // default of 100 he could not.
        await using var table = await PlayForTheLastGold(left: 200);
        var (loser, winner) = FindLoserAndWinner(table);
        var (stays, leaves) = hasWon ? (winner, loser) : (loser, winner);
        var shown = new List<long>();
        var purse = stays.Purse;
        leaves.AskForRematch();
        stays.WaitToRead("Another game?");
        // Notes the gold on show whenever it changes while the end screen is up. Equal values in a
        // row are kept once, so the list holds the steps that he sees.
        stays.Watch(() =>
        {
            if (Stage.Current.Root.Find<GameEndScreen>() is { IsActive: true } && UserManager.I.userData!.GetSeen(GameCurrencyType.Gold) is var gold && (shown.Count == 0 || shown[^1] != gold))
                shown.Add(gold);
        });
        // Holds back the news that the other one is leaving, so that the server still takes the
        // stake for a rematch that will not happen.
        table.StallLineOf(leaves, TimeSpan.FromSeconds(3), isMute: true);
        leaves.ClickUntil<Button>(static button => button is { Name: "Close", InvitesClick: true }, static () => GameManager.I.gameState == GameState.InActive, "to go home");
        stays.AskForRematch();
        stays.WaitFor(() => stays.Purse.Gold == purse.Gold - 100, "to pay for the rematch");
        stays.WaitToRead("I have to go.");
        stays.Live(5);
        Assert.Equal(purse, stays.Purse);
        // For the loser this is 100, 0, 100: what he had left, the stake paid, and the stake
        // returned.
        Assert.Equal([purse.Gold, purse.Gold - 100, purse.Gold], shown);
    }

    /// <summary>His line was away when the other one made up his mind.</summary>
    [Theory]
    [InlineData("Rematch", "Another game?")]
    [InlineData("Close", "I have to go.")]
    public async Task WhoeverComesBackToTheResultReadsWhetherTheOtherPlaysAgain(string choice, string answer)
    {
        await using var table = await PlayForTheLastGold(left: 200);
        var (absent, other) = (table.Players[0], table.Players[1]);
        // The choice is made while the line is away, so the absent player can learn of it only
        // from what he is told on his return.
        table.WhileCutOff(absent, () =>
        {
            other.Click<Button>(button => button.Name == choice && button.InvitesClick, choice);
            other.Live(2);
        });
        absent.WaitToRead(answer);
    }

    /// <summary>His program had no line any more to say so, and has begun anew. On a new line the other one asks once more how things stand.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public async Task NobodyWaitsForWhoeverStandsInTheLobbyAgain(bool hasSeenResult, bool isOnNewLine)
    {
        var folder = Directory.CreateTempSubdirectory();
        // Without bots the two programs can only be seated with each other.
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        var (cable, otherCable) = (new Cable(server), new Cable(server));
        using var waiting = new TablePlayer(otherCable, seed: 1);
        using (var before = new TablePlayer(cable, seed: 2, dataFolder: folder.FullName))
        {
            foreach (var player in (TablePlayer[])[waiting, before])
                player.SitDown();
            before.WaitFor(() => GameManager.I.gameState == (hasSeenResult ? GameState.Over : GameState.Active), "for the game");
            // The line is marked as broken before it is cut. In the other order the program could
            // connect again and tell the server something.
            cable.IsBroken = true;
            cable.Cut();
        }
        waiting.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        // The new line makes the waiting program ask afresh how things stand, so the answer must
        // not depend on a message sent over the old one.
        if (isOnNewLine)
            otherCable.Cut();
        waiting.Live(3);
        waiting.AskForRematch();
        cable.IsBroken = false;
        // The same folder makes this the same player with a new program. Standing in the lobby, he
        // must count as gone, and that answers the request made before he came.
        using var after = new TablePlayer(cable, seed: 3, dataFolder: folder.FullName);
        after.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        waiting.WaitToRead("I have to go.");
        folder.Delete(recursive: true);
    }

    /// <summary>The one who is asked has said nothing to the new server yet.</summary>
    [Fact]
    public async Task WhoeverIsAskedForARematchReadsSoThoughTheServerHasBegunAnew()
    {
        var folder = Directory.CreateTempSubdirectory();
        // The server gets a folder of its own, so that the finished game survives the restart.
        var settings = new ServerSettings { Seed = 1, HasBots = false, DataFolder = folder.FullName };
        var world = World.Of(await World.StartAsync(settings));
        using (var asking = new TablePlayer(world.Server, seed: 1))
        using (var asked = new TablePlayer(world.Server, seed: 2))
        {
            foreach (var player in (TablePlayer[])[asking, asked])
                player.SitDown();
            asked.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
            await world.RestartAsync(settings);
            // Gives the program five seconds to find the new server, but nobody does anything
            // there on his side.
            asked.Live(5);
            asking.AskForRematch();
            asked.WaitToRead("Another game?");
        }
        // The world is ended before the folder is deleted, because the server keeps its data in
        // it.
        await world.EndAsync();
        folder.Delete(recursive: true);
    }

    /// <summary>The result comes up again when his line is back.</summary>
    [Fact]
    public async Task WhoeverHasWatchedTheClipIsOfferedNoSecondOne()
    {
        await using var table = await PlayForTheLastGold(left: 200);
        var (absent, other) = (table.Players[0], table.Players[1]);
        // Takes the bonus clip first. The result screen is built again after the break, and must
        // remember that it was used.
        absent.Click<Button>(static button => button is { Name: "Bonus", InvitesClick: true }, "for the clip");
        absent.ClickButton("OKAY");
        absent.Live(1);
        table.WhileCutOff(absent, () =>
        {
            other.AskForRematch();
            other.Live(2);
        });
        absent.WaitToRead("Another game?");
        absent.Live(3);
        // The result is on show again, as the words above prove, so a missing button means that
        // the clip is not offered twice.
        Assert.False(absent.Ask(static () => Stage.Current.Root.FindAll<Button>().Any(static button => button is { Name: "Bonus", InvitesClick: true })));
    }

    /// <summary>
    /// Leaves each player the given gold before the stake of 100 is paid: by default the loser ends
    /// with nothing. The caller owns the table and has to dispose of it.
    /// </summary>
    private static async Task<TwoAtTheTable> PlayForTheLastGold(long left = 100)
    {
        var table = await TwoAtTheTable.SitDown(seed: 1, table =>
        {
            foreach (var player in table.Players)
                table.Server.Spend(player.Device, gold: player.Purse.Gold - left);
        });
        // Neither does anything, and one of them loses by his time.
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        // Three more seconds let the end screens settle before a test clicks on them.
        foreach (var player in table.Players)
            player.Live(3);
        return table;
    }

    private static (TablePlayer Loser, TablePlayer Winner) FindLoserAndWinner(TwoAtTheTable table)
    {
        // The loser is the one with rank 2. Single fails unless exactly one player has it, so a
        // game without a clear loser stops the test here.
        var loser = table.Players.Single(static player => player.Look(static game => game.GetSelfPlayer()!.rank) == 2);
        return (loser, table.OpponentOf(loser));
    }
}
