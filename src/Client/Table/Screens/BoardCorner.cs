using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>The user's home, the corner at the lower right of the board, with some pieces on it.</summary>
internal sealed class BoardCorner : Node
{
    private const float Corner = 12;
    private static readonly SKPoint firstDie = new(382, 478);

    // Each entry is a point, as the user counts them, and the number of checkers on it.
    public (int Point, int Count)[] Ivory { get; init; } = [];
    public (int Point, int Count)[] Night { get; init; } = [];

    /// <summary>Points that a checker could go to, with what lies there.</summary>
    public (int Point, int Count)[] Targets { get; init; } = [];

    /// <summary>From the top of one point to another.</summary>
    public (int From, int To)[] Moves { get; init; } = [];
    public int[] Dice { get; init; } = [];

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas)
    {
        var scale = Width / (6 * BoardPlan.PointWidth);
        using (var shape = new SKRoundRect(new SKRect(0, 0, Width, Height), Corner))
            canvas.ClipRoundRect(shape, antialias: true);
        canvas.Scale(scale);
        canvas.Translate(-BoardPlan.RightHalf, Height / scale - BoardPlan.Bottom);
        Pictures.Find("board")?.Draw(canvas);
        Lay(canvas, Ivory, CheckerColors.Ivory);
        Lay(canvas, Night, CheckerColors.Night);
        const float r = BoardPlan.CheckerRadius;
        foreach (var (point, index) in Targets)
            CheckerMarks.DrawTarget(canvas, Spot(point, index).X, Spot(point, index).Y, r, up: false);
        foreach (var (from, to) in Moves)
            CheckerMarks.DrawTrace(canvas, Spot(from, CountOn(from) - 1), Spot(to, CountOn(to)), r);
        for (var i = 0; i < Dice.Length; i++)
            FlatDie.Draw(canvas, firstDie.X + 64 * i, firstDie.Y, 44, Dice[i], DieColors.Ivory);
    }

    private int CountOn(int point) => Ivory.Concat(Night).FirstOrDefault(stack => stack.Point == point).Count;

    private static void Lay(SKCanvas canvas, (int Point, int Count)[] stacks, CheckerColors colors)
    {
        foreach (var (point, count) in stacks)
            for (var i = 0; i < count; i++)
                FlatChecker.DrawTop(canvas, Spot(point, i).X, Spot(point, i).Y, BoardPlan.CheckerRadius, colors);
    }

    private static SKPoint Spot(int point, int index) => BoardPlan.CheckerOnPoint(point, index, BoardPlan.CheckersOfPoint);
}
