using System.Globalization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

/// <summary>How a player appears to the others in a room.</summary>
internal static class PlayerCard
{
    private static readonly (string Name, string Country)[] bots =
    [
        ("Mirela", "RO"), ("Tomasz", "PL"), ("Aisha", "MA"), ("Kenji", "JP"), ("Lucia", "ES"), ("Emre", "TR"), ("Ingrid", "NO"), ("Rafael", "BR"),
        ("Noor", "JO"), ("Viktor", "BG"), ("Chloe", "FR"), ("Samir", "EG"), ("Greta", "DE"), ("Diego", "MX"), ("Leila", "IR"), ("Owen", "IE"),
    ];

    public static PlayerInfo Of(Account account, Profile profile, DateTimeOffset now) => Complete(new PlayerInfo
    {
        id = account.UserId,
        gameCode = account.GameCode,
        name = profile.Name,
        avatarID = profile.AvatarId,
        diceID = profile.DiceId,
        countryCode = profile.CountryCode,
        coins = account.Gold,
        xp = profile.Xp,
        RatingData = profile.Rating,
        trophyData = profile.Trophies,
    }, profile.Games, (long)(now - account.Created).TotalSeconds);

    /// <summary>Somebody about as rich and as skilled as the player who waits.</summary>
    public static PlayerInfo OfBot(PlayerInfo opponent, long stake, Random random)
    {
        var (name, country) = bots[random.Next(bots.Length)];
        var gamesPlayed = random.Next(10, 400);
        var gamesWon = gamesPlayed * random.Next(35, 60) / 100;
        return Complete(new PlayerInfo
        {
            id = string.Create(CultureInfo.InvariantCulture, $"bot{random.Next(1, int.MaxValue)}"),
            gameCode = Account.NewGameCode(),
            name = name,
            avatarID = "",
            diceID = "0",
            countryCode = country,
            isBot = true,
            coins = stake * random.Next(10, 60) + random.Next(1, 2000),
            xp = opponent.xp * random.Next(70, 130) / 100 + random.Next(0, 50),
            RatingData = new RatingData { Rating = (opponent.RatingData?.Rating ?? 0) + random.Next(-100, 100) },
            trophyData = new TrophyData { Trophy = random.Next(0, 50), IsTrophyRoadEnabled = true },
        }, new GameStat { gamesPlayed = gamesPlayed, gamesWon = gamesWon, twoGamesWon = gamesWon }, random.Next(10, 500) * 24L * 60 * 60);
    }

    private static PlayerInfo Complete(PlayerInfo player, GameStat games, long ageInSeconds)
    {
        player.playerStats = new PlayerStat
        {
            name = player.name,
            avatarId = player.avatarID,
            xp = (int)player.xp,
            coins = player.coins,
            gameCode = player.gameCode,
            countryCode = player.countryCode,
            killCount = games.killCount,
            gamesPlayed = games.gamesPlayed,
            twoGamesWon = games.twoGamesWon,
            privateGamesWon = games.privateGamesWon,
            gamesWon = games.gamesWon,
            winStreak = games.winStreak,
            totalEarnings = games.totalEarnings,
            ruzizezareWins = games.ruzizezareWins,
            gammonWins = games.gammonWins,
            doublesOffered = games.doublesOffered,
            ageInSeconds = ageInSeconds,
            RatingData = player.RatingData,
            trophyData = player.trophyData,
        };
        return player;
    }
}
