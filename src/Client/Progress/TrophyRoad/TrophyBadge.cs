using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Progress;

/// <summary>A player's tier and his trophies, small enough to stand beside a name.</summary>
internal sealed class TrophyBadge : Row
{
    private readonly TierBadge badge = new() { Size = new Vector2(28, 29) };
    private readonly Label count = new() { Style = Styles.Small with { Weight = 800, Color = Palette.Ivory100 } };

    /// <summary>Null where trophies don't count: on this device, in tournaments, and for a player of whom nothing is known.</summary>
    public static TrophyBadge? Of(PlayerMiniInfo player)
    {
        if (TrophyRoadManager.Own is not { IsOn: true } own)
            return null;
        if ((player.trophyData ?? (player.gameCode == UserManager.I.userData!.gameCode ? own.Data : null)) is not { } trophies)
            return null;
        if (!GameHelper.IsActiveScene(SceneNames.Home) && GameManager.I.gameConfiguration?.IsValidModeForTrophy() != true)
            return null;
        var badge = new TrophyBadge();
        badge.Show(trophies.Trophy);
        return badge;
    }

    protected override void Build()
    {
        Gap = 4;
        Children.Add([badge, count]);
    }

    private void Show(int number)
    {
        badge.Show(TrophyRoadManager.Table.GetTierDataForTrophies(number));
        count.Text = number.ToString(CultureInfo.InvariantCulture);
    }
}
