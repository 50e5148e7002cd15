using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

internal sealed class SeasonPassContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<SeasonPass>();
        catalog.PlayerNews<SeasonPass, SeasonPassData>(UserPayloadURI.SeasonPassData, static (pass, data) => pass.SetSeasonPassData(data));
        catalog.OnOwnTurn("season-pass", static turn =>
        {
            if (turn.BorneOffAt is { } place && EarnsPoints(turn))
                turn.Panel.ShowEarned("season point", "SP", turn.BorneOff, place);
        });
    }

    /// <summary>Who has reached the last tier of the season earns no more points.</summary>
    private static bool EarnsPoints(OwnTurn turn)
    {
        if (!turn.Config.IsValidModeForSeasonPoints() || !turn.Game.wasSeasonPassLiveAtStart || !FeatureManager.I.IsFeatureUnlocked(FeatureType.SEASON_PASS))
            return false;
        var season = ConfigManager.I.GetConfig<SeasonPassConfig>();
        return UserManager.I.userData?.Part<SeasonPass>().Data is { } pass && season.GetTierForSeasonPoints(pass.seasonPoints) < season.tierDeltas?.Count;
    }
}
