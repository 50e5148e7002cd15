using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>How strong the user is thought to be, where players are told.</summary>
internal sealed class RatingContent : IContent
{
    private const int Told = 1;

    public void AddTo(Catalog catalog) => catalog.GameEndFigure("rating", order: 30, Count);

    /// <summary>The server tells each player of his own change only.</summary>
    private static EndFigure? Count(GameOutcome game, PlayerData player) =>
        player.playerType == PlayerType.Self && UserManager.I.userData is { UserRatingCohort: Told } user && game.Config.IsValidModeForRatingDisplay()
        && (int)(game.Result.UserRatingDelta?.Rating ?? 0) is not 0 and var change
            ? new("rating", user.GetUserRating(), change)
            : null;
}
