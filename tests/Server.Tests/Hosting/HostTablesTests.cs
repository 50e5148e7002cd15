/*
 * Checks how tables that a host puts into the folder "tables" of the data folder replace the
 * shipped ones. The tests write such files first and then build GameTables or start a server, and
 * look at the values, the table versions, the log and the refusals. A fault either ends the start
 * with a TableException or leaves one line in the log, depending on its kind and on whose server
 * it is. The later tests play on changed tables, to see what becomes of switched-off offers, of
 * tickets and of games whose stake is gone.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Hosting;

public sealed class HostTablesTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case finds the tables or
    /// accounts of another, and Dispose removes the folder after each.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("host").FullName;

    /// <summary>
    /// Quick.Settings without this folder serves the tests as the measure for the shipped tables,
    /// so the two must not be mixed up when versions are compared.
    /// </summary>
    private ServerSettings Settings => Quick.Settings with { DataFolder = folder };

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Has to be called before the GameTables or the server that shall see the change is made. The
    /// name is taken as it is, so that a test can also write files that are no tables. Creating a
    /// folder that is there already does nothing.
    /// </summary>
    private void Change(string name, string json)
    {
        Directory.CreateDirectory(Path.Combine(folder, "tables"));
        File.WriteAllText(Path.Combine(folder, "tables", name), json);
    }

    [Fact]
    public void WhatAChangedTableLeavesOutIsAsShippedAndItsListsCountWhole()
    {
        var log = new List<string>();
        var shipped = new GameTables(Quick.Settings);
        // The file begins with a byte order mark, which must not count as broken JSON. Its list
        // has one stake and two names that the table does not know, WPP and tomorrow.
        Change("classic_bet_config.json", "\uFEFF" + """{ "BO": [{ "ID": "a", "BA": 300, "TT": 30, "WP": 80, "WPP": 2 }], "tomorrow": 1 }""");
        // This is not even JSON. As the log below has just two lines, both about the other file, a
        // name that ends in .old is neither read nor complained of.
        Change("classic_bet_config.json.old", "not a table");
        var tables = new GameTables(Settings with { Log = log.Add });
        var stakes = tables.GetConfig<ClassicBetConfig>();
        // A list replaces the shipped one as a whole. Were the two merged, there would be more
        // than this one stake.
        Assert.Equal(300, Assert.Single(stakes.GetBetOptions()).betAmount);
        // The file does not mention this value, so it must be the shipped one.
        Assert.Equal(shipped.GetConfig<ClassicBetConfig>().xpsOnWin, stakes.xpsOnWin);
        // Each table has a version of its own, and only that of the changed table may differ from
        // the shipped one.
        var differing = Assert.Single(tables.Versions, table => shipped.Versions[table.Key] != table.Value);
        Assert.Equal(ConfigMap.Of<ClassicBetConfig>().Type, differing.Key);
        // A name that there is not may be misspelt.
        Assert.Collection(log, static line => Assert.Contains(" BO[0].WPP,", line), static line => Assert.Contains(" tomorrow,", line));
    }

    [Theory]
    [InlineData("level_config.json", "{ \"levels\": [\n  { \"max\": 10 }\n  { \"max\": 20 }\n] }", "Line 3")]
    [InlineData("level_config.json", """{ "levels": [{ "max": "ten" }] }""", "levels[0].max")]
    [InlineData("gift_config.json", """{ "gifts": { "tea": { "cost": 3000000000 } } }""", "gifts.tea.cost")]
    [InlineData("level_config.json", """{ "levels": [{ "max": 10, "coins": -5 }] }""", "levels[0].coins")]
    [InlineData("level_config.json", """{ "levels": [null] }""", "levels[0]")]
    [InlineData("level_config.json", """{ "levels": [], "levels": [] }""", "levels")]
    [InlineData("level_config.json", "", "Line 1")]
    [InlineData("vip_store_section_config.json", """{ "packs": [{ "id": "ruz_vip_store_gold_5usd", "curr": "USD", "cost": "5" }] }""", "packs[0].cost must be 5.00")]
    [InlineData("level_config.json", "[]", "Line 1")]
    [InlineData("levels.json", "{}", "no table")]
    [InlineData("country_config.json", "{}", "own program")]
    [InlineData("classic_bet_config.json", """{ "BO": [{ "ID": "a", "BA": 0 }] }""", "BO[0].BA")]
    [InlineData("classic_bet_config.json", """{ "BO": [{ "ID": "a", "BA": 200 }, { "ID": "b", "BA": 100 }] }""", "BO[1].BA")]
    [InlineData("classic_bet_config.json", """{ "BO": [] }""", "BO")]
    [InlineData("classic_bet_config.json", """{ "BO": [{ "ID": "a", "BA": 300 }] }""", "BO[0].TT")]
    [InlineData("classic_bet_config.json", """{ "BO": [{ "ID": "a", "BA": 300, "TT": 30 }] }""", "BO[0].WP")]
    [InlineData("classic_bet_config.json", """{ "AIBO": { "ID": "all", "BA": 300 } }""", "AIBO.TT")]
    [InlineData("tournament_config.json", """{ "TBO": [{ "ID": "a", "BA": 300, "TT": 30 }] }""", "TBO[0].FPW")]
    [InlineData("level_config.json", """{ "levels": [{ "max": 2000000000 }, { "max": 2000000000 }] }""", "levels")]
    [InlineData("level_config.json", """{ "levels": [{ "max": 10, "coins": 1e15 }] }""", "levels[0].coins")]
    [InlineData("classic_bet_config.json", """{ "AIBO": { "XPM": 1e999 } }""", "AIBO.XPM")]
    [InlineData("store_config.json", """{ "gems": [{ "cost": "\ud800" }] }""", "gems[0].cost")]
    [InlineData("store_config.json", """{ "gems": [{ "\ud800": 1 }] }""", "half a letter")]
    [InlineData("tournament_config.json", """{ "TBO": [{ "ID": "a" }] }""", "TBO[0].BA")]
    [InlineData("private_bet_config.json", """{ "BO": [{ "ID": "private", "BA": 50 }] }""", "BO[0].BA")]
    [InlineData("daily_quest_config.json", """{ "quests": { "dear": { "qt": 4, "goal": 1 } } }""", "quests.dear.lv")]
    [InlineData("puzzles_bet_config.json", """{ "BO": [{ "ID": "puzzles_free", "BA": 0, "TT": 30 }] }""", "puzzles_250")]
    [InlineData("puzzles_config.json", """{ "stages_info": { "0": { "tiles": { "3": { "bid": "none" } } } } }""", "stages_info.0.tiles.3.bid")]
    [InlineData("zida_vuva_config.json", """{ "ARN": { "1": { "BC": { "BO": [{ "BA": 0 }] } } } }""", "ARN.1.BC.BO[0].ID")]
    [InlineData("puzzles_config.json", """{ "stages_info": { "0": { "tiles": {} } } }""", "stages_info.0.tiles")]
    [InlineData("vip_classic_bet_config.json", """{ "AIBO": { "ID": "all", "BA": 100 } }""", "AIBO")]
    [InlineData("co_op_event_config.json", """{ "objv": 5 }""", "objv")]
    [InlineData("ad_reward_config.json", """{ "RB": { "1": { "1": {}, "3": {} } } }""", "RB.1")]
    [InlineData("live_ops_race_config.json", """{ "rli": { "1": { "pc": 6 } } }""", "rli.1")]
    [InlineData("zedu_rovodi_config.json", """{ "epc": {} }""", "epc")]
    [InlineData("card_collection_config.json", """{ "cs": { "1": {} } }""", "cs")]
    [InlineData("league_config.json", """{ "bucket_size": 2 }""", "bucket_size")]
    [InlineData("league_config.json", """{ "leagues": [{}, {}, {}, {}, {}, {}, {}] }""", "leagues")]
    [InlineData("rero_zurer_config.json", """{ "ammo_capacity": 0 }""", "ammo_capacity")]
    [InlineData("rero_zurer_config.json", """{ "tumbler_dice_purchase_count": 0 }""", "tumbler_dice_purchase_count")]
    [InlineData("vadavari_rero_config.json", """{ "tiers": { "19": { "tier_id": 19 } } }""", "tier_deltas")]
    [InlineData("vadavari_rero_config.json", """{ "tiers": { "1": {} } }""", "tiers ")]
    [InlineData("vadavari_rero_config.json", """{ "propeller_roll_multiplier": [] }""", "propeller_roll_multiplier")]
    [InlineData("slot_wheel_progress_points_config.json", """{ "slot_progress_points": { "7": 10 } }""", "slot_progress_points")]
    [InlineData("co_op_event_ammo_cost_multiplier_config.json", """{ "multiplier_ammo_cost_map": { "0": 1 } }""", "multiplier_ammo_cost_map")]
    [InlineData("co_op_event_objective_stage_details_config.json", """{ "stages": { "1": { "stage_id": 1 } } }""", "stages.1.cumulative_points")]
    [InlineData("co_op_event_objective_stage_details_config.json", """{ "stages": { "1": { "cumulative_points": 10 } } }""", "stages.1.stage_id")]
    [InlineData("zedarov_odadir_config.json", """{ "total_levels": 0 }""", "total_levels")]
    [InlineData("app_config.json", """{ "clients": { "newest": "soon" } }""", "clients.newest")]
    [InlineData("app_config.json", """{ "clients": { "newest": "1.1.0", "oldest": "1.2.0" } }""", "clients.oldest")]
    [InlineData("switches_config.json", """{ "music": "loud" }""", "music")]
    [InlineData("switches_config.json", """{ "store_packs": 3 }""", "store_packs")]
    public async Task ABrokenTableEndsTheStartInOneSentence(string name, string json, string place)
    {
        Change(name, json);
        // The refusal has to come out of the start itself, so no server is left that would need
        // disposing.
        var refusal = await Assert.ThrowsAsync<TableException>(() => World.StartAsync(Settings));
        // The message begins with the full path, so the host knows which file to open, and the
        // place within it follows.
        Assert.StartsWith($"{Path.Combine(folder, "tables", name)}: ", refusal.Message);
        Assert.Contains(place, refusal.Message);
        // Even what a JSON parser has to say about a fault must fit into the one line.
        Assert.DoesNotContain('\n', refusal.Message);
    }

    /// <summary>What a host may well want: other events, shorter or longer, or dearer.</summary>
    [Theory]
    [InlineData("league_config.json", """{ "bucket_size": 6 }""")]
    [InlineData("league_config.json", """{ "leagues": [{ "type": "Bronze" }, { "type": "Silver" }] }""")]
    [InlineData("rero_zurer_config.json", """{ "tumbler_dice_purchase_gems": 0, "tumbler_dice_roll_multiplier": [1, 20] }""")]
    [InlineData("vadavari_rero_config.json", """{ "tiers": { "1": { "tier_id": 1 }, "2": { "tier_id": 2 } }, "propeller_per_fill": 0 }""")]
    [InlineData("vadavari_rero_config.json", """{ "tier_deltas": [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 110, 120, 130, 140, 150, 160, 170, 180, 190] }""")]
    [InlineData("slot_wheel_progress_points_config.json", """{ "slot_progress_points": { "6": 5, "5": 5, "4": 0, "3": 5, "2": 5, "1": 5 } }""")]
    [InlineData("co_op_event_ammo_cost_multiplier_config.json", """{ "multiplier_ammo_cost_map": { "10": 9, "1": 1 } }""")]
    [InlineData("co_op_event_objective_stage_details_config.json", """{ "stages": { "1": { "stage_id": 1, "cumulative_points": 50 } }, "grand_rewards": [] }""")]
    [InlineData("zedarov_odadir_config.json", """{ "total_levels": 3, "check_point_levels": [], }""")]
    [InlineData("app_config.json", """{ "addresses": { "game": "https://game.example/new", "support": "me@game.example" }, "clients": { "newest": "1.1.0", "oldest": "1.1.0" } }""")]
    public void WhatAHostMayWishForIsTaken(string name, string json)
    {
        // Each file changes only some of its table, and the rest is filled up from the shipped
        // one. The comma before the closing brace in the case with total_levels is meant to be
        // accepted, unlike the missing comma among the broken tables.
        Change(name, json);
        // With Assert.Fail as the log, the first line written to it fails the test, so these files
        // must pass without even a warning.
        var tables = new GameTables(Settings with { Log = Assert.Fail });
        // One version must differ, and just one. This also shows that the file was read at all,
        // since an ignored one would leave every version as shipped.
        Assert.Single(new GameTables(Quick.Settings).Versions, table => tables.Versions[table.Key] != table.Value);
    }

    /// <summary>Such a server is in order, but it does not do what its host expects.</summary>
    [Theory]
    [InlineData("switches_config.json.txt", "{}")]
    [InlineData("switches_config.JSON", "{}")]
    [InlineData("season_pass_config.json", """{ "tiers": { "31": { "tier_id": 31 } } }""", "tier_deltas")]
    [InlineData("vip_store_section_config.json", """{ "packs": [{ "id": "friends_pack", "curr": "USD", "cost": "2.49" }] }""", "packs[0].cost")]
    [InlineData("daily_login_reward_config.json", """{ "giftDays": [], "rewards": { "days": [{}, {}, {}, {}, {}, {}, {}, {}] } }""", "rewards.days")]
    [InlineData("daily_login_reward_config.json", """{ "rewards": { "days": [{ "gold": 500 }] } }""", "rewards.mlsr")]
    [InlineData("level_config.json", "{ \"levels\": [{ \"max\": 100, \"sign\": \"Anf\uFFFDnger\" }] }", "UTF-8")]
    [InlineData("zida_vuva_config.json", """{ "ARN": { "1": { "bots": { "2": { "name": "Ada" } }, "BC": { "BO": [{ "ID": "a", "BA": 0, "TT": 30 }] } } } }""", "ARN.1.bots.2.key")]
    [InlineData("app_config.json", """{ "clients": { "newest": "1.1.0" } }""", "addresses.game")]
    [InlineData("app_config.json", """{ "clients": { "oldest": "1.1.0" } }""", "addresses.game")]
    [InlineData("app_config.json", """{ "addresses": { "game": "game.example" } }""", "addresses.game")]
    [InlineData("app_config.json", """{ "addresses": { "home": "mailto:me@game.example" } }""", "addresses.home")]
    [InlineData("app_config.json", """{ "addresses": { "support": "me at example" } }""", "addresses.support")]
    [InlineData("store_config.json", """
        { "cohorted_store_sections": { "gold": { "0": [{}] }, "boost": { "0": [{}] }, "seasonpass": { "0": [{}] }, "card": { "0": [{}] }, "ccsale": { "0": [{}] },
          "collectiblessale": { "0": [{}] }, "rerozurer": { "0": [{}] }, "vadavarirero": { "0": [{}] } } }
        """, "cohorted_store_sections.gem")]
    public void WhatAHostHardlyMeansIsNamedInTheLog(string name, string json, string trouble = "")
    {
        // The first two cases name no trouble, because the file's name is what is wrong there: one
        // ends in .txt, the other in capitals. For them only the path at the beginning of the line
        // is compared. In the case with UTF-8 the text holds the character U+FFFD, which decoders
        // put where bytes could not be read.
        Change(name, json);
        var log = new List<string>();
        // Only the constructor is of interest. It must not throw here, which is what sets these
        // cases apart from the broken tables.
        _ = new GameTables(Settings with { Log = log.Add });
        // One trouble gives one line. In the case with eight sections only "gem" is named, though
        // the file says nothing about it.
        var line = Assert.Single(log);
        Assert.StartsWith($"{Path.Combine(folder, "tables", name)}: ", line);
        Assert.Contains(trouble, line);
    }

    /// <summary>Then nobody can tell what was changed, and by the shipped tables another game would be played. So the player's own server does not start either.</summary>
    [Theory]
    [InlineData("tables/classic_bet_config.json/", "classic_bet_config.json: It is a folder")]
    [InlineData("tables", "tables: It is a file")]
    public async Task WhatIsNoFolderOfTablesEndsEveryStart(string place, string trouble)
    {
        // The slash at the end tells the cases apart. With it, a folder takes the name of a table,
        // and its parent "tables" is created along with it. Without it, a plain file stands where
        // the folder "tables" belongs.
        if (place.EndsWith('/'))
            Directory.CreateDirectory(Path.Combine(folder, place));
        else
            File.WriteAllText(Path.Combine(folder, place), "");
        // Both kinds of server are tried, because a player's own server gets over a broken table
        // but must not get over this.
        foreach (var isPlayersOwn in new[] { false, true })
            Assert.Contains(trouble, (await Assert.ThrowsAsync<TableException>(() => World.StartAsync(Settings with { IsPlayersOwn = isPlayersOwn }))).Message);
    }

    /// <summary>The player has no server to mend, and may never have heard of tables.</summary>
    [Fact]
    public async Task TheProgramsOwnServerPlaysByTheShippedTableInstead()
    {
        // Of these four files, three cannot be used: a stake of 0, a text that breaks off after
        // its first brace, and a file that another program holds open. The gift table between them
        // is in order and has to count all the same.
        Change("classic_bet_config.json", """{ "BO": [{ "ID": "a", "BA": 0 }] }""");
        Change("level_config.json", "{");
        Change("gift_config.json", """{ "gifts": { "tea": { "cost": 70 } } }""");
        Change("dice_config.json", "{}");
        // FileShare.None makes the server's attempt to open the file fail. The handle is declared
        // before the server, so it is released after it, and still before Dispose deletes the
        // folder.
        using var editor = File.Open(Path.Combine(folder, "tables", "dice_config.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var log = new List<string>();
        await using var server = await World.StartAsync(Settings with { IsPlayersOwn = true, Log = log.Add });
        var tables = server.Get<GameTables>();
        // The stake of 100 is the first of the shipped ones, so the broken table was given up as a
        // whole, while the tea costs 70 as the host wrote it.
        Assert.Equal((100, 70), (tables.GetConfig<ClassicBetConfig>().GetBetOptions()[0].betAmount, tables.GetConfig<GiftConfig>().gifts!["tea"].cost));
        Assert.NotEmpty(tables.GetConfig<LevelConfig>().levels!);
        // One line each for the stakes, the levels and the dice, and none for the gifts.
        Assert.Equal(3, log.Count);
    }

    /// <summary>The game does not offer it, but another program might ask for it.</summary>
    [Fact]
    public async Task NobodyGetsWhatTheHostHasSwitchedOff()
    {
        // Two offers are switched off. The third switch turns card picks on, which the second half
        // of the test needs, since a second card can be asked for only after a first.
        Change("switches_config.json", """{ "vip": false, "second_card_for_a_clip": false, "card_picks_for_all_levels": true }""");
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "device");
        // The experience is written straight into the books, past the rules of play, so that a
        // beginner's level does not stand in the way of what is asked for below.
        server.Accounts.Change(static books => books.Change<Server.Users.Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));
        // Both ways to the VIP pass are tried, the payment and the free trial, and each has to
        // answer with an error of its own.
        Assert.NotEqual(0, (await Buying.OpenPaymentAsync(player, "ruz_vip_pass_9.99usd")).ErrorCode);
        await player.SendAsync(new VipFreeTrialClaimMessage { PayloadURI = UserPayloadURI.VipFreeTrialClaim, Payload = new() { PackID = player.User.vipData!.NextFreePackID } }, RouterHeader.User);
        Assert.NotEqual(0, (await player.ExpectAsync<VipFreeTrialClaimAckMessage>()).Payload!.Error);

        await player.SendAsync(new CardSelectMessage { PayloadURI = UserPayloadURI.CardSelectResponse, Payload = new() { multiplier = 1 } }, RouterHeader.User);
        // The first card is given as usual. So the refusal that follows is about the second card
        // and not about cards as such.
        Assert.True((await player.ExpectAsync<CardSelectResponseMessage>()).Payload!.quantity > 0);
        await player.SendAsync(new CardSelectAgainMessage { PayloadURI = UserPayloadURI.CardBonusSelectAgain }, RouterHeader.User);
        Assert.NotEqual(0, (await player.ExpectAsync<CardSelectAgainAckMessage>()).Payload!.errorCode);
    }

    /// <summary>Levels and offers go on bringing tickets for the shipped stakes, and players may have some from before.</summary>
    [Fact]
    public async Task AFreeTicketForAStakeThatIsNotThereIsWorthItsGold()
    {
        // From here on 300 is the only classic stake. The tables of other kinds of room stay as
        // shipped.
        Change("classic_bet_config.json", """{ "BO": [{ "ID": "a", "BA": 300, "TT": 30, "WP": 80 }] }""");
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "device");
        // Only the first ticket has lost its stake. The second is for the stake that is left, and
        // the third has the same 100 but belongs to another kind of room, whose stakes did not
        // change.
        var tickets = new[] { (100, RoomType.Classic), (300, RoomType.Classic), (100, RoomType.Hypergammon) }
            .Select(static ticket => new GameRewardsInfo { type = GameRewardType.BetTicket, betTicket = new() { betAmount = ticket.Item1, roomType = ticket.Item2 } });
        // Paying and reading the gold happen in one change of the books, so nothing can come
        // between the two.
        var (paid, gold) = server.Accounts.Change(books =>
            (server.Get<RewardPayer>().Pay(books, books.FindByDevice("device")!.Id, tickets), books.FindByDevice("device")!.Gold));
        // What is reported as paid keeps the order of the tickets, with gold in the place of the
        // one that could not be used. Its worth is the stake itself, 100.
        Assert.Equal([GameRewardType.Gold, GameRewardType.BetTicket, GameRewardType.BetTicket], paid.Select(static reward => reward.type));
        Assert.Equal(player.User.coins + 100, gold);

        // These tickets go into the books directly and not through RewardPayer, as if they had
        // been there since before the tables changed. That leaves it to the sign-in to exchange
        // them.
        server.Accounts.Change(static books =>
        {
            foreach (var stake in new[] { 100, 100, 250, 300 })
                books.GiveTicket(books.FindByDevice("device")!.Id, stake, RoomType.Classic);
        });
        // Signing in twice shows that the exchange happens once: the second time neither the gold
        // nor the tickets may differ.
        foreach (var _ in new[] { "first", "second" })
        {
            var user = await player.SignInAsync();
            // The gold grows by 100 + 100 + 250 = 450. For 300 there are two tickets, one from the
            // payment above and one from the books. The Hypergammon ticket for 100 is still there,
            // although the classic ones beside it are gone.
            Assert.Equal((gold + 450, "100: 0 and 1, 250: 0 and 0, 300: 2 and 0"),
                (user.coins, string.Join(", ", user.betTickets!.OrderBy(static stake => stake.Key).Select(static stake => $"{stake.Key}: {stake.Value.classic} and {stake.Value.hypergammon}"))));
        }
    }

    /// <summary>In a tournament the loser of a first game is out, and whoever has won one has paid for a final that will not come.</summary>
    [Theory]
    [InlineData("classic_bet_config.json", "BO", MatchType.MatchMaking, 250, 2)]
    [InlineData("tournament_config.json", "TBO", MatchType.Tournament, 1000, 4)]
    public async Task TheStakesOfARunningGameGoBackIfThereIsNoSuchStakeAnyMore(string table, string stakes, MatchType matchType, long stake, int seats)
    {
        var wish = Quick.PublicGame(stake);
        wish.matchType = matchType;
        long start;
        // This server must be gone before the table is changed and a second one starts on the same
        // folder, because the second is to find the running game in what the first has kept.
        await using (var server = await World.StartAsync(Settings))
        {
            var players = await Task.WhenAll(Enumerable.Range(0, seats).Select(i => Player.EnterAsync(server, $"device{i}")));
            // Taken before anybody joins, so it is the amount without the stake. It is compared
            // with every player later, which works because they are all new and begin with the
            // same gold.
            start = players[0].User.coins;
            foreach (var player in players)
                await player.JoinAsync(wish);
            // All are seated before anyone waits for the start, since the game needs every seat
            // taken. Waiting for each player makes sure that the stakes are paid when the server
            // closes.
            foreach (var player in players)
                await player.ExpectAsync<GameStartMessage>();
            if (matchType == MatchType.Tournament)
            {
                // The first player gives up, so his opponent wins a first game. This relies on
                // players 0 and 1 being seated against each other, while 2 and 3 are still
                // playing.
                await players[0].SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() });
                await players[1].ExpectAsync<GameEndMessage>();
            }
        }
        // The only stake left is 77, so neither 250 nor 1000 exists any more. With two dollar
        // signs only double braces are filled in, and the single ones belong to the JSON. FPW is
        // there for the tournament table, which refuses a stake without it.
        Change(table, $$"""{ "{{stakes}}": [{ "ID": "other", "BA": 77, "TT": 30, "WP": 80, "FPW": 2 }] }""");
        await using (var server = await World.StartAsync(Settings))
            for (var i = 0; i < seats; i++)
            {
                using var player = await Player.EnterAsync(server, $"device{i}");
                var isOut = matchType == MatchType.Tournament && i == 0;
                // Player 0 of the tournament has lost by the rules and stays 1000 short. The other
                // three have their whole stake back, as have both players of the classic game.
                Assert.Equal(isOut ? start - stake : start, player.User.coins);
                // Whoever got his stake back is also told that the game is lost. The one who was
                // out already had no game left, so he hears nothing.
                Assert.Equal(isOut ? null : "GAME_LOST", (await player.CheckAsync()).errorMessage);
            }
    }

    [Fact]
    public void TheShippedTablesAreInOrder()
    {
        var tables = new GameTables(Quick.Settings);
        foreach (var file in Directory.GetFiles(ShippedTables.Folder, "*.json"))
        {
            // Single fails if a shipped file belongs to no known table, or to more than one, so a
            // file that is added or renamed without its entry is caught here.
            var info = ConfigMap.All.Single(info => info.FileName == Path.GetFileNameWithoutExtension(file));
            Assert.Empty(ShippedTables.Read(file, info.Class)!.FindFaults(tables));
            // Tables that are not the host's are left out, because a copy of one would end the
            // start, as the case with country_config.json shows.
            if (info.IsHosts)
                Change(Path.GetFileName(file), File.ReadAllText(file));
        }
        // Whoever begins with a copy of all of them changes nothing.
        Assert.Equal(tables.Versions, new GameTables(Settings with { Log = Assert.Fail }).Versions);
    }
}
