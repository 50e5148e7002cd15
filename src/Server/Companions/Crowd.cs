using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Companions;

/// <summary>An invented player who stands on leaderboards and never sits at a table. Each is drawn anew from a number and comes out the same, so
/// nothing is stored. One whom a player has befriended has a companion's account with the same game code, and still stands where he stood.</summary>
internal sealed record Extra(int Number, string Name, string Country, string Avatar, int Xp, LeagueTierType Tier)
{
    private const string Letters = "ABCDEFGHJK"; // one for each figure

    /// <summary>Players' own codes have eight letters and figures.</summary>
    public string GameCode => "X" + string.Concat(Number.ToString("000000", System.Globalization.CultureInfo.InvariantCulture).Select(static figure => Letters[figure - '0']));

    public static int? FindNumber(string? gameCode) =>
        gameCode is ['X', .. { Length: 6 } rest] && rest.All(Letters.Contains) ? rest.Aggregate(0, static (number, letter) => 10 * number + Letters.IndexOf(letter)) : null;
}

/// <summary>The invented players among whom real ones are ranked, so that a single player has company there: three hundred from all over the world,
/// and a few in every country who play less.</summary>
internal sealed class Crowd(GameTables tables, IEnumerable<ICrowdFrames> frames, ServerSettings settings) : IKnowsBots, IPlayerCardPart
{
    public const int World = 300;

    private const int OfEachCountry = 24;
    private const long UsualStake = 1000;
    private const int LongestName = 10;

    private readonly List<string> countries = [.. (tables.GetConfig<CountryConfig>().countries ?? []).Select(static country => country.code ?? "").Order(StringComparer.Ordinal)];

    private Drawn? world;

    /// <summary>All of them have come to the league.</summary>
    private int LeastXp => (int)tables.Levels.GetMinXpForLevel(tables.GetConfig<UnlockLevelConfig>().UnlockLevels!.GetValueOrDefault((int)FeatureType.LEAGUE));

    /// <summary>Without bots and companions players are ranked among themselves.</summary>
    public bool IsThere => settings.HasBots || settings.HasCompanions;

    /// <summary>Those from all over the world, by their numbers.</summary>
    public IEnumerable<Extra> Everywhere
    {
        get
        {
            if (!IsThere)
                return [];
            // Rankings ask for them at the end of every game.
            if (world is not { } known || known.LeastXp != LeastXp)
                world = known = new(LeastXp, [.. Enumerable.Range(0, World).Select(Make)]);
            return known.Extras;
        }
    }

    public IEnumerable<Extra> In(string country) =>
        IsThere && countries.IndexOf(country) is >= 0 and var place ? Enumerable.Range(World + place * OfEachCountry, OfEachCountry).Select(Make) : [];

    public IEnumerable<Extra> Of(LeagueTierType tier) => Everywhere.Where(extra => extra.Tier == tier);

    public Extra? Find(string? gameCode) => Extra.FindNumber(gameCode) is { } number && number < World + countries.Count * OfEachCountry ? Make(number) : null;

    public bool IsInRows => true;

    /// <summary>One who has an account wears there what he wears on the boards.</summary>
    public void AddTo(PlayerInfo card, long account, Books books)
    {
        if (Find(card.gameCode) is { } extra)
            card.frameID ??= FindFrame(extra);
    }

    public PlayerStat? FindCard(string? gameCode)
    {
        if (Find(gameCode) is not { } extra)
            return null;
        var random = new Random(extra.Number);
        var games = BotCard.GetCareer(extra.Xp / BotCard.XpPerGame, UsualStake, random, least: 35 + 3 * (int)extra.Tier);
        var trophies = extra.Xp / 12;
        return PlayerCards.Complete(new PlayerInfo
        {
            name = extra.Name,
            gameCode = extra.GameCode,
            avatarID = extra.Avatar,
            countryCode = extra.Country,
            frameID = FindFrame(extra),
            xp = extra.Xp,
            coins = UsualStake * random.Next(10, 400),
            CurrentLeagueTier = extra.Tier,
            RatingData = new() { Rating = 1100 + 60 * (int)extra.Tier + random.Next(200), Experience = games.gamesPlayed },
            trophyData = new() { Trophy = trophies, MaxTrophyReached = trophies, IsTrophyRoadEnabled = true },
        }, games, BotCard.CountDays(games) * 24L * 60 * 60).playerStats;
    }

    public LeaderboardMember Describe(Extra extra) => new()
    {
        name = extra.Name,
        avatarId = extra.Avatar,
        gameCode = extra.GameCode,
        countryCode = extra.Country,
        frameID = FindFrame(extra) ?? "",
        xp = extra.Xp,
    };

    private string? FindFrame(Extra extra) => frames.Select(part => part.Find(extra, this)).FirstOrDefault(static frame => frame is not null);

    private Extra Make(int number)
    {
        var random = new Random(number);
        var (place, home) = number < World ? (number, null) : ((number - World) % OfEachCountry, countries[(number - World) / OfEachCountry]);
        var names = home is null ? CrowdNames.All : CrowdHomes.GetNames(home);
        // Neighbours come from different countries.
        var (name, country, avatar) = names[place * 47 % names.Length];
        if ((home is not null || place >= names.Length) && name.Length + 3 <= LongestName)
            name = $"{name} {(char)('A' + random.Next(26))}.";
        var tier = (LeagueTierType)(1 + number % (int)LeagueTierType.Titan);
        return new(number, name, home ?? country, avatar, LeastXp + 250 * (int)tier + random.Next(100, 900 * (int)tier), tier);
    }

    private sealed record Drawn(int LeastXp, Extra[] Extras);
}
