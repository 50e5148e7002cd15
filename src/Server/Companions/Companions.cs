using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Platform.Push;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Companions;

/// <summary>
/// The people whom a player meets on a server without other players. Each has an account, and acts by the messages of a client, so the rest of the
/// server treats companions like players; only their checkers are moved by a bot. The first ones always live. From time to time players befriend a bot,
/// who then joins them, but sleeps while none of his friends is here: after a year there are thousands.
/// </summary>
internal sealed class Companions(
    AccountStore accounts, MessageHandlers handlers, Clients clients, Matchmaker matchmaker, GameTables tables, IEnumerable<ICompanionHabit> habits, Challenges challenges, Acquaintances acquaintances, PushLines push, ServerSettings settings) : IBackgroundPart
{
    private const double ChanceToSitDown = .6; // at a table where a player waits; a bot takes it otherwise
    private const double ChanceToBeHere = .8; // as often as those who come and go all the time
    private const int PeersToChooseFrom = 3, GamesApart = 3;

    private static readonly TimeSpan untilFirstChallenge = TimeSpan.FromMinutes(3), betweenChallenges = TimeSpan.FromMinutes(10);

    private readonly Random random = settings.GetRandom();
    private readonly Dictionary<long, DateTimeOffset> nextChallenges = []; // by player, whichever companion sends the challenge
    private readonly CancellationTokenSource end = new();
    private readonly Dictionary<long, Companion> people = []; // who are awake, by their accounts
    private long[] cast = [];
    private Mailbox? mailbox;

    public void Start()
    {
        if (!settings.HasCompanions)
            return;
        mailbox = new Mailbox(error => settings.Log($"A companion failed: {error}"), static () => { });
        cast = accounts.Change(books =>
        {
            foreach (var role in Cast.Roles.Skip(books.FindAll<CompanionRecord>().Count))
                Newcomers.Open(books, Describe(role));
            return books.FindAll<CompanionRecord>().Order().Take(Cast.Roles.Count).ToArray();
        });
        Post(() => Wake(cast));
        clients.Came += player => Post(() =>
        {
            if (IsPlayerHere(player))
                Wake(Look(books => books.Look<Relations>(player).FindKnown().ToArray()));
        });
        // A bot that has just left the player's table is still there to answer.
        acquaintances.Wanted += account => Post(() => Later(1, 3, () => Wake([account], isWanted: true)));
        matchmaker.Waiting += OnWaiting;
    }

    public async Task StopAsync()
    {
        await end.CancelAsync();
        if (mailbox is not null)
            await mailbox.StopAsync();
    }

    public TimeProvider LineClock => settings.LineClock;

    public IEnumerable<ICompanionHabit> Habits => habits;

    public void Post(Action action) => mailbox!.Post(action);

    /// <summary>People take their time: the shortest and the longest, in seconds. Two of them never act at once.</summary>
    public async void Later(double shortest, double longest, Action action)
    {
        try
        {
            await Task.Delay(TimeSpan.FromSeconds((shortest + random.NextDouble() * (longest - shortest)) / settings.Haste), settings.Clock, end.Token);
            Post(action);
        }
        catch (OperationCanceledException)
        {
        }
    }

    public bool Happens(double chance) => random.NextDouble() < chance;

    public T Choose<T>(IReadOnlyList<T> things) => things[random.Next(things.Count)];

    public T Look<T>(Func<Books, T> look) => accounts.Change(look);

    public bool TryChange(Func<Books, bool> change) => accounts.TryChange(change);

    public void Say(Connection speaker, WireMessage message) => handlers.Handle(speaker, message);

    public void SayFarewell(Connection connection) => clients.Remove(connection);

    public IReadOnlyList<Invite> FindChallenges(long companion) => challenges.Find(companion);

    /// <summary>Not one of the cast, and nobody as long as a friend is here.</summary>
    public bool TryFallAsleep(long companion) => !cast.Contains(companion)
        && !Look(books => books.Look<Relations>(companion).FindKnown().Any(IsPlayerHere)) && people.Remove(companion);

    public bool IsPlaying(long player) => matchmaker.FindRoomOf(player) is { HasEnded: false };

    /// <summary>Whether a player sits in the lobby and has had some peace.</summary>
    public bool MayChallenge(long player)
    {
        var now = settings.Clock.GetUtcNow();
        if (clients.Find(player) is null || IsPlaying(player) || nextChallenges.TryAdd(player, now + untilFirstChallenge / settings.Haste) || now < nextChallenges[player])
            return false;
        nextChallenges[player] = now + betweenChallenges / settings.Haste;
        return true;
    }

    private void OnWaiting(Room room) => Post(() =>
    {
        if (room.Terms.TestSetup is null && Happens(ChanceToSitDown)
            && FindPeers(room).OrderBy(_ => random.Next()).FirstOrDefault() is { } companion)
            Later(.5, 1.5, () => companion.SitDown(room.Id, room.Terms));
    });

    /// <summary>Those of about the waiting player's level: a newcomer would not like to begin with a veteran. Nobody comes back in his next games.</summary>
    private IEnumerable<Companion> FindPeers(Room room)
    {
        var player = room.Game.GetPlayers().FirstOrDefault();
        var experience = player?.playerStat?.xp ?? 0;
        var free = people.Values.Where(static companion => companion.IsFree).ToArray(); // the matchmaker is never asked while the books are open
        return Look(books =>
        {
            var met = FindLastOpponents(player?.gameCode, books);
            return free.OrderBy(companion => Math.Abs(books.Look<Profile>(companion.Account).Xp - experience))
                .Where(companion => !met.Contains(books.Find(companion.Account)?.GameCode)).Take(PeersToChooseFrom).ToArray();
        });
    }

    private static string?[] FindLastOpponents(string? gameCode, Books books) =>
        books.FindByGameCode(gameCode ?? "") is { } account ? [.. books.Read<MetPlayers>(account.Id).Latest.TakeLast(GamesApart).Select(static met => met.Game.gameCode)] : [];

    /// <summary>Also with the window away: such a player hears of friends who come.</summary>
    private bool IsPlayerHere(long account) => clients.Find(account) is not (null or CompanionLine) || push.Reaches(account);

    /// <summary>Those among them who are companions and asleep live from now on. Some come at once, others a little later.</summary>
    private void Wake(long[] players, bool isWanted = false)
    {
        foreach (var account in Look(books => Array.FindAll(players, account => !people.ContainsKey(account) && books.Look<Profile>(account).IsCompanion)))
        {
            var device = Newcomers.NewDevice();
            accounts.Change(books => books.Move(account, device));
            var companion = people[account] = new Companion(account, device, this);
            companion.Live(isHere: isWanted || Happens(ChanceToBeHere));
        }
    }

    private Profile Describe(Role role)
    {
        var xp = (int)tables.Levels.GetMinXpForLevel(role.Level) + random.Next(40);
        var trophies = role.Level * 9;
        return new Profile
        {
            IsCompanion = true,
            Name = role.Name,
            CountryCode = role.Country,
            AvatarId = role.Avatar,
            DiceId = role.Dice,
            BoardId = role.Board,
            ShowcaseDice = [.. role.Showcase.Concat(["", "", ""]).Take(3)],
            Xp = xp,
            Games = BotCard.GetCareer(1 + xp / BotCard.XpPerGame, stake: 100 * role.Level, random),
            Rating = new RatingData { Rating = 1100 + 25 * role.Level },
            Trophies = new() { Trophy = trophies, MaxTrophyReached = trophies, IsTrophyRoadEnabled = true },
        };
    }
}
