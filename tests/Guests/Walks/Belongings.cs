/*
 * Compares what a client believes its player owns with what the server has booked, and reports the
 * differences as readable lines. Each kind of belonging is a row of a table, with one function
 * that describes it from the client's data and one that does so from the books. Compare finds the
 * account by its game code, runs through the rows and keeps those whose two texts differ. The
 * small functions at the end turn each kind into text, and both sides of a row have to share the
 * same form, or equal belongings would look different.
 */
using System.Globalization;
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Coop;
using Ruzizezare.Client.Island;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Modes.Puzzles;
using Ruzizezare.Client.Passes;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Modes.Puzzles;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Worlds.Walks;

/// <summary>All that a player can own: as the client knows it, and as the server's books have it.</summary>
public static class Belongings
{
    /// <summary>
    /// Own answers null while the client does not know the thing yet, and Compare then leaves the
    /// row out. An empty text does count as an answer. Some rows, such as quests and league, ask a
    /// manager's single instance and not just the given user, so that user has to be the one whose
    /// client is running. Booked gets the account's id and either reads the books directly or has a
    /// part of the server describe them. A new belonging needs just a new row here.
    /// </summary>
    private static readonly (string Name, Func<UserData, string?> Own, Func<GameServer, Books, long, string?> Booked)[] all =
    [
        ("gold and gems", static user => $"{user.gold} {user.gems}", static (_, books, account) => $"{books.Find(account)!.Gold} {books.Find(account)!.Gems}"),
        ("dice", static user => List(user.diceData), static (_, books, account) => List(books.Read<OwnedCollections>(account).Dice)),
        ("boards", static user => List(user.boards.Keys), static (_, books, account) => List(books.Read<OwnedCollections>(account).Boards)),
        ("pictures", static user => List(user.unlockedAvatars.Keys), static (_, books, account) => List(books.Read<OwnedCollections>(account).Avatars)),
        ("tickets", static user => Tickets(user.betTickets), static (_, books, account) => Tickets(books.GetTickets(account))),
        ("lucky dice", static user => List(user.Part<RezezErerManager>().rezezErers), static (server, books, account) => List(server.Get<LuckyDiceBoxes>().Open(account, books).Held)),
        ("picks", static user => $"{user.Part<DuruvIzizManager>().cardsCount} {user.Part<DuruvIzizManager>().cardsCount100}",
            static (_, books, account) => books.Read<PickRecord>(account) is var picks ? $"{picks.Times10} {picks.Times100}" : ""),
        ("packs", static user => user.Part<CardCollectionManager>().Album.unopenedPacksCounts is { } packs ? List(packs) : null, static (server, books, account) => List(server.Get<CardAlbums>().Open(account, books).Album.unopenedPacksCounts)),
        ("cards", static user => user.Part<CardCollectionManager>() is { IsAlbumHere: true, Album: var album } ? Cards(album) : null, static (server, books, account) => Cards(server.Get<CardAlbums>().Open(account, books).Album)),
        ("hammers", static user => user.Part<ZedarovOdadirManager>() is { UseMockData: false, Data: { } island } ? $"{island.CurrAmmo}" : null,
            static (server, books, account) => $"{server.Get<Server.Island.Island>().Describe(books, account).CurrAmmo}"),
        ("rolls of dice", static user => Rolls(user.Part<ReroZurerManager>().Data), static (server, books, account) => Rolls(server.Get<ReroZurer>().Describe<ReroZurerData>(books, account))),
        ("propellers", static user => Rolls(user.Part<VadavariReroManager>().Data), static (server, books, account) => Rolls(server.Get<VadavariRero>().Describe<VadavariReroData>(books, account))),
        ("picture, dice and board in use", static user => $"{user.avatarID}, {user.GetDiceID()}, {user.activeBoardId}", static (_, books, account) => books.Read<Profile>(account) is var profile ? $"{profile.AvatarId}, {profile.DiceId}, {profile.BoardId}" : ""),
        ("experience", static user => $"{user.xp}", static (_, books, account) => $"{books.Read<Profile>(account).Xp}"),
        ("rated games", static user => Rating(user.ratingData), static (_, books, account) => Rating(books.Read<Profile>(account).Rating)),
        ("games", static user => Games(user.gameStat), static (_, books, account) => Games(books.Read<Profile>(account).Games)),
        ("trophies", static user => Trophies(user.Part<TrophyRoadManager>().Data), static (_, books, account) => Trophies(books.Read<Profile>(account).Trophies)),
        ("quests", static _ => Quests(DailyQuestManager.I.GetQuestData()), static (server, books, account) => Quests(Tell<Server.Progress.DailyQuests>(server, books, account).questsData!)),
        ("season points", static user => Season(user.Part<SeasonPassManager>().Data), static (server, books, account) => Season(server.Get<SeasonPass>().Describe(books, account))),
        ("wins for more experience", static user => $"{user.Part<XpBoostManager>().Data.eventWinStreak}", static (server, books, account) => $"{Tell<XpBoost>(server, books, account).xpBoostData!.eventWinStreak}"),
        ("wins on a roll", static user => $"{user.Part<OnARollManager>().Data.winCount}", static (server, books, account) => $"{Tell<OnARoll>(server, books, account).onARollData!.winCount}"),
        ("paws", static user => user.Part<ZeduRovodiManager>().Data is var race ? $"{race.RaceScore}{(race.IsCompleted ? ", won" : "")}" : "", static (server, books, account) => server.Get<RivalRaces>().Open(account, books) is var race ? $"{race.Score}{(race.HasWon ? ", won" : "")}" : ""),
        ("tokens in the race", static user => Race(user.Part<LiveOpsRaceManager>().Data), static (server, books, account) => Race(Tell<TokenRaces>(server, books, account).liveOpsRaceData!)),
        // A tester may have lost it with his level.
        ("league", static user => UserManager.I.HasReached(FeatureType.LEAGUE) && user.Part<LeagueManager>().leagueData is { } league ? $"{league.currentTier}" : null, static (server, books, account) => $"{server.Get<Leagues>().Open(account, books)?.Data.currentTier}"),
        ("towers", static user => user.Part<CoOpEventManager>().Data is { EventId: not null } coop ? Towers(coop) : null, static (server, books, account) => Towers(server.Get<CoopEvent>().Describe(account, books))),
        ("island", static user => user.Part<ZedarovOdadirManager>() is { UseMockData: false, Data: { } island } ? Island(island) : null, static (server, books, account) => Island(server.Get<Server.Island.Island>().Describe(books, account))),
        ("pieces of pictures", static user => Pictures(user.Part<PuzzlesManager>().Data?.stages), static (_, books, account) => Pictures(books.Read<PuzzlesRecord>(account).Stages)),
        // During the first games nobody hears of the next day.
        ("days with a gift", static user => OnboardingManager.I.IsFirstGameNudgeShownPostOnboarding() ? Days(user.Part<Client.Progress.DailyLogin>().Data) : null, static (server, books, account) => Days(Tell<Server.Progress.DailyLogin>(server, books, account).dailyLoginData!)),
    ];

    /// <summary>What the client and the books see differently. What the client has not asked for yet is no difference.</summary>
    public static List<string> Compare(UserData user, GameServer server) => server.Accounts.Change(books =>
    {
        // An unknown game code gives an empty list, the same answer as no differences. The whole
        // comparison runs within one change of the accounts, so the rows see the same books.
        if (books.FindByGameCode(user.gameCode!) is not { Id: var account })
            return [];
        // LINQ reads nothing until ToList, which therefore has to stay inside the change, while
        // the books are at hand. A client with "120 5" against books with "100 5" gives "gold and
        // gems: 120 5, and by the books 100 5".
        return all.Select(thing => (thing.Name, Own: thing.Own(user), Booked: thing.Booked(server, books, account)))
            .Where(static thing => thing.Own != null && thing.Own != thing.Booked)
            .Select(static thing => $"{thing.Name}: {thing.Own}, and by the books {thing.Booked}").ToList();
    });

    /// <summary>What the player would hear if he signed in now.</summary>
    private static UserPayload Tell<TPart>(GameServer server, Books books, long account) where TPart : class, IUserRecordPart
    {
        // Starts from an empty payload and lets a single part add to it, so the caller may read
        // just the fields which that part fills. The account has to be in the books, which Compare
        // has made sure of.
        var record = new UserPayload();
        server.Get<TPart>().AddTo(record, books.Find(account)!, books);
        return record;
    }

    /// <summary>
    /// Sorted by character code, so neither the order in which a side keeps its things nor the
    /// language of the machine makes a difference: b, a and a, b both give "a, b".
    /// </summary>
    private static string List(IEnumerable<string> names) => string.Join(", ", names.Order(StringComparer.Ordinal));

    /// <summary>
    /// Entries with a count of zero are dropped, and a missing dictionary counts as an empty one.
    /// So a: 0, b: 2 on one side equals b: 2 alone on the other. Numbers are written the same way
    /// in every culture.
    /// </summary>
    private static string List<TKey, TCount>(Dictionary<TKey, TCount>? counts) where TKey : notnull where TCount : IEquatable<TCount> =>
        List((counts ?? []).Where(static entry => !entry.Value.Equals(default)).Select(static entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Key}: {entry.Value}")));

    /// <summary>
    /// The two kinds of ticket become one tuple, which compares by value, so a stake with none of
    /// either falls away in List. Two classic ones for 100 read "100: (2, 0)".
    /// </summary>
    private static string Tickets(Dictionary<long, BetTicket> tickets) =>
        List(tickets.ToDictionary(static ticket => ticket.Key, static ticket => (ticket.Value.classic, ticket.Value.hypergammon)));

    /// <summary>
    /// A card is named by set and number, so two copies of card 7 in set 3 read "3-7: 2".
    /// ToDictionary throws on a repeated key, so the album must name each owned card once.
    /// </summary>
    private static string Cards(CardCollectionAlbumData album) =>
        $"{List(album.GetOwnedCards().ToDictionary(static card => $"{card.SetNumber}-{card.CardNumber}", album.GetCount))}; {album.WildCards} wild ones, {album.Stars} stars";

    /// <summary>
    /// Serves both the rolls of dice and the propellers. No pass gives an empty text and not null,
    /// so the row is compared even then. Of the claims just the number is told, and a missing list
    /// prints nothing where an empty one prints 0.
    /// </summary>
    private static string Rolls(IPassData? pass) => pass is null ? "" : $"{pass.Rolls}, {pass.Points} points, taken {pass.FreeClaims?.Count} and {pass.RoyalClaims?.Count}{(pass.HasRoyalPass ? ", royal" : "")}";

    /// <summary>
    /// Null when there is no rating, which on the client's side takes the row out of the
    /// comparison. Of the rating, the experience alone is compared.
    /// </summary>
    private static string? Rating(RatingData? rating) => rating is null ? null : $"{rating.Experience}";

    /// <summary>
    /// Three wins in five games, the last two of them in a row, read "3 of 5, 2 in a row".
    /// </summary>
    private static string Games(GameStat games) => $"{games.gamesWon} of {games.gamesPlayed}, {games.winStreak} in a row";

    /// <summary>
    /// Tells the trophies now, the most ever reached and the milestones already taken. The
    /// milestones are sorted as text, so 1000 stands before 500, which does no harm as both sides
    /// are sorted alike.
    /// </summary>
    private static string Trophies(TrophyData trophies) => $"{trophies.Trophy}, once {trophies.MaxTrophyReached}, taken {List((trophies.ClaimedMilestones ?? []).Keys.Select(static milestone => $"{milestone}"))}";

    /// <summary>
    /// State and progress stand behind the quest's id, so a quest that is further on one side shows
    /// as a difference, while the order of the quests does not.
    /// </summary>
    private static string Quests(IEnumerable<QuestData> quests) => List(quests.Select(static quest => $"{quest.questID} {quest.questState} {quest.currentProgress}"));

    /// <summary>
    /// As with the rating, null means that the client has no season yet. The claims of the free and
    /// the bonus pass are compared by their number, not by which ones they are.
    /// </summary>
    private static string? Season(SeasonPassData? season) => season is null ? null : $"{season.seasonPoints} in season {season.seasonNumber}, taken {season.freePassClaims?.Count} and {season.bonusPassClaims?.Count}";

    /// <summary>
    /// The ending appears as long as the prize is not claimed, so a claim known to one side alone
    /// shows even when score and level agree.
    /// </summary>
    private static string Race(LiveOpsRaceData race) => $"{race.raceScore} in race {race.raceLevel}{(race.isClaimed ? "" : ", prize to come")}";

    /// <summary>
    /// Each tower gives its id, its points and the number of stages whose reward was taken, as in
    /// "1: 30, taken 2". Without towers the list is empty and the keys are still compared.
    /// </summary>
    private static string Towers(CoOpEventData coop) => $"{coop.Ammo} keys, {List((coop.ObjectiveInfo ?? []).Values.Select(static tower => $"{tower.ObjectiveId}: {tower.ProgressPoints}, taken {tower.RewardClaimedStages?.Count}"))}{(coop.IsRewardClaimed ? ", all done" : "")}";

    /// <summary>
    /// Chests are counted once claimed, and the bag by the number of rewards in it. A missing level
    /// or bag leaves its place in the text blank.
    /// </summary>
    private static string Island(ZedarovOdadirData island) => $"level {island.CurrLevelData?.LevelNum}, {island.CurrLevelData?.LevelChests?.Count(static chest => chest.IsClaimed)} chests open, {island.CurrKittyBagData?.StoredRewards?.Count} in the bag";

    /// <summary>
    /// A picture counts from its first completed piece on, so one that a side lists without
    /// progress is no difference. Seven pieces of picture 4 with the prize not yet claimed read
    /// "(4, False, 7)". Missing tiles count as none, and a missing dictionary gives null.
    /// </summary>
    private static string? Pictures(Dictionary<int, PuzzlesStageData>? pictures) => pictures is null ? null
        : List(pictures.Select(static picture => (picture.Key, picture.Value.isClaimed, Lifted: picture.Value.tiles?.Values.Count(static piece => piece.isCompleted) ?? 0)).Where(static picture => picture.Lifted > 0).Select(static picture => $"{picture}"));

    /// <summary>
    /// The streak comes first and then the days altogether: a streak of 3 within 12 days reads "3,
    /// 12 of all".
    /// </summary>
    private static string Days(DailyLoginData days) => $"{days.loginStreak}, {days.days} of all";
}
