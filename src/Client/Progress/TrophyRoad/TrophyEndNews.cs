using System.Numerics;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>What the end of a game says of trophies.</summary>
internal static class TrophyEndNews
{
    /// <summary>The server tells each player of his own change only. The other one's follows from the same terms.</summary>
    public static EndFigure? Count(GameOutcome game, PlayerData player)
    {
        if (TrophyRoadManager.Own is not { AreTrophiesShown: true } own || game.Result.trophyDelta is not { } change)
            return null;
        if (player.playerType == PlayerType.Self)
            return new("trophy", own.Data.Trophy, change.Trophy);
        if (player.TrophyData is not { } before)
            return null;
        var stake = game.Config.GetBetOption();
        var his = TrophyRoadManager.Table.GetTrophyChange(before, stake.trophyRoadDispensationID, stake.betID, hasWon: !game.HasWon);
        return new("trophy", before.Trophy + his, his);
    }

    /// <summary>A tier that the player has never reached before.</summary>
    public static EndNews? Tell(GameOutcome game)
    {
        if (TrophyRoadManager.Own is not { IsOn: true } own || game.Result.trophyDelta is not { Trophy: > 0 and var change })
            return null;
        var tier = TrophyRoadManager.Table.GetTierDataForTrophies(own.Data.Trophy);
        if (own.Data.Trophy < own.Data.MaxTrophyReached || tier.index <= TrophyRoadManager.Table.GetTierDataForTrophies(own.Data.Trophy - change).index)
            return null;
        var badge = new TierBadge { Size = new Vector2(84, 87) };
        badge.Show(tier);
        return new("road")
        {
            State = NewsState.New,
            Weight = 70,
            Title = LocaleManager.I.GetLocaleString("TR_COMPLETING_TIER_TEXT", ("0", tier.GetTierNumber())),
            Detail = tier.GetTierNameKey(),
            Art = badge,
        };
    }
}
