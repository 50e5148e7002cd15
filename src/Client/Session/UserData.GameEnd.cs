using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Session;

// What a game on a server leaves behind. The server books the same; the next user record tells.
public sealed partial class UserData
{
    public void UpdateUserStatsOnGameEnd(GameEnd result, GameConfiguration config, PlayerData self, bool hasWon)
    {
        gameStat.CountOwn(config, self, result, hasWon);
        winStreakInSameSession = hasWon ? winStreakInSameSession + 1 : 0;
    }

    /// <summary>A result has not come. What the server has counted takes the place of what is known here.</summary>
    internal void TakeMissedGame(UserPayload record)
    {
        ReadGames(record);
        EachPart("missed game", part => part.OnMissedGame(record));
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
