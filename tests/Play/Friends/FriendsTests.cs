/*
 * Checks from end to end what friends do with each other: requests, refusals, blocks, chat,
 * challenges and rematches. Each test starts a server without bots and one TablePlayer per person;
 * Befriend makes two of them friends where a test needs that first. Statics such as
 * FriendsManager.I and Stage.Current belong to the player whose Ask, Do or WaitFor runs the
 * lambda, so they are read inside such lambdas. A test acts as one player and then waits until the
 * other one sees the effect. Where the line matters, a Cable stands between player and server and
 * can be cut, silenced or deafened.
 */
using System.Globalization;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Platform.Push;
using Ruzizezare.Server.Progress;
using Ruzizezare.Worlds;
using Blocking = Ruzizezare.Client.Friends.Blocking;

namespace Ruzizezare.Play.Friends;

public class FriendsTests
{
    /// <summary>
    /// Both ask each other, which must make them buddies without a click on either side. The
    /// friendship is then used for a private game and for a chat line that is written into a dead
    /// line.
    /// </summary>
    [Fact]
    public async Task TwoPlayersBecomeBuddiesTalkAndPlayAPrivateGame()
    {
        // Declared before the players and therefore disposed after them, so no client outlives its
        // server within the test.
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ann = new TablePlayer(cable, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), CodeOf(ben));
        foreach (var player in new[] { ann, ben })
            player.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));

        Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
        // He has had the same thought, so there is nothing left to ask.
        Assert.True(ben.Ask(() => FriendsManager.I.SendBuddyRequest(annCode)));
        // Each side is checked for itself: the buddy is online, no request waits, and none counts
        // as sent. A leftover of the crossed requests on one side would show as a count of 1 or as
        // true.
        foreach (var (player, buddy) in new[] { (ann, benCode), (ben, annCode) })
        {
            player.WaitToRead("is your buddy now");
            player.WaitFor(() => FriendsManager.I.gameBuddies.GetValueOrDefault(buddy) is { online: true }, "to see the new buddy online");
            Assert.Equal((0, false), player.Ask(() => (FriendsManager.I.GetWaitingCount(), FriendsManager.IsBuddyRequestSent(buddy))));
        }

        ann.Ask(() =>
        {
            FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]);
            return true;
        });
        Answer(ben, "JOIN", static () => GameManager.I.gameConfiguration != null);
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        // The challenge has to go away once it is accepted, or it would still be offered during
        // the game.
        Assert.Empty(ben.Ask(static () => FriendsManager.I.challenges.ToArray()));

        // Her line is dead, and she does not know it yet.
        cable.Cut();
        // The line is already cut when this is written, so the client has to bring the text over
        // on its next one.
        ann.Ask(() => Write("Tea?", benCode));
        // The pattern matches a list of exactly one message that is not his own. If the text came
        // twice at once, the wait would not end.
        ben.WaitFor(() => LobbyChats.Current!.GetChatMessages(annCode) is [{ message: "Tea?", self: false }], "for a line");
        Assert.Equal(1, ben.Ask(() => LobbyChats.Current!.GetLobbyMessageCount(annCode)));
        Assert.Empty(ann.Problems.Concat(ben.Problems));
    }

    /// <summary>A request, its acceptance, a challenge and a parting, each in a short break.</summary>
    [Fact]
    public async Task WhatFriendsDoWhileTheLineIsAwayArrives()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var (annsCable, bensCable) = (new Cable(server), new Cable(server));
        using var ann = new TablePlayer(annsCable, seed: 1);
        using var ben = new TablePlayer(bensCable, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), CodeOf(ben));
        foreach (var player in new[] { ann, ben })
            player.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));

        // The cable belongs to the one who is to hear of it, and the player beside it is the one
        // who acts. Ben is away here while Ann asks him; for the acceptance it is the other way
        // round.
        WhileAway(bensCable, ann, () => FriendsManager.I.SendBuddyRequest(benCode));
        ben.WaitFor(() => FriendsManager.I.pendingBuddies.ContainsKey(annCode), "for the request");
        WhileAway(annsCable, ben, () => FriendsManager.Accept(annCode));
        ann.WaitToRead("is your buddy now");
        foreach (var (player, buddy) in new[] { (ann, benCode), (ben, annCode) })
            player.WaitFor(() => FriendsManager.I.gameBuddies.GetValueOrDefault(buddy) is { online: true }, "to see the new buddy online");
        Assert.False(ann.Ask(() => FriendsManager.IsBuddyRequestSent(benCode)));

        WhileAway(bensCable, ann, () =>
        {
            FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]);
            return true;
        });
        Answer(ben, "JOIN", static () => GameManager.I.gameConfiguration != null);
        ben.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");

        // Ann parts from him while their game is on, so the news has to reach a client that is at
        // a table.
        WhileAway(bensCable, ann, () =>
        {
            FriendsManager.I.Leave(benCode, null);
            return true;
        });
        ben.WaitFor(() => !FriendsManager.I.IsGameBuddy(annCode), "to hear of the parting");
        Assert.Empty(ann.Problems.Concat(ben.Problems));

        static void WhileAway(Cable cable, TablePlayer other, Func<bool> act)
        {
            // Broken comes before the cut. In the opposite order the client could be connected
            // again before the other player has acted, and nothing would have been missed.
            cable.IsBroken = true;
            cable.Cut();
            // The action has to return true, which is why those that have no result of their own
            // end with a plain true.
            Assert.True(other.Ask(act));
            // Three seconds pass with the line still broken, so the server has dealt with the
            // action before the absent player can return.
            other.Live(3);
            cable.IsBroken = false;
        }
    }

    /// <summary>He wants no word of who comes and goes, but this concerns him.</summary>
    [Fact]
    public async Task WhoeverSignsInWhileAFriendWaitsIsAsked()
    {
        // The folder holds what Ben's program keeps on disk. A second TablePlayer with the same
        // folder comes back as the same person, although its seed is another.
        var folder = Directory.CreateTempSubdirectory();
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        ann.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));
        var (annCode, benCode) = (CodeOf(ann), "");
        using (var ben = new TablePlayer(server, seed: 2, dataFolder: folder.FullName))
        {
            benCode = CodeOf(ben);
            Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
            ben.WaitFor(() => FriendsManager.I.pendingBuddies.ContainsKey(annCode), "for the request");
            Assert.True(ben.Ask(() => FriendsManager.Accept(annCode)));
            // Ann needs him among her buddies before he leaves, because her challenge below looks
            // him up there by his code.
            ann.WaitFor(() => FriendsManager.I.IsGameBuddy(benCode), "for a buddy");
            ben.Ask(static () =>
            {
                // He switches off the notices about friends who come online. Flush writes this to
                // the folder before his program ends, so the next one begins with it.
                GamePrefs.SetBool(Prefs.FriendOnlineNotif, false);
                GamePrefs.Flush();
                return true;
            });
        }
        ann.Ask(() =>
        {
            FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]);
            return true;
        });
        // The challenge is made while he is gone and has already waited for some seconds when he
        // signs in.
        ann.Live(5);
        using var back = new TablePlayer(server, seed: 3, dataFolder: folder.FullName);
        back.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));
        // The notice has to show in spite of the setting that he has switched off.
        back.WaitToRead("challenges you to a private game");
        Answer(back, "JOIN", static () => GameManager.I.gameConfiguration != null);
        back.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        folder.Delete(recursive: true);
    }

    /// <summary>Her line falls silent before he accepts. Her room was kept for him, so nobody else could join him there.</summary>
    [Fact]
    public async Task WhoeverAcceptsAndFindsNobodySoonHasARoomThatOthersCanEnter()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ann = new TablePlayer(cable, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);
        ann.Ask(() =>
        {
            FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]);
            return true;
        });
        // The silence may begin only when her room exists. If it came earlier, he would have no
        // challenge to accept.
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Matching, "for her room");
        ann.Live(1);
        // Fifty seconds are longer than the 35 within which he must be told, so he can't have been
        // helped by her line waking up again.
        cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(50);
        Answer(ben, "JOIN", static () => GameManager.I.gameConfiguration != null);
        var accepted = cable.World.Clock.Now;
        ben.WaitToRead("Tell it to a friend, and you can play.");
        // Counted from his acceptance by the clock of the world, which the silence is measured by,
        // too.
        Assert.InRange((cable.World.Clock.Now - accepted).TotalSeconds, 0, 35);
        // He was led to a room by a challenge, but its id is now something he can pass on.
        var room = ben.Look(static game => game.roomId);
        ann.WaitToRead("The game could not be found again.");
        ann.ClickButton("OKAY");
        ann.Ask(() =>
        {
            // Ann has lost her game by now and comes in with nothing but the id, just as a
            // stranger would who was told of it. That the game begins shows that the room is open.
            Client.Table.PrivateGame.Join(room!);
            return true;
        });
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        Assert.Empty(ann.Problems.Concat(ben.Problems));
    }

    /// <summary>Her line hears nothing until it is given up, and she says all again that was not confirmed.</summary>
    [Fact]
    public async Task ARequestThatWasDeclinedDoesNotComeAgainByItself()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ann = new TablePlayer(cable, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), CodeOf(ben));
        // She is deaf but not mute: the request reaches Ben while she hears no confirmation. Her
        // client must therefore say it again later, after he has already declined.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(25);
        Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
        ben.WaitFor(() => FriendsManager.I.pendingBuddies.ContainsKey(annCode), "for the request");
        ben.Ask(() =>
        {
            FriendsManager.I.Reject(annCode);
            return true;
        });
        // Forty seconds outlast the 25 of deafness and leave time for the repeated request to
        // arrive. A shorter wait would pass without having tested anything.
        ben.Live(40);
        Assert.Equal(0, ben.Ask(static () => FriendsManager.I.GetWaitingCount()));
    }

    /// <summary>He has clicked on the wrong button, and tells her so.</summary>
    [Fact]
    public async Task WhoeverWasDeclinedCanAskAgain()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), CodeOf(ben));
        Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
        ben.WaitFor(() => FriendsManager.I.pendingBuddies.ContainsKey(annCode), "for the request");
        ben.Do(() => FriendsManager.I.Reject(annCode));
        // Gives the refusal time to reach Ann. Until then her client may still count the first
        // request as open, and the next call would return false.
        ben.Live(2);
        Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
        ben.WaitFor(() => FriendsManager.I.pendingBuddies.ContainsKey(annCode), "to be asked again");
    }

    /// <summary>
    /// Ann asks Ben at the table and he declines there. The message about it is for the one who
    /// asked, and he must be left with neither a waiting request nor a mark against her.
    /// </summary>
    [Fact]
    public async Task WhoeverDeclinesARequestAtTheTableDoesNotReadThatHisOwnWasDeclined()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), CodeOf(ben));
        foreach (var player in new[] { ann, ben })
            player.SitDown();
        Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
        ben.ClickButton("REJECT");
        ann.WaitToRead("did not accept your buddy request");
        // Looked at after Ann has read her message, so the refusal has gone its whole way by now
        // and a stray copy had its chance to show.
        Assert.False(ben.Reads("did not accept your buddy request"));
        // He may think better of it.
        Assert.Equal((0, false), ben.Ask(() => (FriendsManager.I.GetWaitingCount(), GameManager.I.IsBuddyRejected(annCode))));
    }

    /// <summary>He has just read it. With his next line it came again, as a new one.</summary>
    [Fact]
    public async Task ALineThatWasClearedDoesNotComeAgain()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(cable, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), Befriend(ann, ben));
        ann.Ask(() => Write("Bye!", benCode));
        ben.WaitFor(() => LobbyChats.Current!.GetLobbyMessageCount(annCode) == 1, "for a line");
        ben.Do(() => LobbyChats.Current!.ClearConversation(FriendsManager.I.gameBuddies[annCode]));
        // The server should know that the conversation was cleared before the line is cut. The
        // test is about what the next line brings, not about a message lost on its way.
        ben.Live(2);
        cable.Cut();
        // Time enough to connect again and to fetch whatever the server still holds for him.
        ben.Live(10);
        Assert.Equal((0, 0), ben.Ask(() => (LobbyChats.Current!.GetChatMessages(annCode).Count, LobbyChats.Current.GetTotalMessageCount())));
    }

    /// <summary>She writes fast, and halfway her line breaks or falls silent.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(20, false)]
    public async Task EachLineToAFriendArrivesOnceAndInItsOrder(double secondsOfSilence, bool isCut)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ann = new TablePlayer(cable, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), Befriend(ann, ben));
        // The texts are the numbers 1 to 30, so a loss, a repetition or a swap can be read
        // directly from the result.
        string[] lines = [.. Enumerable.Range(1, 30).Select(static number => $"{number}")];
        foreach (var line in lines)
        {
            if (line == "15")
                cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(secondsOfSilence);
            ann.Ask(() => Write(line, benCode));
            if (isCut && line == "15")
                cable.Cut();
            ann.Live(.3);
        }
        ben.WaitFor(() => LobbyChats.Current!.GetChatMessages(annCode).Count >= lines.Length, "for all lines");
        // The wait above ends as soon as there are enough lines. Another 30 seconds let a late
        // repetition arrive, which would then spoil the comparison.
        ben.Live(30);
        // The client lists the newest line first, so the list is turned round before it is
        // compared with the order of writing.
        Assert.Equal(lines, ben.Ask(() => LobbyChats.Current!.GetChatMessages(annCode).Select(static line => line.message!).Reverse().ToArray()));
        Assert.Empty(ann.Problems.Concat(ben.Problems));
    }

    /// <summary>Some of it comes late, and the rest only on another line, which stalls as well.</summary>
    [Fact]
    public Task WhatAFriendWritesIntoALineThatStallsTwiceIsReadInItsOrder() => ReadEachLineOnceAndInOrder(static (route, second) =>
    {
        // The first stall would last until second 12. At second 5 the route then in use is
        // silenced until about second 30, while the friend goes on writing until second 39.
        if (second is 0 or 5)
            route.SilentUntil = route.Now + TimeSpan.FromSeconds(second == 0 ? 12 : 25);
    });

    /// <summary>He says once more on the next line that he has them, and it was taken for those that had been sent meanwhile.</summary>
    [Fact]
    public Task NothingIsLostThatAFriendWritesIntoALineThatStallsAsTheLastLinesWereFetched() => ReadEachLineOnceAndInOrder(static (route, second) =>
    {
        // The disturbance is set up once, before the first line is written. Everything later
        // follows from the handler below.
        if (second != 0)
            return;
        // Set before the cut below, so that it is in place when the reader's next line begins to
        // speak.
        route.Said = said =>
        {
            if (said.PayloadURI != ChatPayloadURI.DeleteLobbyChat)
                return;
            // The handler takes itself out at the first such message. If it stayed, each further
            // one would begin another 25 seconds of silence, and the lines might not arrive in
            // time.
            route.Said = null;
            route.SilentUntil = route.Now + TimeSpan.FromSeconds(25);
        };
        route.Cut();
    });

    /// <summary>
    /// Three lines are written while Ben's program is closed. His next one, with the same folder,
    /// has to show them in the order in which they were written.
    /// </summary>
    [Fact]
    public async Task WhatAFriendHasWrittenMeanwhileIsReadInItsOrder()
    {
        var folder = Directory.CreateTempSubdirectory();
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        string benCode;
        // The block ends Ben's program right after the friendship is made; only his code is kept
        // for Ann to write to.
        using (var ben = new TablePlayer(server, seed: 2, dataFolder: folder.FullName))
            benCode = Befriend(ann, ben);
        ann.Live(1);
        string[] lines = ["Tea?", "At five?", "Or at six?"];
        foreach (var line in lines)
        {
            ann.Ask(() => Write(line, benCode));
            ann.Live(.2);
        }
        using var back = new TablePlayer(server, seed: 3, dataFolder: folder.FullName);
        back.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        var annCode = CodeOf(ann);
        back.WaitFor(() => LobbyChats.Current!.GetChatMessages(annCode).Count >= lines.Length, "for all lines");
        Assert.Equal(lines, back.Ask(() => LobbyChats.Current!.GetChatMessages(annCode).Select(static line => line.message!).Reverse().ToArray()));
        folder.Delete(recursive: true);
    }

    /// <summary>Her line had just gone dead, and nobody knew.</summary>
    [Fact]
    public async Task WhatAFriendHasWrittenBeforeSheClosedTheProgramArrivesWhenSheIsBack()
    {
        var folder = Directory.CreateTempSubdirectory();
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ben = new TablePlayer(server, seed: 2);
        string annCode;
        using (var ann = new TablePlayer(cable, seed: 1, dataFolder: folder.FullName))
        {
            annCode = CodeOf(ann);
            var benCode = Befriend(ann, ben);
            ann.Ask(() => Write("Tea?", benCode));
            // From here on Ann gets no confirmation. Her client can't know whether the second line
            // has arrived and must keep it, although Ben may already have it.
            cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromMinutes(1);
            ann.Ask(() => Write("At five?", benCode));
            ann.Live(1);
            // Now the line stalls altogether for the last two texts, and her program closes a
            // moment later. What it has not sent must outlive it in the folder.
            cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromMinutes(1);
            ann.Ask(() => Write("Or at six?", benCode));
            ann.Ask(() => Write("See you!", benCode));
        }
        // The cut comes after the program has closed, so the old line can no longer deliver what
        // it was holding back.
        cable.Cut();
        // Ninety seconds go beyond both minutes of disturbance. Whatever could still come from the
        // old line has come before she returns.
        ben.Live(90);
        // Nothing is asked of this player. That she is back with her old folder must be enough to
        // send the rest.
        using var back = new TablePlayer(server, seed: 3, dataFolder: folder.FullName);
        ben.WaitFor(() => LobbyChats.Current!.GetChatMessages(annCode).Count >= 4, "for all lines");
        ben.Live(10);
        // Newest first, as the client keeps them. Exactly four means that the lines which had
        // arrived before were not added again when they were sent a second time.
        Assert.Equal(["See you!", "Or at six?", "At five?", "Tea?"], ben.Ask(() => LobbyChats.Current!.GetChatMessages(annCode).Select(static line => line.message!).ToArray()));
        folder.Delete(recursive: true);
    }

    /// <summary>Nothing has happened yet when she opens the conversation once more.</summary>
    [Fact]
    public async Task AFriendIsMutedOnceHoweverOftenSheClicksOnASilentLine()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var ann = new TablePlayer(cable, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);
        // Each round takes three seconds, so the clicks fall at about 2 and 5 seconds. Both lie
        // within the 12 seconds of silence, before any answer can have changed the button.
        cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(12);
        for (var i = 0; i < 2; i++)
        {
            ann.Ask(() =>
            {
                LobbyChatOpeners.Open(FriendsManager.I.GetFriendData(benCode));
                return true;
            });
            ann.Live(2);
            ann.Ask(static () =>
            {
                // Single fails if there is no active conversation or more than one. The page of
                // the first round must therefore be out of the way when the second one opens.
                var conversation = Stage.Current.Root.FindAll<LobbyChatMessageModal>().Single(static page => page.IsActive);
                conversation.FindAll<IconButton>().Single(static button => button.Name == "Mute").Press();
                conversation.CloseModal();
                return true;
            });
            ann.Live(1);
        }
        ann.Live(20);
        // If the second click had been taken for its opposite, he would be heard again by now.
        Assert.True(ann.Ask(() => LobbyChats.Current!.IsMuted(null, benCode)));
    }

    /// <summary>
    /// Ann declines Ben's request while one of her own to him is open. Both must go, or he could
    /// still accept somebody who has just refused him.
    /// </summary>
    [Fact]
    public async Task WhoeverDeclinesTakesBackHisOwnRequestToo()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), CodeOf(ben));
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => FriendsManager.I.IsLoaded, "for the friends");
        // Each has asked the other while one of them had no room.
        server.Accounts.Change(books => books.ChangeBoth(books.FindByDevice(ann.Device)!.Id, books.FindByDevice(ben.Device)!.Id, static (relations, other) =>
        {
            // This runs once for each of the two, with the other's id. Afterwards both have asked
            // and both are asked, a state that two ordinary requests don't lead to, since they
            // make buddies at once.
            relations.Asked.Add(other);
            relations.AskedBy.Add(other);
        }));
        foreach (var player in new[] { ann, ben })
        {
            player.Ask(static () =>
            {
                // The books were changed directly, so the clients are made to fetch the lists anew
                // before anything is expected of them.
                FriendsManager.I.FetchGameBuddiesAndFriendsInfo(getFbFriends: false, getGameBuddies: true);
                return true;
            });
            player.WaitFor(static () => FriendsManager.I.GetWaitingCount() == 1, "for the other's request");
        }
        ann.Ask(() =>
        {
            FriendsManager.I.Reject(benCode);
            return true;
        });
        ben.WaitFor(static () => FriendsManager.I.GetWaitingCount() == 0, "for hers to go");
        // That it returns true shows that his own request no longer counts as sent, either.
        Assert.True(ben.Ask(() => FriendsManager.I.SendBuddyRequest(annCode)));
        ann.WaitFor(static () => FriendsManager.I.GetWaitingCount() == 1, "to be asked again");
    }

    /// <summary>Ben could otherwise accept what Ann no longer wants, and would read that she has no room for him.</summary>
    [Fact]
    public async Task WhoeverWasBlockedAndIsForgivenCanAskAndBeAskedAgain()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), CodeOf(ben));
        Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
        // The request has to count as sent before the block, because the test is about what
        // becomes of it.
        ann.WaitFor(() => FriendsManager.IsBuddyRequestSent(benCode), "for the request to arrive");
        ben.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));
        ben.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.GameToast), "to read her request");
        ann.Ask(() =>
        {
            Blocking.Block(benCode);
            return true;
        });
        ann.ClickButton("YES");
        ann.WaitFor(() => Blocking.IsUserBlocked(benCode), "to be rid of him");
        ben.WaitFor(static () => FriendsManager.I.GetWaitingCount() == 0, "for her request to go");
        // The toast offered to accept her request. It has to vanish together with it, not just
        // when its time is up.
        Assert.False(ben.Ask(static () => ModalManager.I.IsModalOpenByName(ModalNames.GameToast)));
        // He doesn't learn that he asks in vain.
        Assert.True(ben.Ask(() => FriendsManager.I.SendBuddyRequest(annCode)));
        // To him it looks like any request that was sent, although she has blocked him.
        ben.WaitFor(() => FriendsManager.IsBuddyRequestSent(annCode), "for his request to be sent");
        ann.Ask(() =>
        {
            Blocking.Unblock(benCode);
            return true;
        });
        ann.WaitFor(() => !Blocking.IsUserBlocked(benCode), "to forgive him");
        // Her own request from before the block must not come back to life when she forgives him.
        Assert.False(ann.Ask(() => FriendsManager.IsBuddyRequestSent(benCode)));
        // The call itself is the condition and is repeated until it returns true. His client may
        // go on counting the vain request as sent until it learns that he is forgiven.
        ben.WaitFor(() => FriendsManager.I.SendBuddyRequest(annCode), "to be able to ask her");
        ann.WaitFor(static () => FriendsManager.I.GetWaitingCount() == 1, "for his request");
    }

    /// <summary>The button turns into its opposite as soon as the server has answered.</summary>
    [Fact]
    public async Task ADoubleClickNeitherEndsANewFriendshipNorAsksAFormerFriendAgain()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var (annCode, benCode) = (CodeOf(ann), CodeOf(ben));
        Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
        ben.WaitFor(() => FriendsManager.I.pendingBuddies.ContainsKey(annCode), "for the request");
        // Ben has her profile open with her request waiting, so the button there accepts it. Once
        // they are buddies, the same button ends the friendship.
        ben.Do(() => ProfileManager.I.OpenProfile(new() { gameCode = annCode }));
        // The first double click must leave them buddies and the second one must part them. If the
        // second half of a click counted, each round would end in the opposite state or with a new
        // request.
        foreach (var areBuddies in new[] { true, false })
        {
            ben.DoubleClick<Button>(static button => button is { Name: "Buddy", InvitesClick: true }, "the button");
            ben.Live(2);
            // Both sides are asked, and no request may be left over on either: after the parting a
            // stray click would show as a count of 1.
            foreach (var (player, other) in new[] { (ann, benCode), (ben, annCode) })
                Assert.Equal((areBuddies, 0), player.Ask(() => (FriendsManager.I.IsGameBuddy(other), FriendsManager.I.GetWaitingCount())));
        }
    }

    /// <summary>The next request moves up to where the first one was.</summary>
    [Fact]
    public async Task ADoubleClickDeclinesOneRequest()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        using var eve = new TablePlayer(server, seed: 3);
        var annCode = CodeOf(ann);
        ann.Do(static () => Stage.Current.Scenes.Load("HomeScene"));
        foreach (var player in new[] { ben, eve })
            Assert.True(player.Ask(() => FriendsManager.I.SendBuddyRequest(annCode)));
        ann.WaitFor(static () => FriendsManager.I.GetWaitingCount() == 2, "for both");
        ann.Live(15);
        ann.Do(static () => ModalManager.I.OpenModal(ModalNames.FriendNotifModal));
        ann.Live(1);
        // Two requests wait, and the first click removes one of them. The second click then falls
        // on the button of the other, which must not react yet.
        ann.DoubleClick<IconButton>(static button => button.Name == "Reject", "to decline");
        ann.Live(1);
        Assert.Equal(1, ann.Ask(static () => FriendsManager.I.GetWaitingCount()));
    }

    /// <summary>Some things friends can only do together from a certain level on.</summary>
    [Fact]
    public async Task WhoeverReachesALevelHasItForHisFriendsToo()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);
        foreach (var player in new[] { ann, ben })
            player.SitDown();
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // Written into the books while the game runs, and nobody is told. The end of the game,
        // which Ann brings about by leaving it, has to carry the new level to her.
        server.Accounts.Change(books => books.Change<Server.Users.Profile>(books.FindByDevice(ben.Device)!.Id, static profile => profile.Xp = 500));
        ann.Do(static () => GameManager.I.SendGameQuit());
        ann.WaitFor(() => FriendsManager.I.gameBuddies[benCode].level > 1, "to see his new level");
    }

    /// <summary>She has looked at his figures before, and would see those until she played him herself.</summary>
    [Fact]
    public async Task TheProfileOfAFriendCountsHisGamesAgainstOthers()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        using var eve = new TablePlayer(server, seed: 3);
        var benCode = Befriend(ann, ben);
        // This first look matters beyond its 0: it gives her client figures that it could wrongly
        // show again later.
        Assert.Equal(0, CountGames());
        foreach (var player in new[] { ben, eve })
            player.SitDown();
        foreach (var player in new[] { ben, eve })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // A game that is still running doesn't count yet.
        Assert.Equal(0, CountGames());
        eve.Do(static () => GameManager.I.SendGameQuit());
        ben.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        ann.Live(1);
        Assert.Equal(1, CountGames());

        int? CountGames()
        {
            // Null means that no answer has come. A profile that is missing leaves it null as
            // well, so the wait goes on instead of returning a false 0.
            int? games = null;
            ann.Do(() => ProfileManager.I.WhenKnown(benCode, profile => games = profile?.gamesPlayed));
            ann.WaitFor(() => games is not null, "for his figures");
            return games;
        }
    }

    /// <summary>She has looked at him before.</summary>
    [Fact]
    public async Task TheProfileOfAFriendSaysWhereHeIsFromNow()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);
        // An empty country is a proper answer and differs from null, for which FindCountry would
        // go on waiting. The look also leaves her client with an old value.
        Assert.Equal("", FindCountry());
        ben.Do(static () => UserManager.I.ChangeCountry("PT"));
        ann.Live(2);
        Assert.Equal("PT", FindCountry());

        string? FindCountry()
        {
            string? country = null;
            ann.Do(() => ProfileManager.I.WhenKnown(benCode, profile => country = profile?.countryCode));
            ann.WaitFor(() => country is not null, "for his country");
            return country;
        }
    }

    /// <summary>It ends while both are still at the table.</summary>
    [Fact]
    public async Task WhoeverPlaysHisInvitedFriendsFirstGameIsRewardedAfterIt()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        // Notes in the books that Ben was invited by Ann, so their game is the first one that an
        // invited friend plays.
        server.Accounts.Change(books => books.Write(books.FindByDevice(ben.Device)!.Id, new Server.Friends.InviteMeter.Invitation { By = books.FindByDevice(ann.Device)!.Id }));
        foreach (var player in new[] { ann, ben })
            player.SitDown();
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // Both are asked to play on in turn, and Ann's view of the game decides when it is over.
        while (ann.Ask(static () => GameManager.I.gameState == GameState.Active))
            foreach (var player in new[] { ann, ben })
                player.PlayOn();
        // Noted after the game while she is still at the table, so the reward is measured from
        // here and has to come afterwards.
        var gems = ann.Purse.Gems;
        ann.ClickUntil<Button>(static button => button is { Name: "Close", InvitesClick: true }, static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to go home");
        ann.WaitFor(() => UserManager.I.userData!.gems > gems, "for the reward");
    }

    /// <summary>The notice shows only for a moment, but the friend waits longer.</summary>
    [Fact]
    public async Task AChallengeCanBeAcceptedAfterItsNoticeHasGone()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);
        ann.Ask(() =>
        {
            FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]);
            return true;
        });
        ben.WaitFor(HasNotice, "for a notice");
        // Twenty seconds are longer than the notice stays. The pair below then shows the point:
        // the button is gone, but the challenge still counts as one that waits.
        ben.Live(20);
        Assert.Equal((false, 1), ben.Ask(static () => (HasNotice(), FriendsManager.I.GetWaitingCount())));
        ben.Ask(static () =>
        {
            ModalManager.I.OpenModal(nameof(FriendNotificationModal));
            return true;
        });
        // The list of waiting things is another way to accept than the button of the notice, and
        // must lead to the same game.
        ben.Click<Button>(static button => button is { Name: "Accept", InvitesClick: true }, "to accept");
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        Assert.Empty(ann.Problems.Concat(ben.Problems));

        static bool HasNotice() => Stage.Current.Root.FindAll<Button>().Any(static button => button.IsActive && button.Text == "JOIN");
    }

    /// <summary>A notice under the clip would be gone by then. Of a friend who has given up meanwhile there is nothing more to say.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(70, false)]
    public async Task WhoeverIsChallengedDuringAClipIsToldAfterIt(double seconds, bool isStillWanted)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);
        ben.Do(static () => AdsManager.I.ShowRewardedAd(new AdPrize("gem", "5")));
        // The challenge may come only when the clip is open, or its notice would show in the
        // ordinary way.
        ben.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the clip");
        ann.Do(() => FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]));
        ben.Live(seconds);
        ben.Click<Button>(static button => button is { Name: "CloseAd", InvitesClick: true }, "the clip away");
        ben.Live(2);
        Assert.Equal(isStillWanted, ben.Reads("challenges you to a private game"));
    }

    /// <summary>What he reads of the refusal gives way to the friend's table, and there is no game that he would have to leave for it.</summary>
    [Fact]
    public async Task WhoeverWasRefusedAGameGoesStraightToAFriend()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);
        // This stage is refused, which leaves him with a message on the screen and a configuration
        // that never became a game.
        ben.Do(static () => GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Puzzles, isRemoteGame = true, puzzlesGameConfig = new() { stageID = 99 } }));
        ben.WaitToRead("The game could not be joined.");
        ann.Do(() => FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]));
        // A single click has to be enough. If the client took the refused game for a running one,
        // it would first ask whether he wants to leave it.
        ben.ClickButton("JOIN");
        ben.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to play with his friend");
    }

    /// <summary>The server counts it so, and pays no quest for more.</summary>
    [Fact]
    public async Task ARematchWithAFriendIsNoSecondChallenge()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);
        // The goal is 2 and not 1, so a second count would be seen. With 1 the progress might stop
        // there and hide it.
        var quest = new QuestData { questID = "challenge_1", questType = QuestType.ChallengeGameBuddy, questState = QuestState.Active, maxProgress = 2 };
        // Replaces the whole list of quests, which is why Single can find this one at the end. The
        // client learns of it through the request that follows.
        new ServerView(server).Change(ann.Device, (books, account) => books.Change<QuestRecord>(account, record => record.Quests = [quest]));
        ann.Do(static () => PayloadSender.Send(UserPayloadURI.DailyQuestsData));
        ann.WaitFor(() => DailyQuestManager.I.GetQuestData().Any(due => due.questID == quest.questID), "for the quest");
        ann.Do(() => FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]));
        ben.ClickButton("JOIN");
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Active, "to play with her friend");
        // Neither does anything, and one of them loses by his time.
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        // Clicked until the button shows that it waits, so Ann's wish is known before Ben gives
        // his.
        ann.ClickUntil<Button>(static button => button is { Name: "Rematch", InvitesClick: true }, static () => Stage.Current.Root.FindAll<Button>().Any(static button => button is { Name: "Rematch", Waits: true }), "to ask for a rematch");
        ben.ClickUntil<Button>(static button => button is { Name: "Rematch", InvitesClick: true }, static () => GameManager.I.gameState == GameState.Active, "to play again");
        ann.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the rematch");
        // The rematch is running by now. The first game has counted 1, and a 2 would mean that the
        // rematch was taken for another challenge.
        Assert.Equal(1, ann.Ask(static () => DailyQuestManager.I.GetQuestData().Single().currentProgress));
    }

    /// <summary>Whoever waits for a rematch can begin no other game.</summary>
    [Fact]
    public async Task NobodyWaitsForARematchWithSomebodyWhoHasFollowedAFriend()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        using var waiting = new TablePlayer(server, seed: 3);
        var benCode = Befriend(ann, ben);
        // Only these two sit down, so they meet each other, while Ann stays away from the tables
        // and is free to challenge him.
        foreach (var player in new[] { ben, waiting })
            player.SitDown();
        // Neither does anything, and one of them loses by his time.
        waiting.AskForRematch();
        ann.Do(() => FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]));
        ben.ClickButton("JOIN");
        // Ben's departure has to be told to the one who waits, who would otherwise hope for a
        // rematch that can't come.
        waiting.WaitToRead("I have to go.");
    }

    /// <summary>His window is minimised, and the notices on his desktop are the only way to him.</summary>
    [Fact]
    public async Task AFriendWhoseWindowIsAwayIsLedByANoticeToTheLineAndToTheTable()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        var benCode = Befriend(ann, ben);

        // He has to leave before she writes; with his window open there would be no need of a
        // notice on the desktop.
        Leave(ben, server);
        ann.Ask(() => Write("Tea?", benCode));
        ReturnByNotice(ben, "writes to you");
        ben.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.LobbyChatMessageModal), "for the conversation");

        // The first notice has brought him back, so he must leave once more before the challenge.
        Leave(ben, server);
        ann.Ask(() =>
        {
            FriendsManager.Challenge(FriendsManager.I.gameBuddies[benCode]);
            return true;
        });
        ReturnByNotice(ben, "challenges you to a private game");
        foreach (var player in new[] { ann, ben })
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        Assert.Empty(ann.Problems.Concat(ben.Problems));
    }

    /// <summary>A friend writes each second, whatever happens to the reader's line.</summary>
    private static async Task ReadEachLineOnceAndInOrder(Action<WorldRoute, int> disturb)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 8, HasBots = false });
        var cable = new Cable(server);
        using var writer = new TablePlayer(server, seed: 1);
        using var reader = new TablePlayer(cable, seed: 2);
        var (writerCode, readerCode) = (CodeOf(writer), Befriend(writer, reader));
        string[] lines = [.. Enumerable.Range(0, 40).Select(static second => $"{second}")];
        // The route is disturbed before the line of that second is written, so this line meets the
        // trouble already. It is looked up anew each time and may be another one after a cut.
        foreach (var (second, line) in lines.Index())
        {
            disturb(cable.Route, second);
            writer.Ask(() => Write(line, readerCode));
            writer.Live(1);
        }
        // A minute outlasts the stalls that the callers set and leaves time to fetch the rest,
        // including lines that might come twice.
        reader.Live(60);
        Assert.Equal(lines, reader.Ask(() => LobbyChats.Current!.GetChatMessages(writerCode).Select(static line => line.message!).Reverse().ToArray()));
        Assert.Empty(writer.Problems.Concat(reader.Problems));
    }

    /// <summary>Both stand in the lobby afterwards.</summary>
    /// <returns>By which the first one finds the second.</returns>
    private static string Befriend(TablePlayer ann, TablePlayer ben)
    {
        var benCode = CodeOf(ben);
        foreach (var player in new[] { ann, ben })
            player.Ask(static () => Stage.Current.Scenes.Load("HomeScene"));
        Assert.True(ann.Ask(() => FriendsManager.I.SendBuddyRequest(benCode)));
        // Any buddy at all counts as done, so the second player must not have one yet. Otherwise
        // this would end without a click, and the wait below would be in vain.
        Answer(ben, "ACCEPT", static () => FriendsManager.I.gameBuddies.Count > 0);
        ann.WaitFor(() => FriendsManager.I.IsGameBuddy(benCode), "for the answer");
        return benCode;
    }

    private static string CodeOf(TablePlayer player) => player.Ask(static () => UserManager.I.userData!.gameCode!);

    /// <summary>The server soon knows of it.</summary>
    private static void Leave(TablePlayer player, GameServer server)
    {
        // Pausing stands for the window going away. The caller may go on only when the server can
        // reach the account by a push line, or the next message would find no way to the desktop.
        player.Ask(static () =>
        {
            PushMessages.I.Stage.Pause();
            return true;
        });
        var account = player.Ask(static () => long.Parse(UserManager.I.userData!.id!, CultureInfo.InvariantCulture));
        player.WaitFor(() => server.Get<PushLines>().Reaches(account), "to be reached from now on");
    }

    private static void ReturnByNotice(TablePlayer player, string text)
    {
        // The text must match exactly, and the wait has to come first: the lookup below fails if
        // there is no such notice.
        player.WaitFor(() => Stage.Current.Machine.Notices.Any(notice => notice.Text == text), $"for a notice: {text}");
        player.Ask(() =>
        {
            // The click comes before the window is back, so the client has to remember where it
            // leads and go there when it resumes.
            Stage.Current.Machine.Notices.First(notice => notice.Text == text).Clicked!();
            Stage.Current.Resume(secondsAway: 5);
            return true;
        });
    }

    /// <summary>A toast is still on its way in when it first shows.</summary>
    private static void Answer(TablePlayer player, string button, Func<bool> isDone) => player.WaitFor(() => isDone() || Stage.Current.Root.FindAll<Button>()
        .FirstOrDefault(candidate => candidate.IsActive && candidate.Text == button) is { } found && Press(found), $"to answer with {button}");

    private static bool Press(Button button)
    {
        // The result is false on purpose. Answer goes on after a press until isDone holds, so a
        // button that didn't react while its toast was still moving is pressed again.
        button.OnKey(Key.Enter, default);
        return false;
    }

    private static bool Write(string text, string friend)
    {
        // The friend must already be among the player's buddies, as the lookup by code fails
        // otherwise. The true that follows only gives Ask a result.
        LobbyChats.Current!.Write(FriendsManager.I.gameBuddies[friend], text);
        return true;
    }
}
