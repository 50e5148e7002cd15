/*
 * Changes the player's account straight in the server's books, so that a walk reaches states that
 * clicking would hardly bring about. PlayForYears makes a veteran of him in one change of the
 * books, does six drawn deeds and his passion if he has one, and then restarts the program.
 * PlayElsewhere does a single deed to the account with a given game code. Both draw from the table
 * deedsElsewhere, whose longer entries are FindCards and FindPartner. The choices come from the
 * walk's seeded generators, so the order and number of draws decide what a seed replays.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Island;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Worlds.Walks;

// What the player does on another device while the program is closed here. Much of what there is to see takes weeks of play, or luck.
internal sealed partial class Walker
{
    /// <summary>
    /// "wins presents" draws three of these with GetItems, which may pick the same one twice. The
    /// objects are static and shared by the walks, so treat them as read-only.
    /// </summary>
    private static readonly GameRewardsInfo[] presents =
    [
        Ammo(FeatureType.ZedarovOdadir, 20),
        Ammo(FeatureType.RERO_ZURER, 20),
        Ammo(FeatureType.VadavariRero, 20),
        new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 1 } },
        new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 3 } },
        new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 15 } },
        new() { type = GameRewardType.BetTicket, betTicket = new() { betAmount = 100 } },
        new() { type = GameRewardType.Gem, gem = 30 },
    ];

    /// <summary>
    /// What is the text for the notes, completed by "on another device". Do runs inside a change of
    /// the books and gets the account's id. PlayForYears may draw the same deed more than once, so
    /// each has to bear repetition. Adding or moving an entry changes what existing seeds play.
    /// </summary>
    private static readonly (string What, Action<GameServer, Books, long, Random> Do)[] deedsElsewhere =
    [
        ("wins presents", static (server, books, account, chance) => server.Get<RewardPayer>().Pay(books, account, chance.GetItems(presents, 3))),
        ("wins hammers", static (server, books, account, _) => server.Get<RewardPayer>().Pay(books, account, [Ammo(FeatureType.ZedarovOdadir, 60)])),
        ("comes far on the leaderboard", static (server, books, account, chance) =>
            books.Change<LeaderboardRecord>(account, record => record.Scores[server.Get<Almanac>().GetPeriod(Cycle.Week).Number] = chance.Next(50, 2000))),
        ("comes far on the members' board", static (server, books, account, chance) =>
            books.Change<VipWeekRecord>(account, record => record.Scores[server.Get<Almanac>().GetPeriod(Cycle.Week).Number] = Pick(chance, [2000, 100_000, 350_000, 1_000_000]))),
        ("overtakes somebody in the league", static (server, books, account, chance) =>
        {
            // Without a membership there is nothing to change or write.
            if (server.Get<Leagues>().Open(account, books) is not { } member)
                return;
            // Half the time he is put into the highest tier, before his group is looked up with
            // the changed member.
            if (chance.Next(2) == 0)
                member.Data.currentTier = member.PlaysIn = server.Get<Leagues>().Table.HighestTier;
            // One point more than a random rival: 120 there makes 121 here. The score is replaced,
            // not added to.
            member.Score = 1 + Pick(chance, server.Get<Leagues>().GetGroup(member, books).Rivals).Score;
            books.Write(account, member);
        }),
        ("digs on the island", static (server, books, account, chance) =>
        {
            var island = server.Get<Island>();
            var record = island.Open(books, account);
            // With 50 levels this is 2, something from 2 to 49, or 50. It has to come before the
            // next line, which counts the levels below the one reached as finished.
            island.GoTo(record, Pick(chance, [2, chance.Next(2, island.Table.NumLevels), island.Table.NumLevels]));
            (record.FinishedLevels, record.Bomb, record.KnowsChests) = (record.Level - 1, null, true);
            (record.HasFreeAmmo, record.Ammo) = (true, Pick(chance, [0, 40, 40]));
            books.Write(account, record);
        }),
        ("rolls all dice and propellers", static (server, books, account, _) =>
        {
            foreach (var pass in new AmmoPass[] { server.Get<ReroZurer>(), server.Get<VadavariRero>() })
                pass.Change(books, account, static record => (record.Round.Rolls, record.Round.HasFreeRolls) = (0, true));
        }),
        ("finds all cards but one", FindCards),
        ("finds somebody to build with", FindPartner),
        ("wins trophies", static (_, books, account, chance) => books.Change<Profile>(account, profile =>
        {
            profile.Trophies.Trophy += chance.Next(10, 200);
            // The record never falls below the present count: with 100 trophies and a record of
            // 150, winning 80 lifts both to 180, while winning 20 gives 120 and leaves 150.
            profile.Trophies.MaxTrophyReached = Math.Max(profile.Trophies.MaxTrophyReached, profile.Trophies.Trophy);
        })),
        ("wins game after game", static (_, books, account, chance) => books.Change<Profile>(account, profile => profile.Games.winStreak += chance.Next(3, 8))),
    ];

    private static GameRewardsInfo Ammo(FeatureType feature, int count) =>
        new() { type = GameRewardType.EventAmmo, eventAmmoInfo = new() { EventType = (int)feature, AmmoCount = count } };

    private static void FindCards(GameServer server, Books books, long account, Random chance)
    {
        var albums = server.Get<CardAlbums>();
        var record = albums.Open(account, books);
        // Skip(1) leaves the first missing card missing. If A, B and C are missing, B and C are
        // added; if one or none is missing, nothing is, so a second run doesn't complete the
        // album.
        foreach (var card in albums.GetTable(record.Number).Cards.Where(card => !record.Album.IsCardOwned(card)).Skip(1))
            record.Album.AddCard(card);
        record.Album.AddPacks(1);
        albums.Save(record, account, books);
    }

    private static void FindPartner(GameServer server, Books books, long account, Random chance)
    {
        // Gives up if there are no companions, or if the one picked is a friend already. The pick
        // stands behind the first test because it needs a list that isn't empty.
        if (books.FindAll<CompanionRecord>() is not { Count: > 0 } companions || Pick(chance, companions) is var partner && books.AreBuddies(account, partner))
            return;
        // Done to the relations of both, each with the other's id. Forget goes before Add, so that
        // it can't touch the new friendship.
        books.ChangeBoth(account, partner, static (relations, other) =>
        {
            relations.Forget(other);
            relations.Buddies.Add(other);
        });
        var partners = server.Get<CoopPartners>();
        // The companion invites and the player accepts, naming him by his game code; the
        // invitation has to exist first.
        partners.Invite(partner, account, books);
        partners.Accept(account, books.Find(partner)!.GameCode, books);
    }

    /// <summary>Comes back as somebody who knows the game, and to whom most of it is open.</summary>
    private void PlayForYears()
    {
        Note("plays on another device for years");
        // All three are drawn even for a devoted player, who then gets levels 20 to 59 instead of
        // 5 to 44, and a million gold.
        var (level, gold, gems) = (chance.Next(5, 45), Pick(chance, [0L, 3000, 1_000_000]), Pick(chance, [0L, 50, 5000]));
        if (isDevoted)
            (level, gold) = (level + 15, 1_000_000);
        world.Server.Accounts.Change(books =>
        {
            // Needs a signed-in player whose account still exists; PlayElsewhere copes with a
            // missing one.
            var account = books.FindByGameCode(UserManager.I.userData!.gameCode!)!.Id;
            books.Change<LessonRecord>(account, static lesson => lesson.IsOver = true);
            books.Change<Profile>(account, profile =>
            {
                // The least experience that makes up the level, so he stands right at its
                // beginning.
                profile.Xp = (int)world.Server.Get<GameTables>().Levels.GetMinXpForLevel(level);
                profile.Games.gamesPlayed += 300;
            });
            books.SetAge(account, TimeSpan.FromDays(700));
            books.Give(account, gold, gems);
            foreach (var (_, deed) in chance.GetItems(deedsElsewhere, 6))
                deed(world.Server, books, account, chance);
            // Comes after the drawn deeds, so it has the last word where they touch the same
            // record. It draws from hands and leaves the sequence of chance as it was.
            passion?.Do(world.Server, books, account, hands);
        });
        // The draw stands first, so it is made for a devoted player too.
        if (chance.Next(2) == 0 || isDevoted)
            KnowFeatures();
        // The books were changed behind the back of the running client, which now starts anew from
        // them.
        CloseProgram();
        StartProgram();
    }

    /// <summary>Features introduce themselves one at a time, in as many visits. Some news are only for players who have been through that.</summary>
    private static void KnowFeatures()
    {
        foreach (var (_, thing) in catalog.All<LobbyThing>())
            if (thing.Introduction is { } introduction)
                IntroductionMemory.Note(introduction.Key);
    }

    private void PlayElsewhere(string gameCode)
    {
        // A passion, if there is one, replaces the random deed with its own further one, and then
        // nothing is drawn from chance here.
        var (what, deed) = passion is var (_, _, further, comeFurther) ? (further, comeFurther) : Pick(chance, deedsElsewhere);
        Note($"{what} on another device");
        world.Server.Accounts.Change(books =>
        {
            // The player may have deleted the account just before.
            if (books.FindByGameCode(gameCode) is { } account)
                deed(world.Server, books, account.Id, chance);
        });
    }
}
