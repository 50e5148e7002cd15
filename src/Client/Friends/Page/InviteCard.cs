/*
 * Builds a row with a picture, an invitation button and a line about the prize, for the foot of
 * the friends page. FriendsPage decides whether it shows, and uses Room to end its list above it.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Friends;

/// <summary>At the foot of the friends page: a player who brings a friend gets something for it.</summary>
internal sealed class InviteCard : Row
{
    /// <summary>What it takes from the list above it.</summary>
    public const float Room = 142;

    private readonly Locale prize = new() { Style = Styles.Small with { Color = Palette.Mist200 }, MaxLines = 3 };

    protected override void Build()
    {
        Height = 112;
        Padding = (20, 0);
        Gap = 16;
        Surface = new PanelSurface { Rarity = Rarity.Common };
        Children.Add(
        [
            new Sprite("checkers") { Size = new Vector2(100, 60) },
            new Column { Grow = 1, Align = Align.Start, Gap = 2, Children = { new Locale("BRING_A_FRIEND") { Style = Styles.Label, MaxLines = 1, Shrinks = true }, prize } },
            new Button("INVITE_SHORT") { Name = "Invite", Children = { new InviteBtn { branchType = BranchType.Referral, general = true } } },
        ]);
        // Chosen once, while the card is built. The other text names the highest number of gems
        // from the configuration, not what this player has earned.
        if (Launch.Current.HasServerToItself)
            prize.SetLocaleText("FRIENDS_NEED_SERVER");
        else
            prize.SetLocaleText("UP_TO_GEMS", ("NMBR", ConfigManager.I.GetConfig<InvitometerConfig>().GetMaxGemsCount()));
    }
}
