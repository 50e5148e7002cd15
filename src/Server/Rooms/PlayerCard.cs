/*
 * Builds the card by which others in a room see a player, with the career nested inside it. Of
 * fills the plain fields from account and profile, then hands the card to Complete, which copies
 * several of them into the career; they must therefore be set before that call. No state is kept
 * between calls, and the caller supplies the time.
 */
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
    /// <summary>
    /// The age is the whole seconds from account.Created to now, cut towards zero: 90.7 seconds
    /// give 90.
    /// </summary>
    public static PlayerInfo Of(Account account, Profile profile, DateTimeOffset now) => Complete(new PlayerInfo
    {
        id = account.UserId,
        gameCode = account.GameCode,
        name = profile.Name,
        avatarID = profile.AvatarId,
        diceID = profile.DiceId,
        customBoardSkinID = profile.BoardId,
        countryCode = profile.CountryCode,
        coins = account.Gold,
        xp = profile.Xp,
        RatingData = profile.Rating,
        trophyData = profile.Trophies,
    }, profile.Games, (long)(now - account.Created).TotalSeconds, profile.ShowcaseDice);

    /// <summary>Adds the career that the others see when they look closer.</summary>
    public static PlayerInfo Complete(PlayerInfo player, GameStat games, long ageInSeconds, List<string>? showcaseDice = null)
    {
        // Replaces whatever career the card had. Numbers such as coins are copied once, so
        // changing them on the card later leaves playerStats as it was.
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
            showcaseDice = showcaseDice,
            RatingData = player.RatingData,
            trophyData = player.trophyData,
        };
        return player;
    }
}
