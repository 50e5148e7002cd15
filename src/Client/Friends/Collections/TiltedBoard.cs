/*
 * Draws a board with its opening checkers in perspective, and the wooden surface that goes under
 * it. Setting Picture looks up the image and asks for a new drawing; Draw then sets up the tilt
 * once on the canvas. Shadow, board and checkers are painted after that in flat BoardPlan units,
 * so none of them has to reckon with the slant.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Friends;

/// <summary>A board laid open on the table with its checkers, as a guest sees it from his chair. The width is that of its far edge.</summary>
internal sealed class TiltedBoard : Node
{
    private const float Tilt = 36 * MathF.PI / 180, Distance = 1.9f;

    /// <summary>
    /// Fifteen checkers a side (2 + 5 + 3 + 5), with points counted from their owner's seat.
    /// </summary>
    private static readonly (int Point, int Count)[] start = [(24, 2), (13, 5), (8, 3), (6, 5)];

    /// <summary>The name of the whole board's picture.</summary>
    public string Picture
    {
        set
        {
            field = value;
            picture = Pictures.Find(value);
            InvalidateDrawing();
        }
    } = "";

    private Picture? picture;

    protected override Caching Caching => Caching.Picture;

    /// <summary>
    /// The near edge comes out wider than Width, and the shadow's blur reaches further still.
    /// </summary>
    protected override float Bleed => Width * .3f;

    protected override void Draw(SKCanvas canvas)
    {
        // The initial "" goes straight to the backing field without running the setter, so there
        // is no picture until Picture is set.
        if (picture == null)
            return;
        canvas.Translate(Width / 2, 0);
        // Dividing by 1 - y * sin / (1.9 * Width) enlarges what lies nearer. At y = 0 the divisor
        // is 1, which keeps the far edge at Width; at y = Width it is about .69, so things there
        // are some 1.45 times as wide. The shift to the middle must come first, or the board would
        // lean to one side.
        canvas.Concat(new SKMatrix { ScaleX = 1, ScaleY = MathF.Cos(Tilt), Persp1 = -MathF.Sin(Tilt) / (Distance * Width), Persp2 = 1 });
        canvas.Scale(Width / BoardPlan.Width);
        canvas.Translate(-BoardPlan.Width / 2, 0);
        canvas.Box(new SKRect(8, 30, BoardPlan.Width - 8, BoardPlan.Height + 30), 20, SKColors.Black, .7f, blur: 20);
        Stage.Images.Paint(canvas, Stage.Images.Get(picture, new Vector2(BoardPlan.Width, BoardPlan.Height)));
        Lay(canvas, CheckerColors.Ivory, static point => point);
        // The other side counts from the opposite end: on 24 points, 24 becomes 1 and 6 becomes
        // 19.
        Lay(canvas, CheckerColors.Night, static point => BoardPlan.Points + 1 - point);
    }

    private static void Lay(SKCanvas canvas, CheckerColors colors, Func<int, int> seenFrom)
    {
        foreach (var (point, count) in start)
            for (var i = 0; i < count; i++)
            {
                var place = BoardPlan.CheckerOnPoint(seenFrom(point), i, count);
                FlatChecker.DrawTop(canvas, place.X, place.Y, BoardPlan.CheckerRadius, colors);
            }
    }
}

/// <summary>Walnut under a lamp, growing dark towards the reader, where words stand.</summary>
internal sealed record TableSurface : Surface
{
    private static readonly Grain grain = new(.006f, .14f, 4, 12, 0xFF170803, 2.6f, .42f);

    public override float Bleed => 0;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        canvas.Box(box, 0, Fill.Down(0xFF6B3E20, 0xFF492814, 0xFF31190C));
        using (var wood = grain.Paint(canvas, box, .8f))
            canvas.DrawRect(box, wood);
        // The dark band covers the lowest 150 units and is nearly full after 90 of them.
        canvas.Box(box with { Top = box.Bottom - 150 }, 0, Fill.Down((0, Palette.Walnut800.Faded(0)), (.6f, Palette.Walnut800.Faded(.9f)), (1, Palette.Walnut800.Faded(.95f))));
    }
}
