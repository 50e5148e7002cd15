/*
 * Tests what two players say and give each other at the table: who hears it, how often, and who
 * pays. Most scenarios seat two clients with TwoAtTheTable, impair one line, speak or give, and
 * then let time pass before they look at the chat lines, the pictures and the purses. The ones
 * that need a friend's room or a restarted client build their own server and go through GoToFriend
 * or a shared data folder. A purse is usually checked against the server's, because the client
 * deducts a gift before it has heard that the gift was accepted.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

public class ChatTests
{
    [Fact]
    public async Task WhatOnePlayerSaysTheOtherHearsUntilHeMutesHim()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 5);
        var (speaker, listener) = (table.Players[0], table.Players[1]);
        speaker.ClickIcon("Emojis");
        speaker.Click<Engine.Node>(static node => node.Name == "Sprites/Emoji/emotion2", "the laugh");
        // Both must see it: the speaker's own client shows what he has sent as well.
        Wait(() => speaker.SeesPicture("Sprites/Emoji/emotion2") && listener.SeesPicture("Sprites/Emoji/emotion2"));

        speaker.ClickIcon("Emojis");
        speaker.ClickButton("HELLO");
        Wait(() => listener.Reads("Hello!"));
        Say(speaker, "How `are` <b>you</b>?");
        // Backticks arrive as plain quotes, while the tags stay readable as the characters that
        // were typed.
        Wait(() => listener.Reads("How 'are' <b>you</b>?"));
        // The greeting and the typed line are counted; the picture sent before them is not.
        Assert.Equal(2, listener.See<Badge, int>(static badge => badge.Count));

        listener.ClickIcon("Chat");
        // Opening the chat marks the lines as read.
        Assert.Equal(0, listener.See<Badge, int>(static badge => badge.Count));
        listener.ClickIcon("Mute");
        Say(speaker, "Still there?");
        speaker.ClickIcon("Emojis");
        speaker.ClickButton("OOPS");
        // Strangers are spared some words; a friend's table is not.
        Say(speaker, "Oh shit");
        // Nothing is going to appear that could be waited for, so a second is given in which the
        // lines would have arrived.
        listener.Live(1);
        Assert.False(listener.Reads("Still there?") || listener.Reads("Oops!"));
        // The same icon lifts the mute, so what is missing from here on is missing because of its
        // words.
        listener.ClickIcon("Mute");
        Say(speaker, "Oh shit, again");
        Say(speaker, "Good game");
        Wait(() => listener.Reads("Good game"));
        // The harmless line was said after the rude one and has arrived, so the rude one isn't
        // merely late.
        Assert.False(listener.Reads("Oh shit, again"));
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());

        void Wait(Func<bool> condition) => listener.WaitFor(condition, "to hear of it");
    }

    /// <summary>He writes on while his line stalls, and all of it arrives at once.</summary>
    [Fact]
    public async Task WhoeverWritesMuchIsHeardInFull()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 5);
        var (speaker, listener) = (table.Players[0], table.Players[1]);
        table.StallLineOf(speaker, TimeSpan.FromSeconds(12), isMute: true);
        string[] lines = [.. Enumerable.Range(1, 15).Select(static number => $"{number}")];
        foreach (var line in lines)
            Say(speaker, line);
        listener.WaitFor(() => GameManager.I.ChatLines.Count >= lines.Length, "for all lines");
        // ChatLines holds the newest line first, so it is reversed before the comparison with the
        // order of writing. A lost, doubled or swapped line would all show.
        Assert.Equal(lines, listener.Ask(static () => GameManager.I.ChatLines.Select(static line => line.Message).Reverse().ToArray()));
    }

    /// <summary>Nor does he learn it: his own words and gifts stand at his side of the table, and what reaches nobody is paid by nobody.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverIsBlockedOrMutedIsNeitherHeardNorSeenToGive(bool isBlocked)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 5);
        var (speaker, listener) = (table.Players[0], table.Players[1]);
        if (isBlocked)
        {
            // Blocking goes through a question that has to be confirmed, and the list is awaited
            // so that the block is in force before anything is said.
            listener.Do(static () => Blocking.Block(GameManager.I.gameData!.GetOpponentPlayer()!.gameCode!));
            listener.ClickButton("YES");
            listener.WaitFor(static () => UserManager.I.userData!.blockedUsers.Count == 1, "to have him blocked");
            // A client of before would show it.
            listener.Do(static () => UserManager.I.userData!.blockedUsers.Clear());
        }
        else
        {
            listener.ClickIcon("Chat");
            listener.ClickIcon("Mute");
        }
        var purse = speaker.Purse;
        Say(speaker, "Still there?");
        speaker.ClickIcon("Gifts");
        speaker.Click<Engine.Node>(static node => node.Name == "rose", "rose");
        // The giver sees his rose either way, and so can't tell that it didn't arrive.
        speaker.WaitFor(() => speaker.SeesPicture("Sprites/Gifts/rose/rose"), "to see his gift");
        listener.Live(5);
        speaker.Live(5);
        Assert.False(listener.Reads("Still there?") || listener.SeesPicture("Sprites/Gifts/rose/rose"));
        // A gift to somebody who has blocked him costs nothing in the end; one to somebody who has
        // only muted him costs its 100 gold.
        Assert.Equal(isBlocked ? purse : purse with { Gold = purse.Gold - 100 }, speaker.Purse);
        table.AssertPursesAreTheServers();
    }

    /// <summary>The listener's line stalls, and is given up or not. He has heard what was said, and the server cannot know it, or he has not.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(10, false)]
    [InlineData(30, true)]
    [InlineData(30, false)]
    public async Task WhatIsSaidIntoAStalledLineIsHeardOnce(int seconds, bool isHeard)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 6);
        var (speaker, listener) = (table.Players[0], table.Players[1]);
        // When he is to have heard, only his own side is muted: the words reach him, but his
        // client can't confirm them. Otherwise he is deaf and they don't reach him.
        table.StallLineOf(listener, TimeSpan.FromSeconds(seconds), isHeard);
        Say(speaker, "One");
        // "Two" is said 5 seconds before the stall ends, at 5 of 10 or at 25 of 30. The 20 seconds
        // after it reach 15 beyond the end, so "Three" goes over a line that is back.
        speaker.Live(seconds - 5);
        Say(speaker, "Two");
        speaker.Live(20);
        Say(speaker, "Three");
        speaker.Live(1);
        // Newest first. Words delivered a second time would make the list longer than three.
        Assert.Equal(["Three", "Two", "One"], listener.Ask(static () => GameManager.I.ChatLines.Select(static line => line.Message).ToArray()));
    }

    /// <summary>His board comes in only after the server has told him.</summary>
    [Fact]
    public async Task WhoeverStartsTheProgramAnewHearsWhatWasSaidMeanwhile()
    {
        var folder = Directory.CreateTempSubdirectory();
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        using var speaker = new TablePlayer(server, seed: 1);
        speaker.SitDown();
        // The first client is gone at the end of this block, so what follows is said while nobody
        // listens.
        using (var before = new TablePlayer(server, seed: 2, dataFolder: folder.FullName))
        {
            before.SitDown();
            before.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        }
        speaker.Live(2);
        Say(speaker, "Are you there?");
        Say(speaker, "I'll wait");
        // The seed is another one, and only the shared data folder makes this the same player.
        using var listener = new TablePlayer(server, seed: 3, dataFolder: folder.FullName);
        listener.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        listener.WaitFor(static () => GameManager.I.ChatLines.Count > 0, "to hear of it");
        // Gives a second delivery time to show up before the lines are compared.
        listener.Live(3);
        Assert.Equal(["I'll wait", "Are you there?"], listener.Ask(static () => GameManager.I.ChatLines.Select(static line => line.Message).ToArray()));
        folder.Delete(recursive: true);
    }

    /// <summary>The server tells of the whole game, and of a purse in which the gift isn't paid for yet.</summary>
    [Fact]
    public async Task AGiftStaysPaidForWhenAnOlderWordOfTheServerComesLater()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 6);
        var (giver, receiver) = (table.Players[0], table.Players[1]);
        var before = giver.Purse;
        giver.ClickIcon("Gifts");
        // The choice of gifts is opened before the line becomes slow, so that the rose can be
        // clicked directly after the message below.
        giver.Live(1);
        table.SlowDownLineOf(giver, TimeSpan.FromSeconds(1));
        giver.Ask(static () =>
        {
            // Sent only to make the server answer with the state of the whole game. That answer is
            // written before the gift reaches it, and comes in after the client has deducted the
            // price.
            GameManager.I.SendMessageToRouter(new WireMessage(), GamePayloadURI.RedoMove); // there is nothing to take back
            return true;
        });
        Assert.True(giver.TryClick<Engine.Node>(static node => node.Name == "rose"));
        receiver.WaitFor(() => receiver.SeesPicture("Sprites/Gifts/rose/rose"), "to see the gift");
        giver.Live(2);
        // The older purse in the answer must not put the 100 gold back on the screen.
        Assert.Equal(before with { Gold = before.Gold - 100 }, giver.Purse);
        table.AssertPursesAreTheServers();
    }

    /// <summary>The opponent has given up meanwhile, and gone home.</summary>
    [Fact]
    public async Task AGiftThatComesTooLateIsSeenInThePurseAgain()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 6);
        var (giver, other) = (table.Players[0], table.Players[1]);
        giver.ClickIcon("Gifts");
        giver.Live(1);
        // The gift is held back for 4 seconds, and in that time the opponent quits, so it reaches
        // a game that is over.
        table.StallLineOf(giver, TimeSpan.FromSeconds(4), isMute: true);
        Assert.True(giver.TryClick<Engine.Node>(static node => node.Name == "rose"));
        other.Do(static () => GameManager.I.GameQuit(null));
        other.ClickButton("QUIT");
        giver.WaitFor(() => giver.TryFind<GameEndScreen>(static _ => true), "for the result");
        giver.Live(10);
        // The client had deducted the price already, so the amount on the screen has to be
        // corrected to the server's.
        Assert.True(giver.Reads($"{table.Server.GetPurse(giver.Device).Gold}"));
    }

    /// <summary>The server has yet to tell that the first one is paid for.</summary>
    [Theory]
    [InlineData("rose", 150, 50)]
    [InlineData("fireworks", 1000, 7)]
    public async Task NobodyGivesTwiceWhatHeHasOnce(string gift, long gold, long gems)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 6);
        var giver = table.Players[0];
        var purse = giver.Purse;
        // Spends down to exactly the amounts of the case. A rose costs 100 of 150 gold and
        // fireworks cost 5 of 7 gems, so one can be paid for and a second can't.
        table.Server.Spend(giver.Device, purse.Gold - gold, purse.Gems - gems);
        giver.Live(5);
        Assert.Equal(new(gold, gems), giver.Purse);
        // The two attempts take about 2 seconds, less than this delay, so the client must count
        // the first price itself to refuse the second.
        table.SlowDownLineOf(giver, TimeSpan.FromSeconds(3));
        var given = 0;
        giver.Ask(() =>
        {
            // Counts gifts on the giver's own client, where the second one must not even appear.
            GameManager.I.GiftReceived += _ => given++;
            return true;
        });
        for (var i = 0; i < 2; i++)
        {
            giver.ClickIcon("Gifts");
            giver.Click<Engine.Node>(node => node.Name == gift, gift);
            giver.Live(1);
        }
        Assert.Equal(1, given);
        giver.Live(10);
        table.AssertPursesAreTheServers();
    }

    /// <summary>The client has asked for the game twice, and hears the second answer after that.</summary>
    [Fact]
    public async Task AGiftThatIsGivenBeforeTheTossStaysPaidFor()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 6, HasBots = false });
        var cable = new Cable(server);
        using var receiver = new TablePlayer(server, seed: 1);
        using var giver = new TablePlayer(cable, seed: 2);
        // The other one sits down first, so that an opponent is waiting when the giver asks for a
        // game.
        receiver.SitDown();
        receiver.Live(1);
        var asked = cable.World.Clock.Now;
        cable.Route.DeafUntil = asked + TimeSpan.FromSeconds(6);
        giver.SitDown();
        giver.Live(2);
        // The answers come in after 6 seconds, but the gift isn't sent on until 9. What the client
        // hears in between is older than the gift and knows nothing of its price.
        cable.Route.MuteUntil = asked + TimeSpan.FromSeconds(9);
        giver.ClickIcon("Gifts");
        giver.Click<Engine.Node>(static node => node.Name == "rose", "rose");
        // Guards the scenario: had the game begun already, the test would no longer cover a gift
        // before the toss.
        Assert.Equal(GameState.Matching, giver.Ask(static () => GameManager.I.gameState));
        giver.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        Assert.Equal(new ServerView(server).GetPurse(giver.Device), giver.Purse);
        Assert.True(giver.Reads($"{giver.Purse.Gold}"));
    }

    /// <summary>He goes to a friend, who is still on his way from the room in which he has waited.</summary>
    [Fact]
    public async Task AGiftThatIsGivenOnArrivalStaysOnTheTable()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 6, HasBots = false });
        using var host = new TablePlayer(server, seed: 1);
        using var giver = new TablePlayer(server, seed: 2);
        GoToFriend(giver, host);
        giver.ClickIcon("Gifts");
        giver.Click<Engine.Node>(static node => node.Name == "rose", "rose");
        foreach (var player in (TablePlayer[])[host, giver])
        {
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
            // Checked once the game is active, since arriving at the table or beginning the game
            // could clear a gift that was given earlier.
            Assert.True(player.SeesPicture("Sprites/Gifts/rose/rose"));
        }
    }

    /// <summary>The friend's line has fallen silent, and the game never begins.</summary>
    [Fact]
    public async Task AGiftToAFriendWhoHearsOfNothingIsPaidBack()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 6, HasBots = false });
        var cable = new Cable(server);
        using var host = new TablePlayer(cable, seed: 1);
        using var giver = new TablePlayer(server, seed: 2);
        var purse = giver.Purse;
        // Stalled after the room exists and before the giver goes there, so the host never learns
        // that somebody has come.
        GoToFriend(giver, host, () => cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(60));
        giver.ClickIcon("Gifts");
        giver.Click<Engine.Node>(static node => node.Name == "rose", "rose");
        // Proves that the price was deducted at first. Without this the equality below would also
        // hold if no gift had been given.
        giver.WaitFor(() => giver.Purse != purse, "to give it");
        // Ends before the host's 60 seconds of silence do, so the refund can't be owed to his
        // return.
        giver.Live(40);
        Assert.Null(giver.Look(static game => game.GetOpponentPlayer()));
        Assert.Equal((purse, purse), (giver.Purse, new ServerView(server).GetPurse(giver.Device)));
        Assert.Empty(giver.Problems);
    }

    /// <summary>The opponent has just given up, and the giver's client has still to hear of it.</summary>
    [Fact]
    public async Task AGiftThatComesTooLateIsBackInThePurseBesideTheResult()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 6);
        var giver = table.Players[0];
        // The news that the opponent has quit takes its time on this line, so the giver still
        // believes in the game when he chooses the rose.
        table.SlowDownLineOf(giver, TimeSpan.FromSeconds(2));
        table.Players[1].Do(static () => GameManager.I.SendGameQuit());
        giver.ClickIcon("Gifts");
        giver.Click<Engine.Node>(static node => node.Name == "rose", "rose");
        giver.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        giver.Live(5);
        table.AssertPursesAreTheServers();
        Assert.True(giver.Reads($"{giver.Purse.Gold}"));
    }

    /// <summary>The table may be gone by then, and so may the line that would tell so.</summary>
    [Fact]
    public async Task WhoHasLeftTheGameCanGiveNothing()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 6);
        var leaver = table.Players[0];
        leaver.Ask(static () => GameManager.I.GameQuit(null));
        leaver.ClickButton("QUIT");
        leaver.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the game's end");
        leaver.ClickIcon("Gifts");
        // The game is over for him, so the icon must not even open the choice.
        Assert.False(leaver.Ask(static () => ModalManager.I.IsModalOnScreen(ModalNames.GiftModal)));
    }

    [Fact]
    public async Task AGiftIsPaidForAndSeenByBoth()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 6);
        var (giver, receiver) = (table.Players[0], table.Players[1]);
        var before = giver.Purse;
        // The amounts add up: after the rose 100 gold are missing, and after the fireworks 5 gems
        // as well.
        foreach (var (gift, paid) in new[] { ("rose", before with { Gold = before.Gold - 100 }), ("fireworks", before with { Gold = before.Gold - 100, Gems = before.Gems - 5 }) })
        {
            // The choice closes a little after the click, and the icon should be clicked only when
            // it has gone.
            giver.WaitFor(static () => !ModalManager.I.IsModalOnScreen(ModalNames.GiftModal), "for the last choice to close");
            giver.ClickIcon("Gifts");
            giver.Click<Engine.Node>(node => node.Name == gift, gift);
            receiver.WaitFor(() => receiver.SeesPicture($"Sprites/Gifts/{gift}/{gift}"), "to see the gift");
            giver.Live(.1);
            Assert.Equal(paid, giver.Purse);
            // The panel shows a shortened amount, so the expected one goes through the same
            // formatter.
            Assert.True(giver.TryFind<PlayerHandler>(panel => panel.FindAll<Label>().Any(label => label.IsActive && label.Text == NumberFormatter.ToSimpleK(paid.Gold))));
            table.AssertPursesAreTheServers();
        }

        giver.WaitFor(static () => !ModalManager.I.IsModalOnScreen(ModalNames.GiftModal), "for the last choice to close");
        giver.ClickIcon("Gifts");
        table.SlowDownLineOf(giver, TimeSpan.FromSeconds(2));
        giver.Ask(static () =>
        {
            // Asks for the state of the game just before the gift, so an answer with the
            // undiminished purse is on its way when the price is deducted.
            GameManager.I.Reconnect();
            return true;
        });
        // The server has yet to say what is in the purse.
        giver.Click<Engine.Node>(static node => node.Name == "rose", "rose");
        giver.Live(10);
        table.AssertPursesAreTheServers();
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    private static void Say(TablePlayer player, string text)
    {
        player.ClickIcon("Chat");
        player.Write(text);
    }

    /// <summary>
    /// Opens a private room for the host and sends the player into it by its number. It returns
    /// without waiting for the game, so that callers can give while the host is still on his way.
    /// </summary>
    private static void GoToFriend(TablePlayer player, TablePlayer host, Action? before = null)
    {
        foreach (var one in (TablePlayer[])[host, player])
            one.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        host.Live(3);
        host.Ask(static () =>
        {
            PrivateGame.StartPrivateGame();
            return true;
        });
        // The room's number must have come from the server before it can be read in the next line.
        host.WaitFor(static () => GameManager.I is { gameState: GameState.Matching, gameData.roomId: not null }, "for a room");
        var room = host.Look(static game => game.roomId);
        // Runs between the opening of the room and the player's arrival, the one moment at which
        // the host's line can be cut without losing the room.
        before?.Invoke();
        player.Ask(() =>
        {
            GameManager.I.OnAcceptPrivateChallenge(new() { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, roomId = room, isRemoteGame = true });
            return true;
        });
    }
}
