using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Progress;

/// <summary>A player's tier and his trophies, small enough to stand beside a name. Without a road there are no tiers.</summary>
internal sealed class TrophyBadge : Row
{
    private TrophyBadge(int trophies, bool hasTier)
    {
        Gap = 4;
        Children.Add([hasTier ? MakeTier(trophies) : new Sprite("trophy") { Size = new Vector2(25, 29) },
            new Label { Text = trophies.ToString("N0", CultureInfo.CurrentCulture), Style = Styles.Small with { Weight = 800, Color = Palette.Ivory100 } }]);
    }

    /// <summary>Null where trophies don't count: on this device, in tournaments, and for a player of whom nothing is known.</summary>
    public static TrophyBadge? Of(PlayerMiniInfo player)
    {
        if (TrophyRoadManager.Own is not { AreTrophiesShown: true } own)
            return null;
        if ((player.trophyData ?? (player.gameCode == UserManager.I.userData!.gameCode ? own.Data : null)) is not { } trophies)
            return null;
        if (!GameHelper.IsActiveScene(SceneNames.Home) && GameManager.I.gameConfiguration?.IsValidModeForTrophy() != true)
            return null;
        return new TrophyBadge(trophies.Trophy, hasTier: own.IsOn);
    }

    private static TierBadge MakeTier(int trophies)
    {
        var badge = new TierBadge { Size = new Vector2(28, 29) };
        badge.Show(TrophyRoadManager.Table.GetTierDataForTrophies(trophies));
        return badge;
    }
}
