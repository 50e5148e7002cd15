using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Session;

// What a game on a server leaves behind. The server books the same; the next user record tells.
public sealed partial class UserData
{
    public void UpdateUserStatsOnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        gameStat.gamesPlayed++;
        gameStat.doublesOffered += result.doublesOffered;
        gameStat.totalEarnings += Math.Max(0, result.coinsWon);
        if (!hasWon)
        {
            gameStat.winStreak = winStreakInSameSession = 0;
            return;
        }
        gameStat.winStreak++;
        winStreakInSameSession++;
        if (config.gameMode == GameMode.Private)
            gameStat.privateGamesWon++;
        else if (config.gameMode == GameMode.Public)
            gameStat.twoGamesWon++;
        if (result.winType == WinType.Ruzizezare)
            gameStat.ruzizezareWins++;
        else if (result.winType == WinType.Gammon)
            gameStat.gammonWins++;
    }

    /// <param name="isFinal">Otherwise it was the game that leads there.</param>
    public void UpdateTournamentStatsOnGameEnd(GameEnd result, long roomCost, bool hasWon, bool isFinal)
    {
        if (isFinal)
        {
            tournStats.finalsReached++;
            tournStats.totalEarnings += result.coinsWon;
            tournStats.tournamentsWon += hasWon ? 1 : 0;
            tournStats.winStreak += hasWon ? 1 : 0;
        }
        else
            tournStats.tournamentsPlayed++;
        if (!hasWon)
            tournStats.winStreak = 0;
        tournStats.highestBet = Math.Max(tournStats.highestBet, roomCost);
        UpdateTournamentWinRate();
    }

    /// <summary>Moves the features on that games count for.</summary>
    public void UpdateUserDataOnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (config.isRemoteGame)
            freeFirstRerollsBetAmount = -1;
        if (result.UserRatingDelta is { } delta && ratingData is { } rating)
            ratingData = new RatingData { Rating = rating.Rating + delta.Rating, Experience = rating.Experience + delta.Experience };
        EachPart("end of a game", part => part.OnGameEnd(result, config, hasWon));
    }
}
