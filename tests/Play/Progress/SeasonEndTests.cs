/*
 * Plays a last game around the end of a season and checks that its points are counted and paid
 * once. In one test the season ends during the game, in the other the client gets fresh season
 * data between the server's end of the game and its own. Both open the season pass at level 1, so
 * that a new player has it, and compare the client's figures with the server's books.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Progress;

public class SeasonEndTests
{
    /// <summary>He bears off the checkers that lead to it when the season has just ended.</summary>
    [Fact]
    public async Task ATierThatTheLastGameReachesIsPaidAfterIt()
    {
        var clock = new Later();
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            Clock = clock,
            IsDevelopment = true,
            DiceScript = [6, 1, 2, 1, 6, 5],
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 1 } }],
        });
        var (view, seasons) = (new ServerView(server), server.Get<SeasonPass>());
        using var player = new TablePlayer(server, seed: 1);
        // One point short of the first tier, so that whatever the game brings is enough to reach
        // it.
        view.Change(player.Device, (books, account) => seasons.Change(books, account, pass => pass.Points = seasons.Table.GetMinSeasonPointsToReachTier(1) - 1));
        // The points were changed in the books alone, so the client has to ask for them.
        player.Do(static () => PayloadSender.Send(UserPayloadURI.SeasonPassData));
        player.WaitFor(static () => Season.Data!.seasonPoints > 0, "for his points");
        player.Do(static () => GameManager.I.Init(LastCheckers.OpenGame(6, 6)));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        // The server's season ends by its clock, the client's by its own countdown. Both are moved
        // on, and not before the game has begun, so that the checkers are borne off in between.
        clock.Days = 28;
        player.Do(static () => Season.Data!.seasonEndTime = .1);
        player.WaitFor(static () => Season.IsPause, "for the season's end");
        while (!player.Ask(static () => GameManager.I.gameState == GameState.Over))
            player.PlayOn();
        player.WaitFor(static () => Stage.Current.Root.Find<GameEndScreen>() is { Active: true }, "for the result");
        // Leaves time for the rewards that follow the result.
        player.Live(3);
        Assert.False(player.TryFind<Button>(static button => button.Text == "OPEN_IT")); // the season's page is closed
        Assert.Equal(1, player.Ask(static () => Season.Tier));
        // Nothing is left to be paid later, and the equal purses on the next line show that the
        // client has counted what was paid.
        Assert.Empty(view.Change(player.Device, (books, account) => seasons.Open(books, account).Left));
        Assert.Equal(view.GetPurse(player.Device), player.Purse);
        Assert.Empty(player.Problems);
    }

    /// <summary>The next season has begun, and its data come while the board still shows his last move.</summary>
    [Fact]
    public async Task WhatTheLastGameHasBroughtCountsOnceInTheNextSeason()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            IsDevelopment = true,
            DiceScript = [6, 1, 2, 1, 6, 5],
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 1 } }],
        });
        using var player = new TablePlayer(server, seed: 1);
        player.Do(static () => GameManager.I.Init(LastCheckers.OpenGame(6, 6)));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        // Stops as soon as the server has ended the room, while the client's game is still going
        // on.
        while (!server.Get<Matchmaker>().FindRooms(server.Get<OpenGame>()).Single().HasEnded)
            player.PlayOn();
        // The answer already holds the points of this game. If the client added them again at its
        // result, it would show more than the server.
        player.Do(static () => PayloadSender.Send(UserPayloadURI.SeasonPassData));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the result");
        player.Live(3);
        var points = new ServerView(server).Change(player.Device, (books, account) => server.Get<SeasonPass>().Open(books, account).Points);
        // Both halves are compared at once: the points must be the same on both sides and more
        // than 0, as two zeros would prove nothing.
        Assert.Equal((true, points), (points > 0, player.Ask(static () => Season.Data!.seasonPoints)));
    }

    private static SeasonPassManager Season => UserManager.I.userData!.Part<SeasonPassManager>();
}
