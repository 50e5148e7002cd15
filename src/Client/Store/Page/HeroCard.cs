/*
 * Gives the large store cards their common frame: words at the start, a buy button below them, a
 * timer at the end, all on a painted surface. A derived card builds on this layout, then passes
 * its texts, goods and seconds to Show and sets up the button itself. Show replaces the words and
 * restarts the timer, so it can run again whenever the offer changes.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Store;

/// <summary>What a feature offers now, on one of the large cards at the head of the store. A tap anywhere but on the price opens it.</summary>
internal abstract class HeroCard : BaseComponent, IClickable
{
    /// <summary>
    /// Of five goods the card shows the first three, so the order of the contents decides what is
    /// seen.
    /// </summary>
    private const int MostGoods = 3;
    private static readonly Vector2 goodsRoom = new(34, 34);

    private readonly Column words = new() { Start = 28, Top = 24, Width = 310, Gap = 8, Align = Align.Start };
    private readonly TimeChip timer = new() { End = 26, Bottom = 30 };

    protected BuyButton BuyButton { get; } = new() { Kind = ButtonKind.Main, Format = ButtonSize.Medium, Start = 28, Bottom = 22, Width = 216 };

    public abstract void OnClick(PointerEvent pointer);

    protected override void Build()
    {
        // The card itself has to take the pointer for a tap beside the button to reach OnClick.
        CatchesPointer = true;
        Surface = new HeroSurface();
        Children.Add([words, BuyButton, timer]);
    }

    /// <param name="praise">A few words on the price, or none.</param>
    /// <param name="title">The key of a text.</param>
    protected void Show(string praise, string title, IEnumerable<Prize> contents, double secondsLeft)
    {
        // The ribbon, title and goods are made anew, while the column that holds them stays in
        // place.
        words.Children.Clear();
        if (praise != "")
            words.Children.Add(new Ui.Components.Ribbon(praise, RibbonKind.Value));
        words.Children.Add(new Locale(title) { Style = Styles.Title.OnPicture(), MaxLines = 2, Shrinks = true });
        var goods = new Row { Gap = 14 };
        foreach (var prize in contents.Take(MostGoods))
            goods.Children.Add(new Row { Gap = 6, Children = { prize.Picture(goodsRoom), new Label(prize.Word) { Style = Styles.Label.OnPicture(), MaxLines = 1, Shrinks = true } } });
        words.Children.Add(goods);
        timer.StartTimer(secondsLeft);
    }

    /// <summary>Violet light in a brass frame.</summary>
    private sealed record HeroSurface : Surface
    {
        private const float Radius = 24, Frame = 3;

        /// <summary>
        /// The shadow is painted outside the box and needs this room around it.
        /// </summary>
        public override float Bleed => 70;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, Radius, 14, 18, .6f);
            canvas.Box(box, Radius, Tones.BrassEdge);
            // The negative inflation takes 3 off each side, and the radius shrinks by the same 3
            // to 21, which keeps the brass edge equally wide round the corners.
            var inner = SKRect.Inflate(box, -Frame, -Frame);
            canvas.Box(inner, Radius - Frame, Fill.Across((0, Palette.Violet600), (.5f, Palette.Violet500), (1, Palette.Violet400)));
            // Puts the canvas back when the method ends, so the clip below does not cut what is
            // drawn later.
            using var _ = new SKAutoCanvasRestore(canvas);
            canvas.ClipRoundRect(new SKRoundRect(inner, Radius - Frame), antialias: true);
            // The rays reach far beyond the card; the clip keeps them inside the frame.
            using var rays = Sketch.Rosette(box.Right - 140, box.MidY - 10, 30, 460, 18, .6f);
            canvas.Shape(rays, Palette.Violet200, .12f);
        }
    }
}
