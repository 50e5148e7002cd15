using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// In the column beside a large board the panel has room for larger letters, and for a row at its foot: what the user owns, or what is to be known of
// the other player.
public sealed partial class PlayerHandler
{
    private const float DeskHeight = 132, FootHeight = 64;

    /// <summary>In a narrower column "Puntos" and "Reserva" would reach the clock, and little would be left of a name beside it.</summary>
    private const float WidthForWords = 500;

    /// <summary>From the column's upper edge to the other player's panel, and from its lower one to the user's, who has his buttons there.</summary>
    private const float DeskTop = 72, DeskBottom = 232, WatchedBottom = 192;

    private static readonly TextStyle value = Styles.Number with { Size = 27, LineHeight = 32 };
    private static readonly TextStyle caption = Styles.Small with { Size = 20, LineHeight = 24, Color = Palette.Mist200 };
    private static readonly TextStyle amount = Styles.Number with { Size = 23, LineHeight = 30 };

    /// <summary>The edges of the panel in the column of a wide window, from its upper edge.</summary>
    internal float PanelTop { get; private set; }
    internal float PanelBottom { get; private set; }

    /// <summary>The panel has become higher or lower.</summary>
    internal event Action? Resized;

    /// <summary>A watcher has other things at the foot of the column.</summary>
    private static bool IsWatched => Config is { isSpectator: true };

    private void StandInColumn(DeskPlan plan)
    {
        // A name that shares its line with flag, trophies and pennant needs the room over the clock, too.
        var isOverClock = plan.Column.Width < WidthForWords;
        var (face, ring) = (plan.IsTight ? 96 : 108, isOverClock ? 76 : 96);
        var text = plan.IsTight ? 122 : 142;
        Dress(Styles.Heading with { LineHeight = 34 }, caption with { Cut = plan.IsTight ? FontCut.Condensed : isOverClock ? FontCut.SemiCondensed : FontCut.Normal }, value, amount);
        (countryFlag.Size, medal.Size, checker.Size, coin.Size, gem.Size) = (new(30, 20), new(23, 26), new(22), new(30), new(30));
        SizeClocks(ring);
        Place(dpContainer, plan.IsTight ? 12 : 14, plan.IsTight ? 14 : 8, face);
        Place(cube, face - (plan.IsTight ? 22 : 20), plan.IsTight ? 8 : 2, 44);
        panel.Children.Add([dpContainer, nameRow, counts, clocks, cube, hairline, foot, gains, speechBubble]);
        gains.Start = text;
        Leave(line, belongings);
        counts.Children.Add([pips, penaltyTimer]);
        nameRow.Children.Add([medal, winStreak]);
        pips.Children.Add([pipLine, pipCountText]);
        pipLine.Children.Add([checker, pipCaption]);
        (nameRow.Start, nameRow.Top, nameRow.MaxWidth) = (text, 14, plan.Column.Width - text - (isOverClock ? 16 : ring + 28));
        (counts.Start, counts.Top, counts.Gap, counts.MaxWidth) = (text, 58, plan.IsTight ? 14 : 18, plan.Column.Width - text - ring - (plan.IsTight ? 12 : 16));
        (clocks.End, clocks.Top) = (plan.IsTight ? 12 : 16, isOverClock ? 48 : 66 - ring / 2);
        hairline.Across(DeskHeight, 1.5f, margin: 16);
        foot.Across(DeskHeight + 2, FootHeight - 2, margin: 20);
        foot.Children.Add(isNear ? [purse, gems, spacer, giftButton] : [notice, spacer, marks, boardButton, purse]);
        giftButton.Size = new(48);
        ArrangeFoot();
    }

    /// <summary>It opens when there is something to know.</summary>
    private void ArrangeFoot()
    {
        belongings.Active = purse.Active || gems.Active;
        if (desk == null)
            return;
        var hasFoot = !IsWatched && (purse.Active || gems.Active || (isNear ? giftButton.Active : notice.Active || boardButton.Active || marks.Active));
        hairline.Active = foot.Active = hasFoot;
        var height = DeskHeight + (hasFoot ? FootHeight : 0);
        PanelTop = isNear ? desk.Column.Height - (IsWatched ? WatchedBottom : DeskBottom) - height : DeskTop;
        PanelBottom = PanelTop + height;
        panel.Across(PanelTop, height);
        Resized?.Invoke();
    }
}
