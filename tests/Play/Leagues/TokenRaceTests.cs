/*
 * Follows the token race through the lobby: winning, losing, starting again, and coming back late
 * to a result. Races are not played out; the tests write score, level and beginning into the
 * server's books and let the client ask for them. What counts is which page then opens, what it
 * shows and whether the purses of client and server agree. The last test delays the start itself,
 * to see that its page stays away from a table.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Leagues;

public class TokenRaceTests
{
    /// <summary>He stays in the lobby, where one page of the race leads to the next.</summary>
    [Fact]
    public async Task EachRaceIsPaidOnceAndLeadsToTheNext()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.LIVE_OPS_RACE] = 1 } }],
        });
        var view = new ServerView(server);
        using var player = new TablePlayer(server, seed: 1);
        player.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));
        player.Click<EventPage>(static page => page.Name == "race", "the race");
        player.ClickButton("START_RACE");
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.LiveOpsRaceLeaderboardModal), "to see the racers");
        // Taken once the race is running and before it is won, so that only the prize lies between
        // this and the next reading.
        var before = player.Purse;
        // It ends soon, and he leads.
        view.Change(player.Device, (books, account) => books.Change<TokenRaceRecord>(account, race => (race.Score, race.Began) = (20, view.Now - TimeSpan.FromHours(1) + TimeSpan.FromSeconds(4))));
        // The client still reckons with the old beginning until it asks. The new one leaves four
        // seconds of an hour's race.
        player.Ask(static () =>
        {
            LiveOpsRaceManager.Own!.AskForData();
            return true;
        });
        player.WaitToRead("Race won!");
        // The tray is still coming down when the button first shows.
        player.ClickUntil<Button>(static button => button.Text == "CLAIM", () => player.Reads("Race 2 of 3"), "for the next race");
        // The prize is 1500 gold. The gems are compared too, as they are carried over unchanged.
        Assert.Equal(before with { Gold = before.Gold + 1500 }, player.Purse);
        Assert.Equal(view.GetPurse(player.Device), player.Purse);

        // He has raced on another device meanwhile, and the result comes before the next start.
        view.Change(player.Device, static (books, account) => books.Change<TokenRaceRecord>(account, static race => (race.Level, race.Score, race.Began, race.IsClaimed) = (2, 0, DateTimeOffset.UnixEpoch, false)));
        // This press meets the unclaimed race in the books, which has no points, so the player
        // sees a loss instead of a new start.
        player.ClickButton("START_RACE");
        player.WaitToRead("Not this time");
        player.ClickButton("CONTINUE");
        // Only now does a race begin. The lost one was at level 2, and the new one is again the
        // second of three: a loss does not move him on.
        player.ClickButton("START_RACE");
        player.WaitToRead("Race 2 of 3");
        Assert.Equal(view.GetPurse(player.Device), player.Purse);
        Assert.Empty(player.Problems);
    }

    /// <summary>Planes and cars take turns.</summary>
    [Fact]
    public async Task WhoeverWonWithCarsAndComesBackInThePlanesTimeSeesHisCarsWin()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.LIVE_OPS_RACE] = 1 } }],
        });
        var view = new ServerView(server);
        using var player = new TablePlayer(server, seed: 1);
        // Four days old, with the points to win and no claim yet. Event 0 is a race with cars, as
        // the pictures checked below show.
        view.Change(player.Device, (books, account) => books.Write(account, new TokenRaceRecord { Number = 1, Event = 0, Level = 1, Began = view.Now.AddDays(-4), Score = 20, IsClaimed = false }));
        // The result is fetched before the lobby is loaded, so the race's page has it from the
        // start.
        player.Do(static () => LiveOpsRaceManager.Own!.AskForData());
        player.WaitFor(static () => LiveOpsRaceManager.Own!.IsResultOpen, "for the result");
        player.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));
        player.Click<EventPage>(static page => page.Name == "race", "the race");
        player.WaitToRead("Race won!");
        Assert.True(player.Reads("Road race"));
        // Both halves are needed: a page with cars and planes together would pass the first.
        Assert.True(player.SeesPicture("modes/tokens/car") && !player.SeesPicture("modes/tokens/plane"));
    }

    /// <summary>He has grown tired of waiting for it, and plays. Its page would cover the table.</summary>
    [Fact]
    public async Task ARaceThatBeginsLateWaitsInTheLobby()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.LIVE_OPS_RACE] = 1 } }],
        });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));
        player.Live(1);
        // The route is deaf for nine seconds of the world's clock, so the start that follows is
        // answered late, when the player has gone to sit down.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(9);
        player.Ask(static () =>
        {
            LiveOpsRaceManager.Own!.StartRace(ModalManager.I, static () => { });
            return true;
        });
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // The race did begin, and its page did not open over the game. Checking only the page
        // would also pass if the start had been lost.
        Assert.Equal((true, false), player.Ask(static () => (LiveOpsRaceManager.Own!.IsLiveOpsRaceActive, ModalManager.I.IsModalOpenByName(ModalNames.LiveOpsRaceLeaderboardModal))));
    }
}
