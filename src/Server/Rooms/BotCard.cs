using System.Globalization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

/// <summary>How a bot appears to the player who meets it: about as experienced, as rich and as good.</summary>
internal static class BotCard
{
    public const int XpPerGame = 40;   // of a player who wins every other one
    private const int GamesPerDay = 3, MostDays = 1000;
    private const int GamesToCollect = 10, Circles = 4;

    /// <summary>Those who play here.</summary>
    public static IReadOnlyList<(string Name, string Country, string Avatar)> People => people;

    private static readonly (string Name, string Country, string Avatar)[] people =
    [
        ("Leyla", "TR", Portraits.Leyla), ("Mirela", "RO", Portraits.Leyla), ("Chloe", "FR", Portraits.Leyla),
        ("Marco", "IT", Portraits.Marco), ("Viktor", "BG", Portraits.Marco), ("Diego", "MX", Portraits.Marco),
        ("Amara", "NG", Portraits.Amara), ("Thandi", "ZA", Portraits.Amara),
        ("Otto", "DE", Portraits.Otto), ("Tomasz", "PL", Portraits.Otto),
        ("Yuki", "JP", Portraits.Yuki), ("Mei", "SG", Portraits.Yuki),
        ("Samir", "EG", Portraits.Samir), ("Rafael", "BR", Portraits.Samir),
        ("Nadia", "MA", Portraits.Nadia), ("Noor", "JO", Portraits.Nadia),
        ("Finn", "IE", Portraits.Finn), ("Lars", "SE", Portraits.Finn),
        ("Ines", "PT", Portraits.Ines), ("Lucia", "ES", Portraits.Ines),
        ("Kofi", "GH", Portraits.Kofi), ("Emeka", "KE", Portraits.Kofi),
    ];

    /// <param name="dice">What players can have collected.</param>
    public static PlayerInfo For(PlayerInfo opponent, long stake, IReadOnlyList<string> dice, Random random)
    {
        // No bot has the player's own face.
        var others = Array.FindAll(people, person => person.Avatar != opponent.avatarID);
        var (name, country, avatar) = others[random.Next(others.Length)];
        var xp = opponent.xp * random.Next(70, 130) / 100 + random.Next(10, 60);
        var games = GetCareer((int)(xp / XpPerGame) + 1, stake, random);
        var trophies = (opponent.trophyData?.Trophy ?? 0) * random.Next(70, 130) / 100 + random.Next(0, 12);
        return PlayerCards.Complete(new PlayerInfo
        {
            id = string.Create(CultureInfo.InvariantCulture, $"bot{random.Next(1, int.MaxValue)}"),
            gameCode = Account.NewGameCode(random),
            name = name,
            avatarID = avatar,
            diceID = ChooseDice(dice, games.gamesPlayed),
            countryCode = country,
            isBot = true,
            CurrentLeagueTier = GetLeague(opponent.CurrentLeagueTier, random),
            coins = stake * random.Next(10, 60) + random.Next(1, 2000),
            xp = xp,
            RatingData = new RatingData { Rating = (opponent.RatingData?.Rating ?? 0) + random.Next(-100, 100), Experience = games.gamesPlayed },
            trophyData = new TrophyData { Trophy = trophies, MaxTrophyReached = trophies, IsTrophyRoadEnabled = true },
        }, games, (CountDays(games) + random.Next(1, 30)) * 24L * 60 * 60);
    }

    /// <summary>From game to game a player meets another circle of people, so nobody comes back soon.</summary>
    public static bool IsDue(PlayerInfo bot, PlayerInfo player) =>
        Array.FindIndex(people, person => person.Name == bot.name) % Circles == player.playerStats!.gamesPlayed % Circles;

    /// <summary>The player's own, or the one beside it. Beginners meet people who have none yet.</summary>
    private static LeagueTierType GetLeague(LeagueTierType league, Random random) =>
        league == LeagueTierType.None ? league : (LeagueTierType)Math.Clamp((int)league + random.Next(-1, 2), (int)LeagueTierType.Bronze, (int)LeagueTierType.Titan);

    /// <summary>Every other bot that has played for a while throws special dice.</summary>
    private static string ChooseDice(IReadOnlyList<string> dice, int gamesPlayed) =>
        gamesPlayed >= GamesToCollect && gamesPlayed % 2 == 0 && dice.Count > 0 ? dice[gamesPlayed / 2 % dice.Count] : Profile.PlainDice;

    /// <summary>For how long a bot has played here. With more games than that would take, it has played more of them a day.</summary>
    public static int CountDays(GameStat games) => Math.Min(games.gamesPlayed / GamesPerDay, MostDays);

    /// <param name="least">So many of a hundred games the bot has won at least.</param>
    public static GameStat GetCareer(int gamesPlayed, long stake, Random random, int least = 35)
    {
        var won = gamesPlayed * random.Next(least, 60) / 100;
        var gammons = won * random.Next(10, 25) / 100;
        return new GameStat
        {
            gamesPlayed = gamesPlayed,
            gamesWon = won,
            twoGamesWon = won,
            gammonWins = gammons,
            ruzizezareWins = gammons / 12,
            winStreak = random.Next(0, Math.Min(won, 4) + 1),
            killCount = gamesPlayed * random.Next(15, 30) / 10,
            doublesOffered = gamesPlayed / random.Next(3, 8),
            totalEarnings = won * stake * 2,
        };
    }
}
