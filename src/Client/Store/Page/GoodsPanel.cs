/*
 * Lays out the goods of a pack as cells in one row with thin lines between them, and hangs a
 * ribbon of praise over the upper edge. Both rows are children from the start, and showing a pack
 * only changes what is in them, so the panel can be filled again for another pack. An amount or a
 * praise that is empty gets no node at all.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

namespace Ruzizezare.Client.Store;

/// <summary>What a pack holds, side by side: each thing with its amount. Its praise stands on the upper edge.</summary>
internal sealed class GoodsPanel : Node
{
    private static readonly Vector2 pictureRoom = new(104, 72);

    private readonly Row list = new() { Left = 0, Right = 0, Padding = (12, 26, 12, 22), Align = Align.Start, Surface = new PanelSurface() };
    private readonly Row praise = new() { Left = 0, Right = 0, Top = -16, Justify = Align.Center };

    public void Show(IReadOnlyList<(Prize Prize, bool IsFree)> contents, string praiseText)
    {
        list.Children.Clear();
        foreach (var (i, (prize, isFree)) in contents.Index())
        {
            // The line goes before a cell and not before the first, so three goods give three
            // cells and two lines.
            if (i > 0)
                list.Children.Add(new Hairline { Width = 1.5f, Height = 128 });
            list.Children.Add(MakeCell(prize, isFree));
        }
        praise.Children.Clear();
        if (praiseText != "")
            praise.Children.Add(new Ui.Components.Ribbon(praiseText, RibbonKind.Value));
    }

    protected override void Build() => Children.Add([list, praise]);

    private static Column MakeCell(Prize prize, bool isFree)
    {
        // Every cell grows by the same share, whatever its text is.
        var cell = new Column { Grow = 1, Gap = 4, Children = { prize.Picture(pictureRoom) } };
        // The promise that the looks of the reward give wins; without a reward, or with an empty
        // promise, the prize's own amount stands in.
        var amount = prize.Reward is { } reward && RewardLooks.Of(reward).Promise(reward) is { Length: > 0 } promise ? promise : prize.Amount;
        if (amount != "")
            cell.Children.Add(new Label { Text = amount, Style = Styles.Heading with { Color = prize.Flight.Type == GameCurrencyType.Gold ? Palette.Brass300 : Palette.Ivory100 }, Align = Align.Center, Shrinks = true, MaxLines = 1 });
        // With no amount above it the name is the main text of the cell, so it takes the label
        // style in place of the small one.
        cell.Children.Add(new Locale(prize.Name) { Style = amount == "" ? Styles.Label : Styles.Small, Align = Align.Center, Shrinks = true, Balances = true });
        if (isFree)
            cell.Children.Add(new Locale("FREE") { Style = Styles.Label with { Color = Palette.Jade300 }, Align = Align.Center, Shrinks = true });
        return cell;
    }

    private sealed class Hairline : Node
    {
        protected override void Draw(SKCanvas canvas) => canvas.Box(new SKRect(0, 0, Width, Height), 0, Tones.Line.Faded(.16f));
    }
}
