/*
 * Draws the small parts that go with a roll: a pair of dice, a line round a button that shortens
 * with the time, and a price tag. Each is a node on its own that holds no game logic. The owner of
 * a CountdownEdge sets its Share, and the owner of a GemPrice calls Show or ShowAdvert; neither
 * works out time or price.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Two ivory dice that lean against each other.</summary>
internal sealed class DicePair : Node
{
    private const float DieSize = 32;

    /// <summary>
    /// The dice have their centres at 20 and 52, one DieSize apart and 16 to either side of the
    /// middle of this width.
    /// </summary>
    public DicePair() => Size = new Vector2(72, 42);

    protected override float Bleed => 16;

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas)
    {
        DrawDie(canvas, 20, 21, -10, 6);
        DrawDie(canvas, 52, 21, 10, 4);
    }

    private static void DrawDie(SKCanvas canvas, float x, float y, float angle, int value)
    {
        // Without saving and restoring, the first die's turn would carry over to the second.
        canvas.Save();
        canvas.RotateDegrees(angle, x, y);
        FlatDie.Draw(canvas, x, y, DieSize, value, DieColors.Ivory);
        canvas.Restore();
    }
}

/// <summary>A line round a button that grows shorter as its time runs out.</summary>
internal sealed class CountdownEdge : Node
{
    private const float Corner = 18, Stroke = 4;

    /// <summary>What is left, from 1 to 0.</summary>
    public float Share
    {
        get;
        set
        {
            // Clamped because Draw turns the share into a distance along the path, which must stay
            // within its length.
            field = Math.Clamp(value, 0, 1);
            InvalidateDrawing();
        }
    }

    protected override float Bleed => Stroke;

    protected override void Build() => Inset = 0;

    protected override void Draw(SKCanvas canvas)
    {
        using var edge = MakeEdge();
        using var measure = new SKPathMeasure(edge);
        using var rest = new SKPathBuilder();
        // Keeps the end of the path and drops its beginning: at a share of .25 the segment runs
        // from 75% of the length to the end. The gap therefore opens at the top middle and grows
        // clockwise.
        if (!measure.GetSegment(measure.Length * (1 - Share), measure.Length, rest, startWithMoveTo: true))
            return;
        using var line = rest.Detach();
        canvas.Line(line, Palette.Brass300, Stroke);
    }

    /// <summary>Clockwise from the middle of the upper side.</summary>
    private SKPath MakeEdge()
    {
        // The arcs take the full circle's box, hence twice the corner radius. As none of them
        // forces a new start, each is joined to the one before by a straight side, and the outline
        // stays a single contour that can be measured in one go.
        const float d = 2 * Corner;
        using var edge = new SKPathBuilder();
        edge.MoveTo(Width / 2, 0);
        edge.ArcTo(SKRect.Create(Width - d, 0, d, d), -90, 90, false);
        edge.ArcTo(SKRect.Create(Width - d, Height - d, d, d), 0, 90, false);
        edge.ArcTo(SKRect.Create(0, Height - d, d, d), 90, 90, false);
        edge.ArcTo(SKRect.Create(0, 0, d, d), 180, 90, false);
        edge.LineTo(Width / 2, 0);
        return edge.Detach();
    }
}

/// <summary>What something costs, over its upper end corner: gems, an advert, or nothing.</summary>
internal sealed class GemPrice : Row
{
    private readonly Sprite gem = new("gem") { Size = new Vector2(22) };
    private readonly Sprite clip = new(Icons.Play) { Size = new Vector2(20), Active = false };
    private readonly Locale amount = new() { Style = Styles.Small with { Weight = 800, Color = SKColors.White }, MaxLines = 1, Shrinks = true };

    /// <param name="free">How many cost nothing; 0 if it is just this one.</param>
    public void Show(int price, int free)
    {
        // A price goes before free uses: price 5 with 2 free shows the gem and 5, price 0 with 2
        // free shows the word for free and ×2, and 0 with 0 the word alone.
        gem.Active = price > 0;
        // An earlier ShowAdvert may have left the clip on.
        clip.Active = false;
        if (price > 0)
            amount.SetLocaleText($"{price}");
        else if (free > 0)
            amount.Text = $"{LocaleManager.I.GetLocaleString("FREE")} ×{free}";
        else
            amount.SetLocaleText("FREE");
    }

    public void ShowAdvert()
    {
        gem.Active = false;
        clip.Active = true;
        amount.SetLocaleText("FREE");
    }

    protected override void Build()
    {
        // Of the height of 30, 17 stand above the parent's upper edge and 13 reach over it.
        Top = -17;
        End = -6;
        Height = 30;
        Padding = (8, 0, 10, 0);
        Gap = 4;
        Surface = new Plate();
        Children.Add(gem);
        Children.Add(clip);
        Children.Add(amount);
    }

    private sealed record Plate : Surface
    {
        private const float Rim = 2;

        public override float Bleed => Rim;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // Half the height makes the ends round. The rim's radius grows by the same 2 as its
            // box, 15 to 17 at a height of 30, which keeps the ring evenly wide.
            var radius = box.Height / 2;
            canvas.Box(SKRect.Inflate(box, Rim, Rim), radius + Rim, Tones.BadgeRing);
            canvas.Box(box, radius, Fill.Down(Palette.Violet500, Palette.Violet600));
            canvas.Inner(box, radius, 1.5f, Palette.Violet200.Faded(.5f));
        }
    }
}
