/*
 * Checks that what a player owns survives a clock that jumps back and forth, and that older pass
 * records can still be read. GetEverythingAsync fills a data folder with something from each
 * feature, and the test copies it. One copy is then visited on many wild days while the other
 * rests. VisitAsync starts a server on a folder for one day and returns as text what the client is
 * told, which must be equal for both copies on the days that follow. State passes between visits
 * only through the files in the folder.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests;

/// <summary>The computer's clock leaps by days and years. A player who was there meanwhile has the same as one who was not.</summary>
public sealed class LeapTests : IDisposable
{
    /// <summary>
    /// The same device is used at every start, so that each new server finds the same player in the
    /// books.
    /// </summary>
    private const string Device = "device";
    /// <summary>
    /// 366 days span a full year, whether it is a leap year or not.
    /// </summary>
    private const int Year = 366;

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>
    /// xUnit calls this after each test. By then the servers have been disposed of at the end of
    /// the methods that started them.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task WhateverThePlayerHasOutlivesEveryLeapOfTheClock()
    {
        var (leaping, steady) = (Path.Combine(folder, "leaping"), Path.Combine(folder, "steady"));
        // Must be finished before the copy: its server is disposed of when it returns, and the
        // files are then no longer in use.
        await GetEverythingAsync(leaping);
        Directory.CreateDirectory(steady);
        // Copies only the files directly in the folder. If the server came to keep data in
        // subfolders, the steady player would lack it.
        foreach (var file in Directory.GetFiles(leaping))
            File.Copy(file, Path.Combine(steady, Path.GetFileName(file)));

        // Only the leaping folder goes through these days. It returns to day 0 after the leaps,
        // also after going straight from -400 to a year ahead, and ends there.
        foreach (var day in new[] { 0, -2, 0, -400, 0, 5, 0, Year, 0, -400, Year, 0, 5, 0 })
            await VisitAsync(leaping, day);
        // The next day; when most events have come round again; and when all have.
        foreach (var day in new[] { 1, 2, 10, 40 })
            Assert.Equal(await VisitAsync(steady, day), await VisitAsync(leaping, day));
    }

    /// <summary>Books from before rounds were laid aside by themselves.</summary>
    [Fact]
    public void OlderRecordsOfPassesAreStillRead()
    {
        // The old form has a list of rounds and keeps the rolls outside it. Reading takes the last
        // round, number 4 with 7 points, and puts the 5 rolls into it, while the one reward left
        // over stays.
        var pass = KeptJson.Read<PassRecords>("""{"Passes":{"1":{"Rounds":[{"Number":3,"Points":9},{"Number":4,"Points":7,"HasRoyalPass":true}],"Left":[{"tierID":2}],"RollsToCome":5}}}""")!.Passes[1];
        // Written and read once more, to show that the present form keeps the same values.
        var again = KeptJson.Read<PassRecords>(KeptJson.Write(new PassRecords { Passes = { [1] = pass } }))!.Passes[1];
        Assert.All([pass, again], static pass => Assert.Equal((4, 7, true, 5, 1), (pass.Round.Number, pass.Round.Points, pass.Round.HasRoyalPass, pass.Round.RollsToCome, pass.Left.Count)));
    }

    /// <summary>A player of forty days who has something in each feature.</summary>
    private static async Task GetEverythingAsync(string folder)
    {
        var clock = new Calendar { Days = -40 };
        await using var server = await StartAsync(folder, clock);
        using var player = await Player.EnterAsync(server, Device);
        using var friend = await Player.EnterAsync(server, "friend");
        server.Accounts.Change(static books => Quick.MakeMember(Device, books));
        // The loop counts with the server's own clock. He signs in on days -2 and -1, and the line
        // after the loop adds day 0, which makes three days in a row.
        for (clock.Days = -2; clock.Days < 0; clock.Days++)
            await player.SignInAsync();
        await player.SignInAsync();
        await LookAroundAsync(player);

        foreach (var (_, pack) in server.Get<GameTables>().GetConfig<StoreConfig>().GetAllPacks())
            await player.TellAsync(UserPayloadURI.TestPurchase, new TestPurchaseMessage { Payload = new() { packageId = pack.pkgId } });
        // Gives him points, tiers and packs directly. This has to come before the claims below,
        // which would otherwise find little or nothing to collect.
        await player.TellAsync(UserPayloadURI.CustomDataUpdate, new CustomUpdateMessage
        {
            Payload = new()
            {
                gold = 100_000,
                gems = 10_000,
                level = -1,
                xp = -1,
                superBoostTime = -1,
                userRating = -1,
                seasonPassTier = 10,
                xpBoostWinStreak = 3,
                onARollWinCount = 2,
                onARollRecoverCount = 1,
                reroZurerPoints = 300,
                reroZurerDiceRolls = 7,
                vadavariReroPoints = 300,
                vadavariReroDiceRolls = 7,
                puzzlesLastCompletedTileIndex = 2,
                ccWildCardsCount = 2,
                ccPacksToAdd = 3,
            },
        });
        await player.ExpectAsync<CustomUpdateMessage>();
        await player.TellAsync(UserPayloadURI.ClaimDailyLoginReward, new ClaimDailyLoginRewardMessage { Payload = new() { rewardFactor = 1 } });
        await player.TellAsync(UserPayloadURI.ClaimZedarovOdadirAmmo, new WireMessage());
        await player.TellAsync(UserPayloadURI.ClaimZedarovOdadirAmmo, new WireMessage { Sequence = 1 });
        await player.TellAsync(UserPayloadURI.StartLiveOpsRace, new WireMessage());
        await player.TellAsync(UserPayloadURI.StartVuriRivalRaceReq, new StartZeduRovodiRaceMessage { Payload = new() });
        await player.TellAsync(UserPayloadURI.ClaimSeasonPassTierRewards, new SeasonPassRewardsClaimMessage { Payload = new() { claimAllPending = true } });
        foreach (var pass in new[] { PassAddresses.ReroZurer, PassAddresses.VadavariRero })
            await player.TellAsync(pass.Claim, new PassMessage<PassRewardsClaimRequest> { Payload = new() { claimAll = true } });
        await player.SignInAsync();
        // Writes into the books what the requests above don't bring about: a tower shared with the
        // friend, ammo and a league score.
        server.Accounts.Change(books =>
        {
            var (own, other) = (books.FindByDevice(Device)!.Id, books.FindByDevice("friend")!.Id);
            server.Get<CoopEvent>().Change(own, books, record =>
            {
                record.Ammo = 9;
                record.Towers.Add(new() { Id = "tower", Partner = other, Place = 1, Own = 40 });
            });
            books.Change<LeagueRecord>(own, static record => record.Score = 4000);
            // A feature with rounds that keeps nothing of the player would not be tried.
            Assert.All(typeof(IRecord).Assembly.GetTypes().Where(static type => type.IsClass && type.IsAssignableTo(typeof(IRecord)) && IsRound(type)),
                type => Assert.Contains(own, GetOwners(type, books)));
        });
    }

    /// <summary>
    /// A type implements IRound with a concrete argument, so its generic definition is compared,
    /// not the interface itself.
    /// </summary>
    private static bool IsRound(Type type) => type.GetInterfaces().Any(static kind => kind.IsGenericType && kind.GetGenericTypeDefinition() == typeof(IRound<>));

    /// <summary>
    /// The record type is known only at run time, so FindAll is closed over it by reflection. This
    /// relies on FindAll having a single overload without parameters that returns a list of long,
    /// or the lookup, the call or the cast throws.
    /// </summary>
    private static List<long> GetOwners(Type record, Books books) => (List<long>)typeof(Books).GetMethod(nameof(Books.FindAll))!.MakeGenericMethod(record).Invoke(books, null)!;

    /// <summary>One start of the program.</summary>
    /// <returns>All that the client is told of the player.</returns>
    private static async Task<string> VisitAsync(string folder, int day)
    {
        // Each visit has its own server and calendar, so nothing held in memory carries over from
        // one day to the next.
        await using var server = await StartAsync(folder, new Calendar { Days = day });
        using var player = await Player.EnterAsync(server, Device);
        await player.SignInAsync(); // what was due is paid, and told
        return await LookAroundAsync(player);
    }

    private static async Task<string> LookAroundAsync(Player player)
    {
        await player.TellAsync(UserPayloadURI.LobbyInfoGetReq, new WireMessage());
        var lobby = (await player.ExpectAsync<LobbyInfoGetMessage>()).Payload!;
        await player.TellAsync(UserPayloadURI.GetCardCollectionAlbumData, new WireMessage());
        var album = (await player.ExpectAsync<CardCollectionAlbumDataMessage>()).Payload!;
        // Whatever is written below is compared letter by letter. A field that changes from one
        // sign-in to the next must be emptied here, or the two players differ without having lost
        // anything.
        var user = await player.SignInAsync();
        (user.activeOffers, user.SessionID) = (null, null); // others every few minutes, and at each sign-in
        if (user.leaguePacket?.leagueData is { } league)
            (league.lastLeagueRewards, league.lastSeasonRewards) = (null, null); // are in the purse, and were perhaps told before
        return string.Join('\n', KeptJson.Write(user), KeptJson.Write(lobby), KeptJson.Write(album));
    }

    /// <summary>
    /// The folder decides whose state is loaded: two starts on the same one continue the same
    /// books.
    /// </summary>
    private static Task<GameServer> StartAsync(string folder, Calendar clock) => World.StartAsync(Quick.Settings with { DataFolder = folder, Clock = clock });
}
