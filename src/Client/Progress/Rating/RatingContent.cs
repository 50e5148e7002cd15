using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>How strong the user is thought to be, where players are told.</summary>
internal sealed class RatingContent : IContent
{
    private const int Told = 1;

    public void AddTo(Catalog catalog)
    {
        catalog.GameEndFigure("rating", order: 30, Count);
        catalog.PlayerBadge("rating", order: 10, MakeBadge);
    }

    /// <summary>It stands where trophies do when there are none.</summary>
    private static RatingBadge? MakeBadge(PlayerMiniInfo player)
    {
        if (TrophyRoadManager.Own is not { AreTrophiesShown: false } || player.ratingData is not { } data)
            return null;
        if (!GameHelper.IsActiveScene(SceneNames.Home) && GameManager.I.gameConfiguration?.IsValidModeForRatingDisplay() != true)
            return null;
        var (badge, rating) = (new RatingBadge(), (int)data.Rating);
        badge.Show(rating, SKColor.TryParse(ConfigManager.I.GetConfig<UserRatingColorConfig>().GetColorForRating(rating), out var color) ? color : null);
        return badge;
    }

    /// <summary>The server tells each player of his own change only. Ratings are shown without their fractions, and the change has to fit them.</summary>
    private static EndFigure? Count(GameOutcome game, PlayerData player)
    {
        if (player.playerType != PlayerType.Self || TrophyRoadManager.Own is { isOldTrophyEnabled: true } || UserManager.I.userData is not { UserRatingCohort: Told, ratingData: { } now } user || !game.Config.IsValidModeForRatingDisplay())
            return null;
        var before = MathF.Round(now.Rating - (game.Result.UserRatingDelta?.Rating ?? 0), 3); // 1199.9999 was 1200
        return user.GetUserRating() - (int)before is not 0 and var change ? new("rating", user.GetUserRating(), change) : null;
    }
}
