/*
 * Plays knockout tournaments of four through a TablePlayer, either with the server's bots or with
 * three further players whom the test leads by messages. Each test starts its own server with
 * StartAsync. With bots, Join sets up boards that decide who wins, and plays the first match to
 * its end. Among people, JoinAmongPeopleAsync fills the seats in a fixed order, and GiveUpAsync
 * ends matches at a chosen moment. A Cable makes the line slow, one-sided or dead, so that news
 * arrives late, and ServerView tells what the server knows meanwhile. PlayFinal and PlayTurn prove
 * that the board can really be played.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Modes.Tournaments;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Lobby;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Tests;
using Ruzizezare.Worlds;
using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Play.Modes;

/// <summary>A tournament as a player sees it who is alone with the server's bots.</summary>
public class TournamentTests
{
    /// <summary>
    /// The player and the others must join with the same stake to meet in one tournament. The texts
    /// about a loss of 1000 gold and the second prize further down go with this number.
    /// </summary>
    private const long Stake = 1000;

    /// <summary>And in every stage he misses something, and is shown again how things stand.</summary>
    [Fact]
    public async Task WhoeverWinsTwiceTakesTheCupAndFindsHimselfBeforeTheNextTournaments()
    {
        await using var server = await StartAsync();
        using var player = new TablePlayer(server, seed: 1);
        // LoseTouch is handed over to disturb the player while the seats fill and again when the
        // first game runs. Join returns when that game is over.
        Join(player, wins: true, LoseTouch);
        // Taken after the first win and before the final, so that the prize is the difference
        // which the purse has to count up later.
        var (watch, before) = (new PurseWatch(player), player.Purse);
        // Between the matches the game data may hold no card for the player at all. If it does,
        // the card must already place him in the final.
        player.WaitFor(static () => GameManager.I.series is Tournament { selfWon: true } && GameManager.I.gameData!.GetSelfPlayer() is null or { tournamentStatus: TournamentStatus.Final }, "in the bracket");
        LoseTouch(player);
        // The final's board is set up before it can be played. Checkers that move while the game
        // isn't active show that this is seen again after the disturbance.
        player.WaitFor(static () => GameManager.I is { gameState: not GameState.Active, gameBoard.isTokenMoving: true }, "to see the checkers come in again");
        player.WaitFor(static () => GameManager.I.series is Tournament { tournamentState: TournamentState.Finals } && GameManager.I.gameState == GameState.Active, "for the final");
        LoseTouch(player);
        while (!player.Ask(static () => GameManager.I.series is Tournament { IsOver: true }))
            player.PlayOn();
        // In the lobby a new level may bring something.
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        player.ClickButton("BACK_TO_LOBBY");
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.TournamentModal), "to see the next tournaments");
        player.WaitFor(() => watch.Reads(player.Purse), "for the prize to fly in");
        watch.AssertCountedUp(before, player.Purse);
        // One tournament played, one won, one final reached, and 2500 gold earned, which is the
        // first prize. The pattern with var gives the statistics a name so that four fields can be
        // read in one expression.
        Assert.Equal((1, 1, 1, 2500), player.Ask(static () => UserManager.I.userData!.tournStats is var stats ? (stats.tournamentsPlayed, stats.tournamentsWon, (int)stats.finalsReached, (int)stats.totalEarnings) : default));
        Assert.Empty(player.Problems);
    }

    [Fact]
    public async Task WhoeverWaitsForTheServersAnswerReadsWhatHeWaitsFor()
    {
        await using var server = await StartAsync();
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        // For five seconds the client hears nothing, so the bracket has to appear from what it
        // knows by itself. The time is the simulated world's, not the computer's.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(5);
        player.Do(static () => GameManager.I.Init(MakeGame()));
        player.WaitFor(() => player.TryFind<TournamentMatchingScreen>(static _ => true), "to see the bracket");
        Assert.True(player.Reads("2500") && player.Reads("1000"));
        // There is no match to look on at before the server has answered, so no such button may be
        // there, not even a hidden one.
        Assert.False(player.TryFind<Button>(static button => button.Name == "Watch"));
    }

    /// <summary>Never at his own game, which is over.</summary>
    [Fact]
    public async Task WhoeverIsOutLooksOnAtTheOthersToTheEnd()
    {
        await using var server = await StartAsync();
        using var player = new TablePlayer(server, seed: 1);
        Join(player, wins: false);
        // Set before the waiting begins, so that it covers the whole time in which buttons to look
        // on come and go. It looks for his own name on those that are active, and fails the test
        // wherever it turns up.
        player.Watch(static () => Assert.DoesNotContain(Stage.Current.Root.FindAll<Button>(), static button => button is { Name: "Watch", IsActive: true } && button.Text.Contains(UserManager.I.userData!.name!, StringComparison.Ordinal)));
        player.WaitFor(static () => GameManager.I.series is Tournament { tournamentState: TournamentState.Finals }, "for the final of the others");
        // The button may be there before it can be used, so the click waits for one that takes it.
        player.Click<Button>(static button => button is { Name: "Watch", InvitesClick: true }, "to look on");
        player.WaitFor(static () => GameManager.I is { gameConfiguration.isSpectator: true, gameState: GameState.Active }, "to see their game");
        player.WaitFor(static () => GameManager.I.series is Tournament { IsOver: true }, "for the end");
        // In the lobby a new level may bring something.
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        player.ClickButton("BACK_TO_LOBBY");
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.TournamentModal), "to see the next tournaments");
        Assert.Empty(player.Problems);
    }

    [Fact]
    public async Task WhoeverIsOutReadsHowFarTheOthersStillHaveToGo()
    {
        await using var server = await StartAsync();
        using var player = new TablePlayer(server, seed: 1);
        player.Ask(static () =>
        {
            GameManager.I.Init(MakeGame());
            return true;
        });
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the first game");
        Assert.True(player.Ask(static () => GameManager.I.GameQuit()));
        // GameQuit by itself only puts the question while he is in his own match. The loss comes
        // with this click.
        player.ClickButton("QUIT");
        // He is out and does not look on, yet the bracket tells in pips how far the players of the
        // other match still have to go.
        player.WaitFor(() => player.TryFind<Label>(static label => label.ShownText.EndsWith(" pips", StringComparison.Ordinal)), "to read of the other game");
        Assert.Empty(player.Problems);
    }

    /// <summary>The result doesn't show yet.</summary>
    [Fact]
    public async Task WhoeverLeavesAsSoonAsHeIsOutHasLeft()
    {
        await using var server = await StartAsync();
        using var player = new TablePlayer(server, seed: 1);
        Join(player, wins: false);
        // Join returns as soon as the game is no longer active, and no time is given to the
        // result. Waiting here would turn this into another case.
        Assert.True(player.Ask(static () => GameManager.I.GameQuit()));
        player.ClickButton("QUIT");
        // Time for late news of the tournament, which must not bring him back from the lobby.
        player.Live(3);
        Assert.Equal(SceneNames.Home, player.Ask(static () => Stage.Current.Scenes.ActiveName));
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        Assert.Empty(player.Problems);
    }

    /// <summary>Also when the final has begun without him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverLosesTheFinalTakesTheSecondPrize(bool comesLate)
    {
        await using var server = await StartAsync();
        var cable = new Cable(server);
        var view = new ServerView(server);
        using var player = new TablePlayer(cable, seed: 1);
        Join(player, wins: true, winsFinal: false);
        if (comesLate)
        {
            // The line is first kept from coming back and then cut. The other way round the client
            // could connect again between the two.
            cable.IsBroken = true;
            cable.Cut();
            // While he is away the client can't tell when the final begins, so the server is
            // asked. A turn at the player's table means that it is running.
            player.WaitFor(() => view.GetTurn(player.Device) != null, "for the final to begin");
            cable.IsBroken = false;
        }
        player.WaitFor(static () => GameManager.I.series is Tournament { tournamentState: TournamentState.Finals } && GameManager.I.gameState == GameState.Active, "for the final");
        while (!player.Ask(static () => GameManager.I.series is Tournament { IsOver: true }))
            player.PlayOn();
        Assert.Equal(view.GetPurse(player.Device), player.Purse);
        // The final counts as reached but not as won, and the earnings are the second prize of
        // 1000 gold.
        Assert.Equal((1, 0, 1, 1000), player.Ask(static () => UserManager.I.userData!.tournStats is var stats ? (stats.tournamentsPlayed, stats.tournamentsWon, (int)stats.finalsReached, (int)stats.totalEarnings) : default));
        Assert.Empty(player.Problems);
    }

    /// <summary>Among people: one gives up his first game, and the winner looks on at the other one until his final begins.</summary>
    [Fact]
    public async Task AFinalistLooksOnUntilHisFinalBegins()
    {
        // Without bots the seats wait for people: the player and the three whom
        // JoinAmongPeopleAsync brings.
        await using var server = await StartAsync(hasBots: false);
        using var player = new TablePlayer(server, seed: 1);
        var others = await JoinAmongPeopleAsync(server, player);
        // The first of the others sits opposite the player, so this makes the player a finalist
        // while the other match still runs.
        await GiveUpAsync(others[0]);
        player.Click<Button>(static button => button is { Name: "Watch", InvitesClick: true }, "to look on");
        player.WaitFor(static () => GameManager.I is { gameConfiguration.isSpectator: true, gameState: GameState.Active }, "to see the other game");
        // Whoever looks on has no button to chat. It must be back in his own final, which is
        // checked below.
        Assert.False(player.Ask(CanTalk));
        // Ends the other match. The last of the three wins it, and must then be the opponent in
        // the final.
        await GiveUpAsync(others[1]);
        player.WaitFor(static () => GameManager.I is { gameConfiguration.isSpectator: false, gameState: GameState.Active, series: Tournament { tournamentState: TournamentState.Finals } }, "for the final");
        Assert.True(player.Ask(CanTalk));
        Assert.Equal(others[2].User.gameCode, player.Look(static game => game.GetOpponentPlayer()!.gameCode));
        await GiveUpAsync(others[2]);
        player.WaitFor(static () => GameManager.I.series is Tournament { IsOver: true }, "for the end");
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        player.ClickButton("BACK_TO_LOBBY");
        Assert.Empty(player.Problems);
        // Disposed last, because a player whose line closes earlier would change what the server
        // tells the rest.
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>The answer comes when that game is over, or his own has begun.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public async Task AFinalistWhoLooksOnNoMoreAsTheOtherGameEndsPlaysHisFinal(double after)
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        using var player = new TablePlayer(server, seed: 1);
        var others = await JoinAmongPeopleAsync(server, player);
        await GiveUpAsync(others[0]);
        player.Click<Button>(static button => button is { Name: "Watch", InvitesClick: true }, "to look on");
        player.WaitFor(static () => GameManager.I is { gameConfiguration.isSpectator: true, gameState: GameState.Active }, "to see the other game");
        // Lets the other game run on the screen for a while before it ends, so that he leaves it
        // as someone who has been looking on.
        player.Live(3);
        await GiveUpAsync(others[1]);
        player.Live(after);
        // Here no question follows, as he leaves a game that is not his own. In his own match a
        // click on QUIT would be needed.
        Assert.True(player.Ask(static () => GameManager.I.GameQuit()));
        PlayFinal(player);
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>The other finalist waits for him already, or is not known yet.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverGivesUpInTheMomentInWhichHeWinsPlaysTheFinal(bool isAwaited)
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        var others = await JoinAmongPeopleAsync(server, player);
        // If the other match is decided first, its winner already waits when the player wins.
        // Otherwise that match goes on until after his own.
        if (isAwaited)
            await GiveUpAsync(others[1]);
        player.Live(2);
        // Set before the opponent gives up, so that the player does not hear of his win. GameQuit
        // then still puts the question as in a running game, and he confirms it although he has
        // won.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(2);
        await GiveUpAsync(others[0]);
        Assert.True(player.Ask(static () => GameManager.I.GameQuit()));
        player.ClickButton("QUIT");
        if (!isAwaited)
        {
            // Longer than the two seconds of deafness, so the client learns of the win well before
            // the other match ends and the final can begin.
            player.Live(5);
            await GiveUpAsync(others[1]);
        }
        PlayFinal(player);
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>He is out, and looks on. His stake was gone before, and after the friend's game he has left the tournament behind.</summary>
    [Fact]
    public async Task WhoeverGoesFromATournamentToAFriendLosesNothingAndComesHomeFromThere()
    {
        await using var server = await StartAsync(hasBots: false);
        using var player = new TablePlayer(server, seed: 1);
        using var friend = await Player.EnterAsync(server, "friend");
        // The friend opens the private room before the tournament starts. Its ID is needed later
        // for the challenge that leads the player there.
        var room = (await friend.JoinAsync(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic })).roomId!;
        var others = await JoinAmongPeopleAsync(server, player);
        Assert.True(player.Ask(static () => GameManager.I.GameQuit()));
        player.ClickButton("QUIT");
        player.Click<Button>(static button => button is { Name: "Watch", InvitesClick: true }, "to look on");
        player.WaitFor(static () => GameManager.I is { gameConfiguration.isSpectator: true, gameState: GameState.Active }, "to see the other game");
        player.Ask(() =>
        {
            GameManager.I.OnAcceptPrivateChallenge(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = room, isRemoteGame = true });
            return true;
        });
        // Even whoever only looks on is asked before a challenge takes him elsewhere. The friend's
        // game begins only after he has agreed.
        player.WaitToRead("Do you really want to leave?");
        player.ClickButton("QUIT");
        player.WaitFor(static () => GameManager.I is { gameConfiguration.gameMode: GameMode.Private, gameState: GameState.Active }, "for the friend's game");
        await GiveUpAsync(friend);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "to win");
        player.Ask(static () =>
        {
            GameManager.I.MoveToLobby();
            return true;
        });
        player.Live(5);
        // Coming from a tournament, the lobby would open the window of the next ones. That it
        // stays shut after five seconds shows that the friend's game has replaced the tournament.
        Assert.False(player.Ask(static () => ModalManager.I.IsModalOpenByName(ModalNames.TournamentModal)));
        Assert.Empty(player.Problems);
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>On the server it has begun already. He looks on at the others, or plays with a friend.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverGivesUpDuringTheCountdownToHisGameIsNotBroughtToIt(bool hasFriend)
    {
        await using var server = await StartAsync(hasBots: false, haste: 4, dice: [1, 6]);
        using var player = new TablePlayer(server, seed: 1);
        using var friend = await Player.EnterAsync(server, "friend");
        var room = (await friend.JoinAsync(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic })).roomId!;
        // The empty action does nothing itself. That it isn't null keeps JoinAmongPeopleAsync from
        // waiting for the active game, and so the test goes on during the countdown.
        var others = await JoinAmongPeopleAsync(server, player, static () => { });
        player.Live(2);
        // Both ways lead to a question, and the one click on QUIT below answers either.
        player.Do(() =>
        {
            if (hasFriend)
                GameManager.I.OnAcceptPrivateChallenge(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = room, isRemoteGame = true });
            else
                GameManager.I.GameQuit();
        });
        player.ClickButton("QUIT");
        player.Live(5);
        // With the friend it is enough that a turn can be played there, as his own match would
        // have covered that board. Without him the bracket must offer the other match, which it
        // would not if he had been brought to his own.
        if (hasFriend)
            PlayTurn(player);
        else
            Assert.True(player.TryFind<Button>(static button => button is { Name: "Watch", InvitesClick: true }));
        Assert.Empty(player.Problems);
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>He was asked while the seats filled, when it cost nothing.</summary>
    [Fact]
    public async Task WhoseGameBeginsBehindTheQuestionWhetherHeLeavesReadsWhatItCostsBeforeHeDoes()
    {
        await using var server = await StartAsync(hasBots: false, haste: 100, dice: [6, 1]);
        using var player = new TablePlayer(server, seed: 1);
        // The question is opened after the player has sat down and before the others come, so it
        // was put while leaving was still free. It stays open while the seats fill.
        var others = await JoinAmongPeopleAsync(server, player, () => player.Do(static () => GameManager.I.GameQuit()));
        // The client shows the old question, so the server is asked whether the game runs.
        player.WaitFor(() => new ServerView(server).GetTurn(player.Device) != null, "for the game to begin");
        // This click answers the old question. It must not end the game, but lead to a new
        // question that names the stake.
        player.ClickButton("QUIT");
        player.WaitToRead("If you leave now, you lose your stake.");
        player.ClickButton("NO");
        // After NO he must still be in his game and able to move.
        PlayTurn(player);
        Assert.Empty(player.Problems);
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>He has won his first game, and nobody else can take his place.</summary>
    [Fact]
    public async Task AFinalistWhoseLineIsAwayWhenTheFinalBeginsPlaysItWhenHeIsBack()
    {
        await using var server = await StartAsync(hasBots: false);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        var others = await JoinAmongPeopleAsync(server, player);
        await GiveUpAsync(others[0]);
        // He shall know that he has won before the line goes, so that just the beginning of the
        // final is missed.
        player.Live(3);
        cable.IsBroken = true;
        cable.Cut();
        await GiveUpAsync(others[1]);
        // Long enough for the final to begin without him. It must still be running when the line
        // is back.
        player.Live(40);
        cable.IsBroken = false;
        player.WaitFor(static () => GameManager.I is { gameState: GameState.Active, series: Tournament { tournamentState: TournamentState.Finals } }, "for the final");
        Assert.Empty(player.Problems);
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>Nothing reaches him while his own first game ends, or while he waits for the end of the other one. By the time he sees the board it is his turn.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AFinalistWhoHearsLateOfTheFinalHasHisTurnAndTheTimeThatIsLeftOfIt(bool waits)
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        var others = await JoinAmongPeopleAsync(server, player);
        // In the first case he has long known of his win when the silence begins, and waits in the
        // bracket. In the second the silence begins before his own match ends, so he hears of both
        // ends at once.
        if (waits)
        {
            await GiveUpAsync(others[0]);
            player.Live(10);
        }
        // The twelve seconds have to start before the last match ends. They then cover the
        // beginning of the final and part of the player's first turn.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(12);
        if (!waits)
            await GiveUpAsync(others[0]);
        await GiveUpAsync(others[1]);
        player.WaitFor(() => GameManager.I is { gameState: GameState.Active, series: Tournament { tournamentState: TournamentState.Finals } }
            && !player.TryFind<TournamentMatchingScreen>(static _ => true), "for the final");
        player.Live(2);
        // The opponent's line is not disturbed, so his answer gives the time as the server counts
        // it.
        var time = (await others[2].CheckAsync()).timeLeft;
        Assert.InRange(time, 21, 30);
        // The clock on the board must follow the server to within half a second. Had it started
        // afresh when the news came, it would show seconds that the player no longer has.
        Assert.Equal(time, player.See((GameBoard board) => board.GetPlayerHandler(player.Seat).normalTurnTimer.timeCheck), .5f);
        // Plays until the turn passes to the opponent, which shows that dice and checkers can be
        // used after the late start.
        while (player.Look(static game => game.activeIndex == game.selfIndex))
            player.PlayOn();
        Assert.Empty(player.Problems);
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>His opponent has given up before him, and he hears of it on another line.</summary>
    [Fact]
    public async Task WhoeverGivesUpOnASilentLineAfterHeHasWonPlaysTheFinal()
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        var others = await JoinAmongPeopleAsync(server, player);
        // Whatever travels on this line from now on will not arrive within the test. The client
        // therefore neither hears that the opponent has given up, nor gets its own message
        // through.
        cable.Route.Slowness = TimeSpan.FromHours(10);
        await GiveUpAsync(others[0]);
        Assert.True(player.Ask(static () => GameManager.I.GameQuit()));
        player.ClickButton("QUIT");
        // The slowness is taken back first, and then the line is cut, so that the client opens a
        // new one that works at once. There it learns that it had won before it gave up.
        cable.Route.Slowness = default;
        cable.Cut();
        player.Live(3);
        // Checked before the final: giving up too late must not have cost anything on one side
        // only.
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        await GiveUpAsync(others[1]);
        PlayFinal(player);
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>Else he would begin behind it, and lose his button for the dice when it ends.</summary>
    [Fact]
    public async Task TheFirstGameWaitsForTheEndOfTheCountdownHoweverSoonTheServerBeginsIt()
    {
        await using var server = await StartAsync(haste: 100);
        using var player = new TablePlayer(server, seed: 1);
        player.Ask(static () =>
        {
            GameManager.I.Init(MakeGame());
            return true;
        });
        // The toss counts as well, because the screen has to be free from the first moment in
        // which something happens on the board.
        player.WaitFor(static () => GameManager.I.gameState is GameState.Toss or GameState.Active, "for the first game");
        Assert.False(player.TryFind<TournamentMatchingScreen>(static _ => true));
    }

    /// <summary>The chairs fill and the first games begin, and he has heard of nothing. His line comes back, or is given up. By then his opponent may have
    /// given up the game.</summary>
    [Theory]
    [InlineData(12, false)]
    [InlineData(30, false)]
    [InlineData(12, true)]
    [InlineData(30, true)]
    public async Task WhoeverCallsATournamentOffBeforeHeHearsThatItHasBegunHasHisStakeAgain(int silence, bool hasWon)
    {
        await using var server = await StartAsync(hasBots: false);
        var (cable, view) = (new Cable(server), new ServerView(server));
        using var player = new TablePlayer(cable, seed: 1);
        var purse = player.Purse;
        // The silence begins when the player sits and the others do not. As an action is passed,
        // nobody waits for the active game, which the client couldn't hear of anyway.
        var others = await JoinAmongPeopleAsync(server, player, () => cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(silence));
        Assert.True(player.Ask(static () => GameManager.I.GameQuit()));
        player.ClickButton("QUIT");
        // The client still believes that the seats are filling. On the server the game must have
        // begun, or calling off would be nothing special.
        player.WaitFor(() => view.GetTurn(player.Device) != null, "for the game to begin");
        if (hasWon)
            await GiveUpAsync(others[0]);
        player.WaitFor(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to come home");
        // Waits as long as the silence again, so that late messages can still arrive and would
        // show if they took the stake once more.
        player.Live(silence);
        Assert.Equal((purse, purse), (player.Purse, view.GetPurse(player.Device)));
        Assert.Empty(player.Problems);
        // A bot plays on, and the other one has not won by it.
        var picture = await others[0].CheckAsync();
        // If the opponent had given up, he is out and sees the bracket, else his game is still
        // active. In both cases a bot is among the players: it has taken the seat of the one who
        // called off.
        Assert.Equal((hasWon ? GameState.Matching : GameState.Active, true), (picture.gameState, picture.players!.Any(static card => card.isBot)));
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>The program takes its leave of whoever it has just shown a result. For the winner the final is still to come, and the loser is free.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverClosesTheProgramOverHisFirstResultPlaysTheFinalOrIsInTheLobbyWhenHeIsBack(bool wins)
    {
        await using var server = await StartAsync();
        // Both players below use this folder, so the second one is the same person after a new
        // start of the program.
        var folder = Directory.CreateTempSubdirectory();
        using (var player = new TablePlayer(server, seed: 1, dataFolder: folder.FullName))
        {
            Join(player, wins);
            // Closing before the result shows would be another case, so the test waits for its
            // screen and leaves the block at once.
            player.WaitFor(() => player.TryFind<GameEndScreen>(static _ => true), "to see how it has ended");
        }
        using (var player = new TablePlayer(server, seed: 2, dataFolder: folder.FullName))
        {
            player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
            if (wins)
                PlayFinal(player);
            // Time for the server to call him back. The loser must stay in the lobby through it,
            // and the winner at the table.
            player.Live(3);
            Assert.Equal(wins ? SceneNames.Game : SceneNames.Home, player.Ask(static () => Stage.Current.Scenes.ActiveName));
        }
        folder.Delete(recursive: true);
    }

    /// <summary>He is out, and may still want to know who wins.</summary>
    [Fact]
    public async Task WhoeverPutsTheWindowAwayOverHisDefeatSeesHowTheTournamentEnds()
    {
        await using var server = await StartAsync();
        using var player = new TablePlayer(server, seed: 1);
        Join(player, wins: false);
        player.WaitFor(() => player.TryFind<GameEndScreen>(static _ => true), "to see that he has lost");
        player.Live(3);
        // The pause and the return come in one step, with twenty seconds told to the program. It
        // must then ask for the tournament again, and not stay with the result of a match that is
        // over.
        player.Do(static () =>
        {
            Stage.Current.Pause();
            Stage.Current.Resume(secondsAway: 20);
        });
        player.WaitFor(static () => GameManager.I.series is Tournament { IsOver: true }, "to see who has won");
        Assert.Empty(player.Problems);
    }

    /// <summary>The program goes on behind the minimised window, and calls him when his opponent waits.</summary>
    [Fact]
    public async Task WhoeverPutsTheWindowAwayUntilTheFinalBeginsIsCalledToIt()
    {
        await using var server = await StartAsync();
        using var player = new TablePlayer(server, seed: 1);
        // The value is thrown away, as the access is what matters: the notifications have to be
        // there before the tournament starts.
        player.Do(static () => _ = NotificationManager.I);
        Join(player, wins: true);
        player.Do(static () => Stage.Current.Machine.LeaveAwake(true));
        player.WaitFor(static () =>
        {
            // Checked each time the wait looks for the notice. If the program came to rest before
            // the final, nobody could be called.
            Assert.True(Stage.Current.Machine.StaysAwake);
            return Stage.Current.Machine.Notices.Any(static notice => notice.Title == "Your opponent is waiting");
        }, "to be called");
        Assert.Equal(TournamentState.Finals, player.Ask(static () => ((Tournament)GameManager.I.series!).tournamentState));
        // Once he has left the tournament there is nothing to be called to, and the program may
        // rest behind the window.
        player.Do(static () => GameManager.I.MoveToLobby());
        Assert.False(player.Ask(static () => Stage.Current.Machine.StaysAwake));
    }

    /// <summary>Nobody plays for him, and he loses it. When he is back, the table may still be there.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    public async Task WhoeverIsAwayFromHisFinalReadsHowItHasEndedAndHisOpponentWhyNothingHappens(int minutes)
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        var folder = Directory.CreateTempSubdirectory();
        List<Player> others;
        using (var player = new TablePlayer(server, seed: 1, dataFolder: folder.FullName))
        {
            others = await JoinAmongPeopleAsync(server, player);
            await GiveUpAsync(others[0]);
            // Gives him time to learn that he has won. Then the program is closed, and the second
            // match ends without him.
            player.Live(10);
        }
        await GiveUpAsync(others[1]);
        // The opponent in the final must be told that nobody sits opposite him, or he would not
        // know why no move comes.
        Assert.Equal(PlayerState.Left, (await others[2].ExpectAsync<PlayerInfoMessage>(static news => news.Payload!.playerState == PlayerState.Left)).Payload!.playerState);
        // This time passes in the simulated world. It lets the absent player's time run out, after
        // three minutes or after ten.
        others[2].Wait(TimeSpan.FromMinutes(minutes));
        using (var player = new TablePlayer(server, seed: 2, dataFolder: folder.FullName))
        {
            player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
            player.WaitToRead("Your time ran out, so your opponent has won.");
        }
        others.ForEach(static other => other.Dispose());
        folder.Delete(recursive: true);
    }

    /// <summary>The others play on, and the bracket shows only that he is out.</summary>
    [Fact]
    public async Task WhoeverWasAwayFromHisFirstMatchReadsWhyHeIsOut()
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        var folder = Directory.CreateTempSubdirectory();
        List<Player> others;
        // The program is closed as soon as the first match is active, so he makes no move in it.
        using (var player = new TablePlayer(server, seed: 1, dataFolder: folder.FullName))
            others = await JoinAmongPeopleAsync(server, player);
        others[0].Wait(TimeSpan.FromMinutes(3));
        using (var player = new TablePlayer(server, seed: 2, dataFolder: folder.FullName))
        {
            player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
            player.WaitFor(() => player.TryFind<TournamentMatchingScreen>(static _ => true), "to see the bracket");
            // The bracket comes first and gives no reason. That is read only after he has left it
            // for the lobby.
            player.Ask(static () =>
            {
                GameManager.I.MoveToLobby();
                return true;
            });
            player.WaitToRead("Your time ran out, so your opponent has won. You lost 1000 gold.");
        }
        others.ForEach(static other => other.Dispose());
        folder.Delete(recursive: true);
    }

    /// <summary>The server sleeps on the same computer. Both wake up in one moment, and the client asks how the game stands before it hears that it has ended.</summary>
    [Fact]
    public async Task WhoeverLetsHisComputerSleepDuringHisFirstMatchReadsWhyHeIsOut()
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        using var player = new TablePlayer(server, seed: 1);
        var others = await JoinAmongPeopleAsync(server, player);
        // The server's world jumps ahead by twenty minutes, and the client is told the same 1200
        // seconds below. If the two differed, it would not be one computer that slept.
        World.Of(server).Sleep(TimeSpan.FromMinutes(20));
        player.Do(static () =>
        {
            Stage.Current.Pause();
            Stage.Current.Resume(TimeSpan.FromMinutes(20).TotalSeconds);
        });
        player.WaitToRead("Your time ran out, so your opponent has won. You lost 1000 gold.");
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>The program comes to rest with the result. When he is back, the bracket covers it as soon as the server has answered.</summary>
    [Fact]
    public async Task WhoeverLosesHisFirstMatchWhileTheWindowIsAwayReadsWhyHeIsOut()
    {
        await using var server = await StartAsync();
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.Do(static () => GameManager.I.Init(MakeGame()));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the first game");
        // Nobody moves for him after this. The program stays awake while the game runs, and the
        // end of that state is taken as the sign that he has lost.
        player.Do(static () => Stage.Current.Machine.LeaveAwake(true));
        player.WaitFor(static () => !Stage.Current.Machine.StaysAwake, "for his time to run out");
        // Each answer now takes a second, so the result is on the screen for a moment before the
        // bracket covers it.
        cable.Route.Slowness = TimeSpan.FromSeconds(1);
        player.Do(static () =>
        {
            Stage.Current.Pause();
            Stage.Current.Resume(secondsAway: 20);
        });
        player.WaitFor(() => player.TryFind<TournamentMatchingScreen>(static _ => true), "to see the bracket");
        // Gives the bracket time to stand. Leaving it must still bring the reason, as the short
        // moment before does not count as having read it.
        player.Live(5);
        player.Do(static () => GameManager.I.MoveToLobby());
        player.WaitToRead("Your time ran out, so your opponent has won. You lost 1000 gold.");
        player.ClickButton("OKAY");
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.TournamentModal), "to see the next tournaments");
    }

    /// <summary>The result goes as soon as he is back, and the server takes its time.</summary>
    [Theory]
    [InlineData(.3, true)]
    [InlineData(2, false)]
    public async Task WhoeverPutsTheWindowAwayOverHisDefeatReadsOfItInTheLobbyUnlessHeHasSeenIt(double seconds, bool isTold)
    {
        await using var server = await StartAsync();
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        Join(player, wins: false);
        player.WaitFor(() => player.TryFind<GameEndScreen>(static _ => true), "to see that he has lost");
        // How long the result has been on the screen decides what follows: .3 seconds are too
        // short to have read it, so the lobby tells him, and after 2 seconds it keeps silent.
        player.Live(seconds);
        // Slowed down only now, so that Join and the wait for the result run at full speed. The
        // bracket can't appear before the server's late answer.
        cable.Route.Slowness = TimeSpan.FromSeconds(1.5);
        player.Do(static () =>
        {
            Stage.Current.Pause();
            Stage.Current.Resume(secondsAway: 20);
        });
        player.WaitFor(() => player.TryFind<TournamentMatchingScreen>(static _ => true), "to see the bracket");
        player.Do(static () => GameManager.I.MoveToLobby());
        player.Live(5);
        // Looks for the text after five seconds in the lobby, enough for it to appear in the one
        // case and to show that it stays away in the other.
        Assert.Equal(isTold, player.Reads("Your opponent bore off every checker. You lost 1000 gold."));
    }

    /// <summary>The next tournaments open by themselves in the lobby. With one of those it would be forgotten.</summary>
    [Fact]
    public async Task WhoeverComesBackWhenHisTournamentIsGoneReadsHowItHasEndedBeforeHeChoosesTheNextOne()
    {
        await using var server = await StartAsync();
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        Join(player, wins: true, winsFinal: false);
        cable.IsBroken = true;
        cable.Cut();
        // So long that the final is lost without him and nothing of the tournament is left to come
        // back to.
        player.Live(400);
        cable.IsBroken = false;
        player.WaitToRead("The game is over.");
        player.ClickButton("OKAY");
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.TournamentModal), "to see the next tournaments");
        // The window of the next tournaments has opened by now, and the reason must still come,
        // before a new game could replace it.
        player.WaitToRead("Your time ran out, so your opponent has won.");
    }

    /// <summary>As after a long sleep. The program is heard again before it asks how the game stands.</summary>
    [Fact]
    public async Task WhoeverSignsInAnewBeforeHeHasHeardOfHisDefeatReadsOnceWhyHeIsOut()
    {
        const string Words = "Your opponent bore off every checker. You lost 1000 gold.";
        await using var server = await StartAsync(dice: [1, 6]);
        var (cable, view) = (new Cable(server), new ServerView(server));
        using var player = new TablePlayer(cable, seed: 1);
        // Join isn't used, as it plays until the client sees the end. Here the client must stay
        // with a game that it believes to be running.
        player.Do(static () => GameManager.I.Init(MakeGame(wins: false, winsFinal: false)));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the first game");
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(30);
        // No turn at his table any more means that the server has ended the match, while the
        // client still hears nothing.
        player.WaitFor(() => view.GetTurn(player.Device) == null, "for its end");
        // Hearing comes back just before the program signs in anew, so the end of the game and the
        // new start fall together.
        cable.Route.DeafUntil = default;
        player.Do(static () =>
        {
            GamePrefs.SetBool(Prefs.SkippedGamePlayFTUE, true);
            ApplicationManager.I.RestartApplication();
        });
        player.WaitFor(() => player.TryFind<TournamentMatchingScreen>(static _ => true), "to see the bracket");
        player.Do(static () => GameManager.I.MoveToLobby());
        player.WaitToRead(Words);
        player.ClickButton("OKAY");
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.TournamentModal), "to see the next tournaments");
        player.Live(10);
        // Ten seconds later the same words must not have come a second time, from the old news and
        // from the new sign-in.
        Assert.False(player.Reads(Words));
    }

    /// <summary>The server is heard, and does not hear that he has seen the result.</summary>
    [Fact]
    public async Task WhoeverHasSeenHisDefeatOnASilentLineDoesNotReadItAgain()
    {
        await using var server = await StartAsync(dice: [1, 6]);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.Do(static () => GameManager.I.Init(MakeGame(wins: false, winsFinal: false)));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the first game");
        // The opposite of deafness: the result reaches him, but what he sends is lost for thirty
        // seconds, also the word that he has seen it.
        cable.Route.MuteUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(30);
        player.WaitFor(() => player.TryFind<GameEndScreen>(static _ => true), "to see that he has lost");
        // Outlasts the silence by half a minute, so that what was lost can be sent again before he
        // goes to the lobby.
        player.Live(60);
        player.Do(static () => GameManager.I.MoveToLobby());
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.TournamentModal), "to see the next tournaments");
        // Closes the window of the next tournaments, so that a message waiting behind it would get
        // its turn and be noticed.
        player.Press(Key.Escape);
        player.Live(10);
        Assert.False(player.Reads("Your opponent bore off every checker. You lost 1000 gold."));
    }

    /// <summary>He has started the program anew, and has not waited until it knew of his game.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverStillSitsAtAnotherTablePlaysOnThereToTheEnd(bool isTournament)
    {
        await using var server = await StartAsync();
        var folder = Directory.CreateTempSubdirectory();
        using (var player = new TablePlayer(server, seed: 1, dataFolder: folder.FullName))
        {
            Begin(player, isTournament);
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        }
        using (var player = new TablePlayer(server, seed: 2, dataFolder: folder.FullName))
        {
            // Asks for the other kind of game than the one in which he still sits. The server must
            // lead him back to the first one, which the check on the series shows.
            Begin(player, !isTournament);
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to be back");
            Assert.Equal(isTournament, player.Ask(static () => GameManager.I.series is Tournament));
            player.WaitFor(static () => GameManager.I.gameState != GameState.Active, "for his time to run out");
            player.Live(5);
            // After the game has run out, what the client believes to own and to have played must
            // match the server's books. The comparison gives a list of differences.
            Assert.Empty(player.Ask(() => Belongings.Compare(UserManager.I.userData!, server)));
            Assert.Empty(player.Problems);
        }
        folder.Delete(recursive: true);

        // Starts either kind of game without waiting for it, so that the second call can come
        // before the client knows of the old table.
        static void Begin(TablePlayer player, bool isTournament)
        {
            if (isTournament)
                player.Do(static () => GameManager.I.Init(MakeGame()));
            else
                player.SitDown();
        }
    }

    /// <summary>Only the bracket is left of it when his line is back.</summary>
    [Fact]
    public async Task AMatchCountsAlsoForWhoeverWasAwayFromIt()
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        var others = await JoinAmongPeopleAsync(server, player);
        cable.IsBroken = true;
        cable.Cut();
        // Three minutes are enough for his time to run out and his match to end while he hears
        // nothing of it.
        player.Live(180);
        cable.IsBroken = false;
        player.WaitFor(static () => UserManager.I.userData is { tournStats.tournamentsPlayed: 1 }, "for the match to count");
        player.Live(5);
        Assert.Empty(player.Ask(() => Belongings.Compare(UserManager.I.userData!, server)));
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>In the second match, whose players must not be taken for those of the first.</summary>
    [Fact]
    public async Task WhoeverPlaysInATournamentReadsThatHisOpponentsLineIsGoneAndThenWhoIsOut()
    {
        await using var server = await StartAsync(hasBots: false, dice: [6, 1]);
        var others = new List<Player>();
        // Two of the others sit down before the player and one after him. So he is in the second
        // match, against the last one, and not in the first as in the other tests.
        for (var i = 0; i < 2; i++)
            others.Add(await SitDownAsync(server, i));
        using var player = new TablePlayer(server, seed: 1);
        player.Do(static () => GameManager.I.Init(MakeGame()));
        player.WaitFor(static () => GameManager.I.gameData?.tournamentId is { Length: > 0 }, "to sit down");
        others.Add(await SitDownAsync(server, 2));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the first game");
        player.Live(3);
        // Closes the opponent's line without giving up, so the game goes on and just the
        // connection is reported.
        others[2].Dispose();
        player.WaitToRead("Connection lost");
        // The same player comes back on a new line and asks for the state of the game. After that
        // the notice about him must disappear.
        await others[2].ConnectAsync();
        await others[2].CheckAsync();
        player.WaitFor(() => !player.Reads("Connection lost"), "for his opponent");
        await GiveUpAsync(others[2]);
        player.WaitToRead("Second match · over");
        // The two matches must be told apart: his own is over, and the one he was not in still
        // runs.
        Assert.True(player.Reads("First match · playing"));
        others.ForEach(static other => other.Dispose());
    }

    /// <summary>The board is there, and the player can make his move.</summary>
    private static void PlayFinal(TablePlayer player)
    {
        // An active game is not enough, as the bracket may still cover the board. Both have to be
        // right before a move is tried.
        player.WaitFor(() => GameManager.I is { gameState: GameState.Active, series: Tournament { tournamentState: TournamentState.Finals } }
            && !player.TryFind<TournamentMatchingScreen>(static _ => true), "for the final");
        PlayTurn(player);
        Assert.Empty(player.Problems);
    }

    /// <summary>
    /// The condition itself plays a step at each check, and ends the wait when the turn is the
    /// opponent's. It assumes that the player is to move. If the opponent were, it would end after
    /// one step and prove little.
    /// </summary>
    private static void PlayTurn(TablePlayer player) => player.WaitFor(() =>
    {
        player.PlayOn();
        return GameManager.I.gameData is { activeIndex: var active, selfIndex: var self } && active != self;
    }, "to play");

    /// <returns>The others. The first one is the player's opponent.</returns>
    private static async Task<List<Player>> JoinAmongPeopleAsync(GameServer server, TablePlayer player, Action? beforeOthers = null)
    {
        player.Ask(static () =>
        {
            GameManager.I.Init(MakeGame());
            return true;
        });
        // The player must have his seat before the others come, as the order of arrival decides
        // the pairs: others[0] faces him, and others[1] and others[2] play each other.
        player.WaitFor(static () => GameManager.I.gameData?.tournamentId is { Length: > 0 }, "to sit down");
        beforeOthers?.Invoke();
        var others = new List<Player>();
        for (var i = 0; i < 3; i++)
            others.Add(await SitDownAsync(server, i));
        // A caller who passes an action wants to do something before the game begins or on a
        // disturbed line, so the wait is left to him.
        if (beforeOthers == null)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the first game");
        return others;
    }

    /// <summary>
    /// The number makes the names differ, from other0 to other2, so that they are three people.
    /// Kind of game, room and stake are those of MakeGame, without which they would not meet the
    /// player.
    /// </summary>
    private static async Task<Player> SitDownAsync(GameServer server, int number)
    {
        var player = await Player.EnterAsync(server, $"other{number}");
        await player.JoinAsync(new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, matchType = MatchType.Tournament, roomCost = Stake });
        return player;
    }

    private static bool CanTalk() => Stage.Current.Root.FindAll<IconButton>().Any(static button => button is { IsActive: true, Name: "Chat" });

    private static Task GiveUpAsync(Player player) => player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() });

    /// <summary>
    /// The defaults give a tournament with bots at normal speed. Without dice the script is an
    /// empty array. Tests that depend on who moves first pass their own rolls.
    /// </summary>
    private static Task<GameServer> StartAsync(bool hasBots = true, double haste = 1, params int[] dice) =>
        World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true, HasBots = hasBots, Haste = haste, DiceScript = dice });

    /// <summary>
    /// Tells the game that the program returns after a second away, without cutting the line. The
    /// client then asks anew how things stand.
    /// </summary>
    private static void LoseTouch(TablePlayer player) => player.Ask(static () =>
    {
        GameManager.I.OnApplicationResume(1);
        return true;
    });

    /// <summary>
    /// Plays the first match with bots, on boards that settle who wins it and the final. It returns
    /// when the match is no longer active, and doesn't wait for the result to show, so tests that
    /// need it have to wait for it themselves.
    /// </summary>
    private static void Join(TablePlayer player, bool wins, Action<TablePlayer>? disturb = null, bool winsFinal = true)
    {
        player.Ask(() =>
        {
            GameManager.I.Init(MakeGame(wins, winsFinal));
            return true;
        });
        player.WaitFor(static () => GameManager.I.gameData?.GetOpponentPlayer() != null, "for an opponent");
        // The disturbance comes once in the seats and once in the running game. It may take the
        // game out of its active state, so that state is awaited again before playing on.
        disturb?.Invoke(player);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the first game");
        disturb?.Invoke(player);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to play on");
        while (player.Ask(static () => GameManager.I.gameState == GameState.Active))
            player.PlayOn();
    }

    private static GameConfiguration MakeGame() => new()
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        matchType = MatchType.Tournament,
        roomCost = Stake,
        isRemoteGame = true,
    };

    /// <summary>One has a single checker left to bear off, and the other one all of them far from home. A final that is looked on at takes longer.</summary>
    private static GameConfiguration MakeGame(bool wins, bool winsFinal)
    {
        // Fifteen checkers in each list, of which 1, 6 or 15 are still on the board. The fewer are
        // left, the sooner that side is done.
        List<int> near = Left(1), some = Left(6), far = Left(15);
        var game = MakeGame();
        game.customBoardSetup = true;
        // Seat 0 is the player's. If he is to win, his checker stands on place 1 and the bot's
        // fifteen on place 12; otherwise the two sides change places.
        game.initialTokenPoints = new() { [0] = Points(0, wins ? 1 : 12), [1] = Points(1, wins ? 12 : 1) };
        game.initialTokenStates = new() { [0] = wins ? near : far, [1] = wins ? far : near };
        // Three cases. To win the final he has one checker on place 1 against fifteen on place 12.
        // To lose it he has the fifteen, against six on place 6. If he is out after the first
        // match, both finalists have six on place 6, which leaves time to look on.
        game.finalTokenPoints = new() { [0] = Points(0, !wins ? 6 : winsFinal ? 1 : 12), [1] = Points(1, wins && winsFinal ? 12 : 6) };
        game.finalTokenStates = new() { [0] = !wins ? some : winsFinal ? near : far, [1] = wins && winsFinal ? far : some };
        return game;

        // Those on the board come first and those borne off fill up to fifteen: Left(6) gives six
        // and then nine.
        static List<int> Left(int checkers) => [.. Enumerable.Repeat((int)TokenState.OnBoard, checkers), .. Enumerable.Repeat((int)TokenState.BearingOff, 15 - checkers)];

        // Gives all fifteen the same place, also those that are off, since both lists need an
        // entry for each checker. The place is counted from the seat's own side and turned into a
        // point of the board.
        static List<int> Points(int seat, int place) => [.. Enumerable.Repeat(Place.ToPoint(seat, place), 15)];
    }
}
