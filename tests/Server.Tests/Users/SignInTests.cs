/*
 * Checks what a sign-in gives a player and what it must not give him: the same account after a
 * restart, notice of an update, the config tables, and for testers a purse of their choice. Most
 * tests start a server, enter with Player.EnterAsync under a device name, and send messages with
 * RouterHeader.User. A later SignInAsync brings the fresh record and also marks the point by which
 * the messages before it on that line have been handled. FullDisk is put into one server to make
 * sign-ins fail until its HasRoom is set.
 */
using Microsoft.Data.Sqlite;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;
using Ruzizezare.Siege;
using Ruzizezare.Worlds;
using static SQLitePCL.raw;

namespace Ruzizezare.Server.Tests.Users;

public class SignInTests
{
    [Fact]
    public async Task AGuestIsTheSamePlayerAfterARestart()
    {
        // The folder outlives the first server, so the second one finds the accounts there. Each
        // server is disposed at the end of its own block, which has to happen before the next may
        // open the folder.
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            UserPayload before;
            await using (var server = await World.StartAsync(Quick.Settings with { DataFolder = folder }))
            {
                using var guest = await Player.EnterAsync(server, "device");
                before = guest.User;
                Assert.True(before is { newlyCreated: true, coins: > 0, gems: > 0 });
                // Two names are sent without waiting in between: the later one must win, and it
                // must have been kept by the time the server stops.
                await guest.SendAsync(new NameChangeMessage { PayloadURI = UserPayloadURI.NameChange, Payload = new NameChange { name = "Ada" } }, RouterHeader.User);
                await guest.SendAsync(new NameChangeMessage { PayloadURI = UserPayloadURI.NameChange, Payload = new NameChange { name = "Eve" } }, RouterHeader.User);
                // The server stops while he is still in this game. The coins compared after the
                // restart are those from before it, so a game that was never finished may cost him
                // nothing.
                await guest.JoinAsync(Quick.PublicGame());

                // Two servers on the same accounts would undo each other's games.
                Assert.Equal(BooksTrouble.InUse, (await Assert.ThrowsAsync<BooksException>(() => World.StartAsync(Quick.Settings with { DataFolder = folder }))).Trouble);
            }
            await using (var server = await World.StartAsync(Quick.Settings with { DataFolder = folder }))
            {
                // This device comes first after the restart. If accounts went by the order of
                // arrival and not by the device, it would get the guest's userId.
                using var other = await Player.EnterAsync(server, "other device");
                using var guest = await Player.EnterAsync(server, "device");
                Assert.NotEqual(before.userId, other.User.userId);
                Assert.Equal((false, before.userId, before.gameCode, before.coins, before.gems),
                    (guest.User.newlyCreated, guest.User.userId, guest.User.gameCode, guest.User.coins, guest.User.gems));
                Assert.Equal("Eve", guest.User.name);
            }
        }
        finally
        {
            // Runs after the servers are disposed, also when an assertion has failed, so no
            // temporary folder stays behind.
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>The server itself knows whom it cannot play with any more. A host may ask for more, or only recommend it.</summary>
    [Theory]
    [InlineData("1.9.0", "", 1)]
    [InlineData("1.10.0", "", 0)]
    [InlineData("1.10.0", "1.11.0", 1)]
    [InlineData("1.11.0", "1.11.0", 2)]
    [InlineData("1.12.0", "1.11.0", 0)]
    [InlineData("1.13.0", "1.11.0", 0)]
    public async Task AnOldClientIsAskedToUpdate(string version, string oldest, int update)
    {
        // Three limits meet here: the server's own oldest version 1.10.0, the host's oldest, and
        // the host's newest 1.12.0. Below either oldest the answer is 1, below the newest alone it
        // is 2, otherwise 0. So 1.11.0 with the host's oldest at 1.11.0 gives 2. And 1.9.0 counts
        // as older than 1.10.0, which holds for numbers but not for text.
        var table = new AppConfig { clients = new() { oldest = oldest, newest = oldest == "" ? "" : "1.12.0" } };
        await using var server = await World.StartAsync(Quick.Settings with { OldestClient = new(1, 10, 0), Tables = [table] });
        using var player = await Player.EnterAsync(server, "device", new UserGet { appVersion = version });
        Assert.Equal(update, player.User.updateType);
    }

    /// <summary>Ids of social networks are no secret, so they open no account.</summary>
    [Fact]
    public async Task NobodySignsInWithAnotherPlayersNames()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var owner = await Player.EnterAsync(server, "device");
        using var thief = await Player.EnterAsync(server, "other device");
        // The ids come without any token. They are not refused but passed over, and the thief gets
        // his own record back.
        var record = await thief.SignInAsync(new UserGet { fbid = owner.User.userId, apid = owner.User.userId, name = owner.User.name });
        Assert.Equal(thief.User.gameCode, record.gameCode);
        Assert.NotEqual(owner.User.gameCode, record.gameCode);
    }

    /// <summary>The account of a new player is not kept then, and the next one gets its number.</summary>
    [Fact]
    public async Task WhoseSignInFailsDoesNotSpeakForTheNextPlayer()
    {
        await using var server = await World.StartAsync(Quick.Settings, typeof(FullDisk));
        var world = World.Of(server);
        // A bare Line takes the place of a Player, because this sign-in brings no record to wait
        // for.
        using var line = new Line(world.Connect());
        world.Await(() => line.JoinAsync("device"));
        Say(new UserGetMessage { PayloadURI = UserPayloadURI.UserGet, Payload = new UserGet() });
        // Reads past other messages until the failure is announced. HasRoom may be set only after
        // that, or else the first sign-in might still succeed.
        world.Await(async () =>
        {
            while (await line.ReceiveAsync() is not AnnouncementDataMessage { Payload.Title: "NOTHING_KEPT" })
            {
            }
        });
        server.Get<FullDisk>().HasRoom = true;
        using var next = await Player.EnterAsync(server, "other device");
        // The first line is still open. If it still spoke for the account that was not kept, whose
        // number the next player now has, this would rename him.
        Say(new NameChangeMessage { PayloadURI = UserPayloadURI.NameChange, Payload = new NameChange { name = "Eve" } });
        // The expected name is read before SignInAsync renews next.User, so a change to "Eve"
        // would show.
        Assert.Equal(next.User.name, (await next.SignInAsync()).name);

        void Say(WireMessage message)
        {
            message.RouterHeader = RouterHeader.User;
            world.Await(() => line.SendAsync(message));
        }
    }

    /// <summary>If he did not come in, nobody would notice, and the first real player would have to wait again.</summary>
    [Fact]
    public async Task ThePlayerOfTheRehearsalComesIn()
    {
        await using var server = await GameServer.StartAsync(Quick.Settings);
        await Rehearsal.SignInAsync(server.Address);
        // The rehearsal signs in with its class name as the device. FindByDevice finds an account,
        // and its Profile has a name, only if that sign-in went through.
        Assert.NotEmpty(server.Accounts.Change(static books => books.Read<Server.Users.Profile>(books.FindByDevice(nameof(Rehearsal))!.Id).Name));
    }

    [Fact]
    public async Task EveryTableIsAnnouncedAndSent()
    {
        var levels = new LevelConfig { version = 7, levels = [new Level { max = 10 }] };
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [levels] });
        using var player = await Player.EnterAsync(server, "device");
        Assert.Equal(7, player.User.configVersions![ConfigMap.Of<LevelConfig>().Type]);
        // The record names a version for each table that has a Push, and for no others. The host's
        // own table keeps the version 7 that it was given.
        Assert.Equal(ConfigMap.All.Count(static info => info.Push != null), player.User.configVersions.Count);

        Assert.Equivalent(levels, await FetchAsync<LevelConfig>());
        // This table and the next are not among the Tables handed over, so the server must have
        // contents of its own for them.
        Assert.Contains((await FetchAsync<ClassicBetConfig>()).betOptions!, static bet => bet.betAmount == 100);
        Assert.NotEmpty((await FetchAsync<HypergammonConfig>()).betOptions!);

        // T decides both the type that is asked for, by way of ConfigMap, and the class of message
        // that is awaited.
        async Task<T> FetchAsync<T>() where T : Config
        {
            await player.SendAsync(new GetConfigMessage { PayloadURI = ConfigURI.GetConfig, Payload = new GetConfig { type = ConfigMap.Of<T>().Type } }, RouterHeader.User);
            return (await player.ExpectAsync<ConfigMessage<T>>()).Payload!;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task OnlyTestersChooseTheirPurseAndLevel(bool isDevelopment)
    {
        await using var server = await World.StartAsync(Quick.Settings with { IsDevelopment = isDevelopment });
        using var player = await Player.EnterAsync(server, "device");
        var before = player.User;
        await player.SendAsync(new CustomUpdateMessage { PayloadURI = UserPayloadURI.CustomDataUpdate, Payload = new() { gold = 70, gems = -1, level = 3, xp = 5 } }, RouterHeader.User);
        var after = await player.SignInAsync();
        // The -1 leaves the gems as they are. Level 3 with 5 xp is kept as one sum: 120 + 210 for
        // the way to that level, plus 5, makes 335. Without IsDevelopment the request changes
        // nothing, and a new player has 0 xp.
        Assert.Equal(isDevelopment ? (70, before.gems, 120 + 210 + 5) : (before.coins, before.gems, 0), (after.coins, after.gems, after.xp));
        // The books must come to zero in both currencies even after a purse was set by hand.
        Assert.Equal((0, 0), server.Accounts.Change(static books => books.GetBalance()));
    }

    [Fact]
    public async Task WhatClientsReportCanBeAskedFor()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // Sends one report more than are kept, with Phylum from 0 to 500. The count stays at 500
        // and the last one is 500, so it is not the newest that has to go.
        for (var i = 0; i < 501; i++)
            await player.SendAsync(new ServerEventMessage { PayloadURI = UserPayloadURI.ServerEvent, Payload = new ServerEventPayload { Phylum = i } }, RouterHeader.User);
        // The reports get no answer that is awaited here. This one does, and it comes after them
        // on the same line, so the list is complete when it is read.
        await player.SignInAsync();
        Assert.Equal((500, 500), (server.UsageEvents.Count, server.UsageEvents[^1].Phylum));
    }

    /// <summary>Only another program hears of it. One whose line was lost has to come back by itself, whichever of its connections arrives first.</summary>
    [Theory]
    [InlineData("one", "other", true)]
    [InlineData(null, null, true)]
    [InlineData("one", "one", false)]
    public async Task ANewConnectionOfADeviceTakesThePlaceOfTheOldOne(string? oldRun, string? youngRun, bool isRefused)
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var old = await Player.EnterAsync(server, "device", run: oldRun);
        using var young = await Player.EnterAsync(server, "device", run: youngRun);
        WireMessage? last = null;
        // Reads the old line to its end. Other news may come before the refusal, so only the last
        // message counts; if there was none, the comparison below gives false.
        while (await old.ReadAsync() is { } message)
            last = message;
        Assert.Equal(isRefused, last?.RouterHeader == RouterHeader.ConnectionRefused);
        // Whatever became of the old connection, the young one must be of use.
        await young.JoinAsync(Quick.PublicGame());
    }

    /// <summary>
    /// Takes part in putting a user's record together, so its exception strikes in the middle of a
    /// sign-in. HasRoom begins as false: sign-ins fail until the test sets it.
    /// </summary>
    private sealed class FullDisk : IUserRecordPart
    {
        public bool HasRoom;

        public void AddTo(UserPayload record, Account account, Books books)
        {
            // SQLite reports a full disk with this code, and the test expects the player to be
            // told NOTHING_KEPT.
            if (!HasRoom)
                throw new SqliteException("There is no room.", SQLITE_FULL);
        }
    }
}
