using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A board laid open on the table with its checkers, as a guest sees it from his chair. The width is that of its far edge.</summary>
internal sealed class TiltedBoard : Node
{
    private const float Tilt = 36, Distance = 1.9f;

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

    protected override float Bleed => Width * .3f;

    protected override void Draw(SKCanvas canvas)
    {
        if (picture != null)
            Draw(canvas, Width, Tilt, () => Stage.Images.Paint(canvas, Stage.Images.Get(picture, new Vector2(BoardPlan.Width, BoardPlan.Height))));
    }

    /// <param name="width">That of the far edge, whose left end lies at (0, 0).</param>
    /// <param name="tilt">How far it leans back, in degrees.</param>
    public static void Draw(SKCanvas canvas, float width, float tilt, Action drawBoard)
    {
        var (sin, cos) = MathF.SinCos(tilt * MathF.PI / 180);
        canvas.Translate(width / 2, 0);
        canvas.Concat(new SKMatrix { ScaleX = 1, ScaleY = cos, Persp1 = -sin / (Distance * width), Persp2 = 1 });
        canvas.Scale(width / BoardPlan.Width);
        canvas.Translate(-BoardPlan.Width / 2, 0);
        canvas.Box(new SKRect(8, 30, BoardPlan.Width - 8, BoardPlan.Height + 30), 20, SKColors.Black, .7f, blur: 20);
        drawBoard();
        Lay(canvas, CheckerColors.Ivory, static point => point);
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
