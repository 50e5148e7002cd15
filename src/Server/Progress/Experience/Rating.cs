/*
 * Moves a player's rating after each game that counts, by the Elo formula, from the opponent's
 * rating in the finished game and the player's own in the Profile. Testers can set the rating
 * directly through Apply.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>
/// How strong players are. A win against a strong player counts more than one against a beginner, and the rating of new players moves faster.
/// </summary>
internal sealed class Rating : IGameEndPart, ITesterPart
{
    private const float MostChange = 48, LeastChange = 16;
    private const int GamesToSettle = 50;

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (!game.Config.IsValidModeForRatingDisplay() || game.Opponent.RatingData is not { } opponent)
            return;
        books.Change<Profile>(game.Account, profile =>
        {
            var own = profile.Rating;
            // The expected result: 0.5 against an equal, about 0.09 against someone 400 points
            // stronger.
            var chance = 1 / (1 + MathF.Pow(10, (opponent.Rating - own.Rating) / 400));
            // Falls evenly from 48 at the first game to 16 at the fiftieth and stays there; after
            // 25 games it is 32.
            var weight = MostChange - (MostChange - LeastChange) * Math.Min(1f, (float)own.Experience / GamesToSettle);
            // A newcomer who beats an equal gains 48 * 0.5 = 24. A loss is capped at what the
            // player has, so a rating of 10 drops to 0, not below.
            var change = Math.Max(weight * ((game.IsWinner ? 1 : 0) - chance), -own.Rating);
            result.UserRatingDelta = new RatingData { Rating = change, Experience = 1 };
            profile.Rating = new RatingData { Rating = own.Rating + change, Experience = own.Experience + 1 };
        });
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.userRating < 0)
            return;
        books.Change<Profile>(account, profile => profile.Rating.Rating = wish.userRating);
        news.userRating = wish.userRating;
    }
}
