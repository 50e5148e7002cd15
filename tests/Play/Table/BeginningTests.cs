/*
 * Tests how a search, a game or a rematch begins when messages are late, and who has paid a stake
 * afterwards. Most scenarios put TablePlayer clients on a server, some of them through a Cable
 * whose Route holds messages back: muting delays what the client says, deafening delays what it
 * hears, and silence stops the line altogether. Timing carries the meaning, since a line is
 * usually impaired right after one step and before the next. The tests then compare game state,
 * visible texts and the client's purse, often with the server's own figure.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Server.Tests;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>A game begins for both of its players, or for neither, however long the news of it is on its way.</summary>
public class BeginningTests
{
    /// <summary>The other one sits at the table already when that happens.</summary>
    [Fact]
    public async Task WhoeverCallsASearchOffOnASilentLineKeepsHisStakeAndTheOtherOnePlaysSomebodyElse()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var silent = new TablePlayer(cable, seed: 1);
        using var other = new TablePlayer(server, seed: 2);
        silent.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        silent.Live(3);
        // Taken before he sits down, so that it still contains the stake.
        var purse = silent.Purse;
        silent.SitDown(showsSearch: true);
        silent.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "to search");
        // He is already searching on the server when his line stops, so the server can still pair
        // him with the next one who sits down.
        Stall(cable, seconds: 60);
        other.SitDown();
        other.WaitFor(static () => GameManager.I.gameData?.GetOpponentPlayer() != null, "for an opponent");
        silent.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true }, "to call it off");
        other.WaitToRead("Connection lost");
        // Makes sure that the opponent who was lost is indeed the silent player; otherwise the
        // inequality below would prove nothing.
        Assert.Equal(silent.Ask(static () => UserManager.I.userData!.name), other.Look(static game => game.GetOpponentPlayer()!.name));
        other.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // There are only two clients here, so the new opponent has to come from the server itself.
        Assert.NotEqual(silent.Ask(static () => UserManager.I.userData!.name), other.Look(static game => game.GetOpponentPlayer()!.name));
        Assert.False(other.Reads("Connection lost"));
        // Outlasts what remains of the silence, so that his late cancellation and anything held
        // back for him have had time to arrive.
        silent.Live(60);
        Assert.Equal((purse, SceneNames.Home), (silent.Purse, silent.Ask(static () => Stage.Current.Scenes.ActiveName)));
        Assert.Equal(purse, new ServerView(server).GetPurse(silent.Device));
        Assert.Empty(silent.Problems.Concat(other.Problems));
    }

    /// <summary>The answer to "Play" is still on its way, and the question was asked more than once.</summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(8, false)]
    [InlineData(40, true)]
    [InlineData(40, false)]
    public async Task WhoeverCallsASearchOffBeforeItHasBegunIsInNoGame(int silence, bool isMute)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        player.Live(3);
        var purse = player.Purse;
        var end = cable.World.Clock.Now + TimeSpan.FromSeconds(silence);
        // Muted, his question reaches the server late; deaf, the server answers in time and he
        // doesn't hear it. In both cases the client is left in Joining.
        if (isMute)
            cable.Route.MuteUntil = end;
        else
            cable.Route.DeafUntil = end;
        player.SitDown(showsSearch: true);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Joining, "to ask for a game");
        player.Live(2);
        player.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true }, "to call it off");
        // Runs well past the end of the silence, 48 seconds for 8 and 80 for 40, so that repeated
        // questions and late answers can still do their harm if they are going to.
        player.Live(silence + 40);
        Assert.Equal((purse, SceneNames.Home, GameState.InActive), (player.Purse, player.Ask(static () => Stage.Current.Scenes.ActiveName), player.Ask(static () => GameManager.I.gameState)));
        Assert.Equal(purse, new ServerView(server).GetPurse(player.Device));
        Assert.Empty(player.Problems);
    }

    /// <summary>First comes the answer to "Play", then an opponent, and only then the server hears that the player wants none.</summary>
    [Fact]
    public async Task WhoeverCallsASearchOffBeforeItHasBegunSitsDownAtNoTable()
    {
        // Without bots the second client is the only opponent that can come.
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        using var other = new TablePlayer(server, seed: 2);
        player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        player.Live(3);
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(4);
        player.SitDown(showsSearch: true);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Joining, "to ask for a game");
        player.Live(1);
        // This overlaps the deafness on purpose. He hears again after about 4 seconds, but his
        // cancellation is held until about 13, and in between the opponent is found.
        cable.Route.MuteUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(12);
        player.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true }, "to call it off");
        other.SitDown();
        player.WaitFor(static () => GameManager.I.gameData?.GetOpponentPlayer() != null, "for an opponent");
        player.Live(4);
        // The client knows its opponent by now, yet must not seat the player: it stays in Matching
        // behind the loader until the server has taken note of the cancellation.
        Assert.Equal((GameState.Matching, true, true), player.Ask(static () => (GameManager.I.gameState, ScreenState.I.IsMatching, ModalManager.I.IsModalOnScreen(ModalNames.LoaderModal))));
        player.WaitFor(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to come home");
        Assert.Empty(player.Problems.Concat(other.Problems));
    }

    /// <summary>An opponent was there, and went to somebody else.</summary>
    [Fact]
    public async Task WhoeverWasAwayFromHisSearchForTooLongReadsThatHeHasPaidNothing()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        var purse = player.Purse;
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "to search");
        // The stake is already paid when the line stops, and 40 seconds are enough for the server
        // to give the search up, as the text below requires.
        Stall(cable, seconds: 40);
        player.WaitToRead("Your stake is back in your purse.");
        Assert.Equal((purse, purse), (player.Purse, new ServerView(server).GetPurse(player.Device)));
        player.ClickButton("OKAY");
        player.SitDown();
        // Shows that the search that was given up leaves nothing behind that would keep him from a
        // new game.
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for a game");
    }

    /// <summary>Each message takes up to so long, and nobody is said to be away whom the server hears in time: more than two seconds each way can be too much for that.</summary>
    [Theory]
    [InlineData(.5, 7)]
    [InlineData(2, 10)]
    [InlineData(3, 14)]
    public async Task AGameBeginsSoonOnSlowLines(double slowness, double most)
    {
        for (var seed = 1; seed < 6; seed++)
        {
            await using var server = await World.StartAsync(new ServerSettings { Seed = seed, HasBots = false });
            Cable[] cables = [new(server), new(server)];
            using var one = new TablePlayer(cables[0], seed);
            // The offset keeps the two seeds of a round apart: 1 plays with 11, and 5 with 15.
            using var other = new TablePlayer(cables[1], seed + 10);
            // Slowed only after both clients have been created, so that their entry doesn't suffer
            // from it.
            foreach (var cable in cables)
                cable.Route.Slowness = TimeSpan.FromSeconds(slowness);
            one.SitDown();
            other.SitDown();
            // The clock is read after both have sat down, so the limit covers the wait for the
            // game and not the time spent in those calls.
            var began = cables[0].World.Clock.Now;
            foreach (var player in (TablePlayer[])[one, other])
                player.WaitFor(() =>
                {
                    // Stands inside the condition so that it is checked at every look, not only at
                    // the end. With a slowness of 3 it lets the text pass.
                    Assert.DoesNotContain(Stage.Current.Root.FindAll<Label>(), label => slowness <= 2 && label is { IsActive: true, ShownText: "Connection lost" });
                    // The toss counts as a beginning too, so the limit doesn't depend on how long
                    // the toss takes.
                    return GameManager.I.gameState is GameState.Toss or GameState.Active;
                }, "for the game");
            Assert.InRange((cables[0].World.Clock.Now - began).TotalSeconds, 0, most);
        }
    }

    /// <summary>He has asked for it himself, and then went away while his line was silent. All that he has said arrives at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverHasGoneAwayFromARematchPaysForNone(bool playsOn)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        using var other = new TablePlayer(server, seed: 2);
        player.SitDown();
        other.SitDown();
        foreach (var one in (TablePlayer[])[player, other])
            one.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // Neither does anything, and one of them loses by his time.
        other.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        // Clicks until the button shows that it waits, which means that the request is out before
        // the line of the first player is stalled.
        other.ClickUntil<Button>(static button => button is { Name: "Rematch", InvitesClick: true }, static () => Stage.Current.Root.FindAll<Button>().Any(static button => button is { Name: "Rematch", Waits: true }), "to ask for a rematch");
        // Read after the game has been decided, so its stake and outcome are already settled in
        // it.
        var purse = player.Purse;
        player.WaitFor(static () => Stage.Current.Root.FindAll<Button>().Any(static button => button is { Name: "Rematch", IsActive: true }), "for the result");
        player.Live(3);
        // The request for a rematch, the way home and perhaps a new search all fall into these 5
        // seconds, and the server gets them together.
        Stall(cable, seconds: 5);
        player.AskForRematch();
        player.Click<Button>(static button => button is { Name: "Close", InvitesClick: true }, "to go home");
        if (playsOn)
            player.SitDown();
        player.Live(30);
        var view = new ServerView(server);
        // The opponent had agreed already, so a request taken at face value would have started a
        // rematch for him.
        Assert.NotEqual(MatchType.Rematch, other.Ask(static () => GameManager.I.gameConfiguration?.matchType));
        Assert.Equal(playsOn ? GameState.Matching : GameState.InActive, player.Ask(static () => GameManager.I.gameState));
        // Only the new search costs its stake of 100 gold. Playing on from 1000, for example, he
        // would have 900, and going home he would keep the 1000.
        Assert.Equal(playsOn ? purse with { Gold = purse.Gold - 100 } : purse, player.Purse);
        Assert.Equal(player.Purse, view.GetPurse(player.Device));
        Assert.Empty(player.Problems.Concat(other.Problems));
    }

    /// <summary>The player's client has asked once more how the last game has ended, and hears that and the news of the next one at once.</summary>
    [Fact]
    public async Task NoResultOfTheGameBeforeLiesOverARematch()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        // Neither does anything, and one of them loses by his time.
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        var (one, other) = (table.Players[0], table.Players[1]);
        one.Live(3);
        one.AskForRematch();
        // Deaf for one second from here, so the answer to Reconnect, which tells of the finished
        // game, is held back until the rematch is accepted.
        table.StallLineOf(one, TimeSpan.FromSeconds(1), isMute: false);
        one.Ask(static () =>
        {
            // Makes the client ask for the state of the game once more; it must do so while it is
            // deaf and before the other one agrees.
            GameManager.I.Reconnect();
            return true;
        });
        other.AskForRematch();
        one.WaitFor(static () => GameManager.I is { gameState: GameState.Active, gameConfiguration.matchType: MatchType.Rematch }, "for the rematch");
        // The late answer describes a game that is over, and must not open its result above the
        // new one.
        Assert.False(one.TryFind<GameEndScreen>(static _ => true));
    }

    /// <summary>The opponent has asked for it, and goes home before he can know that it was accepted. What the other one has given him meanwhile reached nobody.</summary>
    [Fact]
    public async Task WhoeverIsLeftAloneWithARematchIsBackAtTheResultAndPlaysNobodyElse()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var (leaver, other) = (table.Players[0], table.Players[1]);
        other.ClickIcon("Emojis");
        other.ClickButton("HELLO");
        // Neither plays, and one of them loses by his time.
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        leaver.Live(3);
        // Taken when the first game is settled, so neither the rematch's stake nor the gift is in
        // it yet.
        var purse = other.Purse;
        leaver.AskForRematch();
        // The leaver can speak but not hear, so he closes the result without having learnt that
        // his request was accepted.
        table.StallLineOf(leaver, TimeSpan.FromSeconds(6), isMute: false);
        other.AskForRematch();
        other.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "for the rematch");
        // Given while the rematch is still being matched. Its price must come back along with the
        // stake.
        other.ClickIcon("Gifts");
        other.Click<Engine.Node>(static node => node.Name == "rose", "rose");
        leaver.Click<Button>(static button => button is { Name: "Close", InvitesClick: true }, "to go home");
        other.WaitToRead("I have to go.");
        // Longer than the 6 seconds of deafness, so that whatever the leaver's client says on
        // hearing of the rematch has arrived as well.
        other.Live(8);
        // Looks at the parent's scale too, since a label may keep its text after its bubble has
        // shrunk away. The farewell must still be standing.
        Assert.True(other.TryFind<Label>(static label => label is { Text: "I have to go.", Parent.Scale.X: > 0 }));
        Assert.Equal(GameState.Over, other.Ask(static () => GameManager.I.gameState));
        Assert.False(other.TryFind<Button>(static button => button.Name == "Rematch"));
        Assert.Equal(purse, other.Purse);
        // The purse in memory isn't enough: the amount must also be readable on the screen.
        Assert.True(other.Reads($"{purse.Gold}"));
        table.AssertPursesAreTheServers();
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    /// <summary>He says so, which is why there can be no other game. What he has to say of the last one no longer matters.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheLastWordOfAnOpponentWhoHasLeftStays(bool isBeforeTheResult)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        // Neither does anything, and one of them loses by his time.
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        var (leaver, other) = (table.Players[0], table.Players[1]);
        if (isBeforeTheResult)
            leaver.Ask(static () =>
            {
                // Sends the farewell by itself while the client stays at the table, so it can
                // arrive before the other one has his result on the screen.
                GameManager.I.SendMessageToRouter(new RematchMessage { Payload = new() { message = "OPPONENT_LEFT" } }, GamePayloadURI.Rematch);
                return true;
            });
        else
            leaver.ClickUntil<Button>(static button => button is { Name: "Close", InvitesClick: true }, static () => GameManager.I.gameState == GameState.InActive, "to go home");
        other.Live(4);
        Assert.True(other.Reads("I have to go."));
        // The button may still be there, as long as it can't be used.
        Assert.False(other.TryFind<Button>(static button => button is { Name: "Rematch", Interactable: true }));
    }

    /// <summary>
    /// Plays 24 games in a row, leaving each as soon as it is active, and notes every opponent's
    /// name. No name may return among the next three.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task NobodyComesBackSoon(bool hasCompanions)
    {
        await using var server = await World.StartAsync(new ServerSettings { HasCompanions = hasCompanions }); // a seed would deal the people out evenly by itself
        using var player = new TablePlayer(server, seed: 1);
        var met = new List<string?>();
        for (var game = 0; game < 24; game++)
        {
            player.SitDown();
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for a game");
            met.Add(player.Look(static game => game.GetOpponentPlayer()!.name));
            player.Ask(static () =>
            {
                GameManager.I.SendGameQuit();
                return true;
            });
            // Quitting may end in either state, and the next SitDown follows from both.
            player.WaitFor(static () => GameManager.I.gameState is GameState.Over or GameState.InActive, "for its end");
        }
        // Compares each name with up to three before it: number 10 with 7 to 9, number 1 with
        // number 0. Math.Max keeps the start of the range from going below zero in the first
        // games.
        Assert.All(met.Index(), one => Assert.DoesNotContain(one.Item, met[Math.Max(0, one.Index - 3)..one.Index]));
    }

    /// <summary>The friend sits there already. On a slow line the player asks for his seat more than once, and is answered as often.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    public async Task WhoeverAcceptsAFriendsChallengeSeesTheBoardComeOnce(int silence)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        var cable = new Cable(server);
        using var host = new TablePlayer(server, seed: 1);
        using var guest = new TablePlayer(cable, seed: 2);
        Challenge(host, guest);
        // Set after the challenge has arrived, so only the answer to it is delayed. With 0 the
        // moment has come already and nothing is held back.
        cable.Route.MuteUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(silence);
        guest.ClickButton("JOIN");
        var hasCome = false;
        guest.WaitFor(() =>
        {
            var stands = Stage.Current.Root.Find<GameBoard>() is { Alpha: 1 };
            // Once the board has been seen at full opacity, every later look must find it so. A
            // second entrance would begin by fading or replacing it, and would fail here.
            Assert.True(stands || !hasCome);
            hasCome |= stands;
            return GameManager.I.gameState == GameState.Active;
        }, "for the game");
        Assert.Empty(host.Problems.Concat(guest.Problems));
    }

    /// <summary>He hears of his friend and that he has left at once, with both answers.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public async Task WhoeverFindsHisFriendGoneCanPlayAnotherOne(int leaves)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        var cable = new Cable(server);
        using var host = new TablePlayer(server, seed: 1);
        using var guest = new TablePlayer(cable, seed: 2);
        Challenge(host, guest);
        // Both values for leaving, 1 and 6 seconds, lie within these 7, so the guest hears of the
        // friend's arrival and departure together.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(7);
        guest.ClickButton("JOIN");
        guest.Live(leaves);
        host.Ask(static () =>
        {
            GameManager.I.SendGameQuit();
            return true;
        });
        guest.Live(10);
        // The guest must be waiting again, not stuck at a table with somebody who has gone.
        Assert.True(guest.Ask(static () => ScreenState.I.IsMatching));
        using var other = await Player.EnterAsync(server, "other");
        // This player speaks to the server without a client of his own and joins by the number of
        // the room in which the guest still waits.
        await other.JoinAsync(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = guest.Look(static game => game.roomId) });
        guest.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // The count would be higher if tokens laid out for the friend's game were left lying
        // beneath the new ones.
        Assert.Equal((false, 30), guest.Ask(static () => (ScreenState.I.IsMatching, Stage.Current.Root.FindAll<TokenHandler>().Count(static token => token.IsActive))));
        Assert.Empty(host.Problems.Concat(guest.Problems));
    }

    /// <summary>
    /// Leaves the guest with a button to accept, but doesn't press it, so that the caller can
    /// impair the line first. Both go to the home screen beforehand, and the host invites by the
    /// guest's own game code.
    /// </summary>
    private static void Challenge(TablePlayer host, TablePlayer guest)
    {
        foreach (var player in (TablePlayer[])[host, guest])
            player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        host.Live(3);
        var code = guest.Ask(static () => UserManager.I.userData!.gameCode!);
        host.Ask(() =>
        {
            PrivateGame.StartPrivateGame(challengedGameCode: code);
            return true;
        });
        guest.WaitFor(() => guest.TryFind<Button>(static button => button is { Text: "JOIN", InvitesClick: true }), "to be asked");
    }

    /// <summary>
    /// Counts from now on the world's clock, and a second call sets the end anew instead of adding
    /// to it.
    /// </summary>
    private static void Stall(Cable cable, double seconds) => cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(seconds);
}
