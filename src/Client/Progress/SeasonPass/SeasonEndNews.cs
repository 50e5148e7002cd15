using System.Globalization;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Progress;

/// <summary>What the end of a game says of the season: its points, and a new tier with what waits there.</summary>
internal static class SeasonEndNews
{
    /// <param name="points">All of the season, those of the game included.</param>
    public static EndNews Tell(SeasonPassManager pass, int points, int earned)
    {
        var table = SeasonPassManager.Table;
        var gain = string.Create(CultureInfo.InvariantCulture, $"+{earned}");
        if (pass.Tier > table.GetTierForSeasonPoints(points - earned) && (pass.Waits(pass.Tier, isFree: true) || pass.Waits(pass.Tier, isFree: false)))
            return new("season")
            {
                // The season may have ended during the game. Then its page is closed, and what waits there comes by itself.
                State = pass.IsLive ? NewsState.Ready : NewsState.New,
                Weight = 60,
                Gain = gain,
                Title = LocaleManager.I.GetLocaleString("TR_COMPLETING_TIER_TEXT", ("0", pass.Tier)),
                Action = pass.IsLive ? new("OPEN_IT", static _ => ModalManager.I.OpenModal(ModalNames.SeasonPassModal)) : null,
            };
        // Behind the last tier nothing is left to reach.
        var begin = table.GetMinSeasonPointsToReachTier(pass.Tier);
        return new("season")
        {
            Weight = 40,
            Gain = gain,
            Title = "SEASON_PASS",
            Have = points - begin,
            Of = pass.Tier < table.GetMaxTier() ? table.GetMinSeasonPointsToReachTier(pass.Tier + 1) - begin : 0,
        };
    }
}
