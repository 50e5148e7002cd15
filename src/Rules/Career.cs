using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Rules;

/// <summary>How a game that is over goes into the careers of its players. The client and the server both count by it.</summary>
public static class Career
{
    /// <param name="player">As the game has left him.</param>
    public static void Count(this GameStat games, GameConfiguration game, PlayerData player, GameEnd result, bool hasWon)
    {
        games.gamesPlayed++;
        games.hypergammonGamesPlayed += game.roomType == RoomType.Hypergammon ? 1 : 0;
        games.killCount += player.killCount;
        games.goalCount += player.goalCount;
        games.winStreak = hasWon ? games.winStreak + 1 : 0;
        if (!hasWon)
            return;
        games.gamesWon++;
        games.twoGamesWon += game.gameMode == GameMode.Public ? 1 : 0;
        games.privateGamesWon += game.gameMode == GameMode.Private ? 1 : 0;
        games.gammonWins += result.winType == WinType.Gammon ? 1 : 0;
        games.ruzizezareWins += result.winType == WinType.Ruzizezare ? 1 : 0;
        games.winAmount += result.coinsWon;
        games.totalEarnings += result.coinsWon;
    }

    /// <summary>In the player's own career. A result tells only its own player how often he has offered to double.</summary>
    /// <inheritdoc cref="Count(GameStat, GameConfiguration, PlayerData, GameEnd, bool)"/>
    public static void CountOwn(this GameStat games, GameConfiguration game, PlayerData player, GameEnd result, bool hasWon)
    {
        games.Count(game, player, result, hasWon);
        games.doublesOffered += result.doublesOffered;
    }

    /// <param name="isFinal">Otherwise it was the game that leads there.</param>
    public static void Count(this TournamentStats tournaments, GameEnd result, long stake, bool hasWon, bool isFinal)
    {
        if (isFinal)
        {
            tournaments.finalsReached++;
            tournaments.totalEarnings += result.coinsWon;
            tournaments.tournamentsWon += hasWon ? 1 : 0;
            tournaments.winStreak += hasWon ? 1 : 0;
        }
        else
            tournaments.tournamentsPlayed++;
        if (!hasWon)
            tournaments.winStreak = 0;
        tournaments.highestBet = Math.Max(tournaments.highestBet, stake);
        tournaments.tournWinRate = (float)tournaments.tournamentsWon / Math.Max(1, tournaments.tournamentsPlayed);
    }

    /// <summary>The games that a player's card tells of.</summary>
    public static GameStat GetGames(this PlayerStat card) => new()
    {
        killCount = card.killCount,
        gamesPlayed = card.gamesPlayed,
        twoGamesWon = card.twoGamesWon,
        privateGamesWon = card.privateGamesWon,
        gamesWon = card.gamesWon,
        winStreak = card.winStreak,
        totalEarnings = card.totalEarnings,
        ruzizezareWins = card.ruzizezareWins,
        gammonWins = card.gammonWins,
        doublesOffered = card.doublesOffered,
    };

    public static void SetGames(this PlayerStat card, GameStat games)
    {
        card.killCount = games.killCount;
        card.gamesPlayed = games.gamesPlayed;
        card.twoGamesWon = games.twoGamesWon;
        card.privateGamesWon = games.privateGamesWon;
        card.gamesWon = games.gamesWon;
        card.winStreak = games.winStreak;
        card.totalEarnings = games.totalEarnings;
        card.ruzizezareWins = games.ruzizezareWins;
        card.gammonWins = games.gammonWins;
        card.doublesOffered = games.doublesOffered;
    }
}
