/*
 * Plays a client against a server started for the test and checks what becomes of a change when
 * the line breaks around it. The tests change something through the client's managers or requests,
 * cut or slow the line through the Cable, and let the client run with LiveFor or LiveUntil until
 * it has recovered. SignInAgain then fetches the account from the server, so what is asserted
 * after it is what the server has stored, not merely what the client shows. One test restarts the
 * server instead of cutting the line.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

public class ChangeTests
{
    /// <summary>The line is dead, and the client has not noticed yet: what it sends now arrives nowhere.</summary>
    [Fact]
    public async Task WhatAPlayerChangesOnADeadLineIsDoneOnceItIsBack()
    {
        await using var server = await World.StartAsync(new ServerSettings());
        var cable = new Cable(server);
        // The client is driven by blocking calls, so it runs as a long task instead of holding a
        // pool thread. Awaiting the task brings a failed assertion back to the test.
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            var (name, gameCode) = (player.User.name, player.User.gameCode);
            cable.Cut();
            UserManager.I.ChangeName("Nelly");
            UserManager.I.ChangeCountry("PT");
            FriendsManager.I.Hide(true);
            // The client changes nothing in advance: name and hiding stay as they were until the
            // server has answered.
            Assert.Equal((name, false), (player.User.name, FriendsManager.IsHidden));
            player.LiveUntil(static () => FriendsManager.IsHidden);
            player.SignInAgain();
            Assert.Equal(("Nelly", "PT"), (player.User.name, player.User.countryCode));

            ModalManager.I.OpenSettingsModal();
            player.LiveFor(.5);
            player.Find<SettingsModal>()!.Find<ScrollArea>()!.NormalizedPosition = 0;
            player.LiveFor(.2);
            player.Click(player.Find<SettingsModal>()!.Find<Button>("DeleteAccount")!);
            player.LiveFor(.5);
            // The dialog is already open, so it is the confirmation itself that meets the dead
            // line.
            cable.Cut();
            player.Click(player.Screen.FindAll<Button>().Single(static button => button.Text == "DELETE"));
            Assert.NotNull(player.User);
            player.LiveUntil(static () => UserManager.I.userData == null);
            player.SignInAgain();
            // The device is the same but its account is gone, so signing in yields a new account
            // with another code.
            Assert.NotEqual(gameCode, player.User.gameCode);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The server lays them there, and its answer is lost.</summary>
    [Fact]
    public async Task WhoeverTakesOtherDiceOnADyingLineThrowsThemOnceItIsBack()
    {
        await using var server = await World.StartAsync(new ServerSettings());
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            // The dice are given in the server's books, behind the client's back, so he has to
            // sign in again before he can choose them.
            new ServerView(server).Change(player.Device, (books, account) =>
                server.Get<RewardPayer>().Pay(books, account, [new() { type = GameRewardType.Dice, diceInfo = new() { diceId = "8", quantity = 1 } }]));
            player.SignInAgain();
            // For one second the client hears nothing, while the server still hears him. The line
            // is lost after half a second, when the answer is still held back.
            cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(1);
            CollectionRequests.EquipDice("8");
            player.LiveFor(.5);
            player.LoseLine(cable);
            player.CatchUp();
            Assert.Equal("8", player.User.GetDiceID());
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The server was restored from a backup that is older than he. No button would do anything.</summary>
    [Fact]
    public async Task WhoeverIsUnknownToTheServerWhenItIsBackBeginsAnew()
    {
        var settings = new ServerSettings { HasBots = false };
        var world = World.Of(await World.StartAsync(settings));
        // The block ends the player before the world is ended below.
        using (var player = new TablePlayer(world.Server, seed: 1))
        {
            await world.RestartAsync(settings);
            // The order matters: he first learns that he is no longer known, and only then is
            // greeted as a new player.
            player.WaitToRead("It has been a while. Please sign in again.");
            player.WaitToRead("Welcome to the table!");
        }
        await world.EndAsync();
    }

    /// <summary>The client comes back for a player who is gone, and says what it has to say for him.</summary>
    [Fact]
    public async Task ADeletedAccountIsGoneThoughTheAnswerIsLost()
    {
        List<string> faults = [];
        // Whatever the server logs lands in the list, and a single entry fails the test at its
        // end.
        await using var server = await World.StartAsync(new ServerSettings { Log = faults.Add });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            var isDone = false;
            // One second of delay leaves time to see the deletion in the books and cut the line
            // before the answer arrives.
            cable.Route.Slowness = TimeSpan.FromSeconds(1);
            PayloadSender.Change(UserPayloadURI.UserDelete, new WireMessage(), () => isDone = true);
            player.LiveUntil(() => server.Accounts.Change(books => books.FindByDevice(player.Device)) == null);
            cable.Cut();
            // The callback has to run although the first answer was lost, or this wait never
            // succeeds.
            player.LiveUntil(() => isDone && Network.IsConnected);
            // One more request in the name of the deleted account. The five seconds after it give
            // a fault time to reach the log.
            PayloadSender.RequestLobbyInfoGet();
            player.LiveFor(5);
        }, TaskCreationOptions.LongRunning);
        Assert.Empty(faults);
    }

    /// <summary>The player has the reward as soon as the level shows, and the server pays when it hears that the player has seen it.</summary>
    [Fact]
    public async Task ALevelThatIsSeenAsTheLineBreaksIsPaidOnceItIsBack()
    {
        await using var server = await World.StartAsync(new ServerSettings());
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            var before = player.Purse;
            var levels = server.Get<GameTables>().Levels;
            // Enough experience for level 4 at once, which leaves levels 2, 3 and 4 to be
            // celebrated, one dialog for each turn of the loop below.
            server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice(player.Device)!.Id, profile => profile.AddXp((int)levels.GetMinXpForLevel(4), levels)));
            player.SignInAgain();
            Assert.Equal(before, player.Purse);
            UserManager.I.CelebrateNow();
            cable.Route.Slowness = TimeSpan.FromSeconds(1);
            for (var level = 2; level <= 4; level++)
            {
                player.LiveFor(5);
                player.Click(player.Find<LevelupModal>()!.FindAll<Button>().Single());
                // With a delay of one second, the message that this level was seen is still under
                // way when the line goes.
                cable.Cut();
                player.LiveUntil(static () => Network.IsConnected);
            }
            player.LiveFor(5);
            Assert.Null(player.Find<LevelupModal>());
            var seen = player.Purse;
            Assert.True(seen.Gold > before.Gold);
            player.SignInAgain();
            // A reward that the server missed or paid twice would show as a different purse, and a
            // level it never heard of as a count above 0.
            Assert.Equal((seen, 0), (player.Purse, player.User.pendingLevelUps.Count));
        }, TaskCreationOptions.LongRunning);
    }
}
