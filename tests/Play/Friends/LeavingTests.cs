/*
 * Plays out friend challenges against a server started for the test and checks what remains of a
 * challenge that is cancelled, overtaken by another game or answered late. Every test starts its
 * own World, puts players on it, and alternates actions run inside a player's client (Ask, Do,
 * Click) with waits (WaitFor, WaitToRead, Live). Where a line has to be slow or broken, a Cable
 * stands between client and server. The waits fix the order of events, so moving one changes what
 * is tested. Every test ends by checking that the players' Problems are empty.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Server.Tests;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Friends;

/// <summary>A player is asked whether to leave, and an opponent comes before he has answered.</summary>
public class LeavingTests
{
    /// <summary>She has grown tired of waiting just as the friend comes whom she has challenged.</summary>
    [Fact]
    public async Task AQuestionAboutASearchEndsWithIt()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        GoHome(ann, ben);
        // UserManager.I gives the user of whichever client runs the lambda, so the code is read
        // through ben and then captured for ann's lambda.
        var benCode = ben.Ask(static () => UserManager.I.userData!.gameCode!);
        ann.Ask(() =>
        {
            Client.Table.PrivateGame.StartPrivateGame(challengedGameCode: benCode);
            return true;
        });
        // Matching means that her room exists. Cancelling earlier, in Joining, takes the other
        // path, which the next test covers.
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "for her room");
        ann.Live(1);
        ann.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true }, "Cancel");
        ann.WaitFor(IsAsked, "to be asked");
        // Her question is still open and nobody answers it. His acceptance has to arrive in just
        // this state.
        ben.Click<Button>(static button => button is { Text: "JOIN", InvitesClick: true }, "to accept");
        ann.WaitFor(static () => GameManager.I.gameData?.GetOpponentPlayer() != null, "for him");
        // The opponent is in gameData first, and a tenth of a second is left for the dialog to go.
        // Nobody clicks it, so it can only have closed because he came.
        ann.Live(.1);
        Assert.False(ann.Ask(IsAsked));
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        Assert.Empty(ann.Problems.Concat(ben.Problems));
    }

    /// <summary>She calls it off before the server has answered that there is a room.</summary>
    [Fact]
    public async Task WhoeverThinksBetterOfAChallengeAtOnceHasChallengedNobody()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ann = new TablePlayer(cable, seed: 1);
        using var ben = await Player.EnterAsync(server, "ben");
        GoHome(ann);
        var challenges = 0;
        // This is set before the challenge starts. It keeps the answer about the room away for
        // four seconds, so that she is still in Joining when she cancels.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(4);
        ann.Do(() =>
        {
            // The counter is attached before StartPrivateGame, so an invitation sent at once would
            // be counted too.
            GameManager.I.Sending += message => challenges += message is GameInviteMessage ? 1 : 0;
            Client.Table.PrivateGame.StartPrivateGame(challengedGameCode: ben.User.gameCode!);
        });
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Joining, "to ask for a room");
        ann.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true }, "Cancel");
        // Here no question is expected: cancelling in Joining leads straight back to the page
        // where friends are invited.
        ann.WaitToRead("Invite a friend");
        Assert.Equal(0, challenges);
        Assert.Empty(ann.Problems);
    }

    /// <summary>He would leave his search for a friend, and finds an opponent instead. When that game is over the friend's room is long forgotten.</summary>
    [Fact]
    public async Task WhoeverIsFoundFirstIsPlayed()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        using var eve = new TablePlayer(server, seed: 3);
        GoHome(ann, ben);
        var benCode = ben.Ask(static () => UserManager.I.userData!.gameCode!);
        // He is searching for a public game before ann's challenge reaches him, which is why
        // accepting it raises a question instead of just taking him to her.
        ben.SitDown(showsSearch: true);
        ben.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "to search");
        ann.Ask(() =>
        {
            Client.Table.PrivateGame.StartPrivateGame(challengedGameCode: benCode);
            return true;
        });
        ben.Click<Button>(static button => button is { Text: "JOIN", InvitesClick: true }, "to accept");
        ben.WaitFor(IsAsked, "to be asked");
        // There are no bots on this server and ann waits in a private room, so eve is the opponent
        // his public search can find. His question is still unanswered.
        eve.SitDown();
        ben.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // The start of the public game must have cleared the acceptance. If it stayed set, it
        // could still take him to ann after the game.
        Assert.False(ben.Ask(static () => GameManager.I.challengeAccepted));
        eve.Ask(static () =>
        {
            GameManager.I.SendGameQuit();
            return true;
        });
        ben.WaitFor(static () => GameManager.I.gameState == GameState.Over, "to win");
        // Five seconds after the end give a forgotten acceptance time to act. If he had been taken
        // to ann's room, the mode below would be Private.
        ben.Live(5);
        Assert.Equal(GameMode.Public, ben.Ask(static () => GameManager.I.gameConfiguration!.gameMode));
        Assert.Empty(ann.Problems.Concat(ben.Problems));
    }

    /// <summary>She waits for one friend when another asks her. She would go to him, but the dialog about her broken line takes the place of the question. Then she calls it all off.</summary>
    [Fact]
    public async Task AQuestionThatWentWithTheLineKeepsNobody()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ann = new TablePlayer(cable, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        using var eve = await Player.EnterAsync(server, "eve");
        GoHome(ann, ben);
        // Ann's own code is read while the array is built, before either challenge. The order of
        // the pairs matters: ann must be waiting in her room for eve when ben's challenge to her
        // arrives.
        foreach (var (player, code) in new[] { (ann, eve.User.gameCode!), (ben, ann.Ask(static () => UserManager.I.userData!.gameCode!)) })
        {
            player.Ask(() =>
            {
                Client.Table.PrivateGame.StartPrivateGame(challengedGameCode: code);
                return true;
            });
            player.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "for the room");
        }
        ann.Click<Button>(static button => button is { Text: "JOIN", InvitesClick: true }, "to accept");
        ann.WaitFor(IsAsked, "to be asked");
        // The line is marked broken before it is cut, so that it stays down for the five seconds
        // instead of coming back at once.
        cable.IsBroken = true;
        cable.Cut();
        ann.Live(5);
        cable.IsBroken = false;
        // Three things must hold together: the line is back, she is waiting in her own room again,
        // and the question has gone without an answer.
        ann.WaitFor(static () => Network.IsConnected && GameManager.I.gameState == GameState.Matching && !IsAsked(), "to be back");
        ann.Live(1);
        // One round cancels and, if a question appears, confirms it with QUIT. TryClick is used
        // because there may be none. The loop stops as soon as she is home and after two rounds at
        // the latest, so the assertion below decides whether she got there.
        for (var i = 0; i < 2 && !ann.Ask(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home); i++)
        {
            ann.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true }, "Cancel");
            ann.Live(1);
            ann.TryClick<Button>(static button => button is { Text: "QUIT", InvitesClick: true });
            ann.Live(3);
        }
        Assert.Equal(SceneNames.Home, ann.Ask(static () => Stage.Current.Scenes.ActiveName));
        Assert.Empty(ann.Problems.Concat(ben.Problems));
    }

    /// <summary>A newcomer is led from game to game, and each costs a stake. But she goes to a friend, and his room doesn't answer at once.</summary>
    [Fact]
    public async Task WhoeverGoesToAFriendIsLedToNoOtherGame()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true });
        var cable = new Cable(server);
        using var ann = new TablePlayer(cable, seed: 1);
        using var host = await Player.EnterAsync(server, "host");
        // The host joins without a room id and gets a new room's id back. Ann needs it to go
        // there, and the last assertion compares it.
        var room = (await host.JoinAsync(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic })).roomId!;
        ann.Ask(static () =>
        {
            GameManager.I.Init(LastCheckers.OpenGame(1));
            return true;
        });
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        while (ann.Ask(static () => GameManager.I.gameState == GameState.Active))
            ann.PlayOn();
        // The button's text ends in the seconds left, so "(1)" is the last moment before she would
        // be led on to the next game.
        ann.WaitFor(static () => Stage.Current.Root.FindAll<Button>().Any(static button => button.IsActive && button.Text.EndsWith("(1)", StringComparison.Ordinal)), "for the last second");
        // The silence lasts two seconds and the countdown has about one left. It therefore runs
        // out while the friend's room has still not answered.
        cable.Route.MuteUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(2);
        ann.Ask(() =>
        {
            GameManager.I.OnAcceptPrivateChallenge(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = room, isRemoteGame = true });
            return true;
        });
        ann.Live(3);
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the friend's game");
        // Active alone would also be true in the wrong game, so the room id tells which one she is
        // in.
        Assert.Equal(room, ann.Look(static game => game.roomId));
        Assert.Empty(ann.Problems);
    }

    /// <summary>She has won, and would rather play a friend than the same opponent again. Somebody else is there already.</summary>
    [Fact]
    public async Task WhoeverFindsAFriendsRoomFullReadsThatAndNotTheLastResultAgain()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        GoHome(ann, ben);
        foreach (var player in new[] { ann, ben })
            player.SitDown();
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        ben.Ask(static () =>
        {
            GameManager.I.SendGameQuit();
            return true;
        });
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Over, "to win");
        // Her figures are noted only after eight seconds, so that what the win brings is already
        // in them and can't pass for a later change.
        ann.Live(8);
        var before = ann.Ask(Career);

        var room = new RoomJoin { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic };
        // The first join creates the room and its id is written back into the same object. The
        // guest's join with that object then takes the second seat, which leaves none for ann.
        room.roomId = (await host.JoinAsync(room)).roomId;
        await guest.JoinAsync(room);
        ann.Ask(() =>
        {
            GameManager.I.OnAcceptPrivateChallenge(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = room.roomId!, isRemoteGame = true });
            return true;
        });
        ann.WaitToRead("The game is full.");
        ann.Live(5);
        ann.ClickButton("OKAY");
        ann.WaitFor(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to come home");
        // The tuples are compared value by value. A win told a second time would raise both Games
        // and Won by one.
        Assert.Equal(before, ann.Ask(Career));
        Assert.Empty(ann.Problems);

        static (int Xp, int Games, int Won, long Gold) Career() => UserManager.I.userData is { } user ? (user.xp, user.gameStat.gamesPlayed, user.gameStat.gamesWon, user.gold) : default;
    }

    /// <summary>
    /// The answer belongs to the client that runs it, so it is handed to Ask or WaitFor or called
    /// within their lambdas, not directly from a test.
    /// </summary>
    private static bool IsAsked() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal);

    /// <summary>
    /// Needs at least one player, because the two seconds for the page to load are spent through
    /// the first.
    /// </summary>
    private static void GoHome(params TablePlayer[] players)
    {
        foreach (var player in players)
            player.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        players[0].Live(2);
    }
}
