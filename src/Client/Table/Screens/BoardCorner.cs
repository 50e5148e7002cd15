using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>The user's home, the corner at the lower right of the board, with some pieces on it.</summary>
internal sealed class BoardCorner : Node
{
    private const float Corner = 12;
    private static readonly SKPoint lastDie = new(BoardPlan.Rail - 36, 508);

    // Each entry is a point, as the user counts them, and the number of checkers on it.
    public (int Point, int Count)[] Ivory { get; init; } = [];
    public (int Point, int Count)[] Night { get; init; } = [];

    /// <summary>Points that a checker could go to, with what lies there.</summary>
    public (int Point, int Count)[] Targets { get; init; } = [];

    /// <summary>A way that a checker has gone or could go. Both ends are a point and the place on it, from 0.</summary>
    public ((int Point, int Index) From, (int Point, int Index) To)? Move { get; init; }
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
        const float r = BoardPlan.CheckerRadius;
        // A checker that has yet to go covers the ring.
        if (Move is { From: var (point, index) })
            CheckerMarks.DrawOrigin(canvas, Spot(point, index).X, Spot(point, index).Y, r);
        Lay(canvas, Ivory, CheckerColors.Ivory);
        Lay(canvas, Night, CheckerColors.Night);
        foreach (var (place, height) in Targets)
            CheckerMarks.DrawTarget(canvas, Spot(place, height).X, Spot(place, height).Y, r, up: false);
        if (Move is { } move)
            CheckerMarks.DrawTrace(canvas, Spot(move.From.Point, move.From.Index), Spot(move.To.Point, move.To.Index), r);
        for (var i = 0; i < Dice.Length; i++)
            FlatDie.Draw(canvas, lastDie.X - 56 * i, lastDie.Y, 44, Dice[^(i + 1)], DieColors.Ivory);
    }

    private static void Lay(SKCanvas canvas, (int Point, int Count)[] stacks, CheckerColors colors)
    {
        foreach (var (point, count) in stacks)
            for (var i = 0; i < count; i++)
                FlatChecker.DrawTop(canvas, Spot(point, i).X, Spot(point, i).Y, BoardPlan.CheckerRadius, colors);
    }

    private static SKPoint Spot(int point, int index) => BoardPlan.CheckerOnPoint(point, index, BoardPlan.CheckersOfPoint);
}
