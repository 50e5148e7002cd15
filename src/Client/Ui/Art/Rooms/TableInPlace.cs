using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>A lamplit table before a place that is out of focus: on it stands the one thing that a page is about. Below it the night room goes on,
/// for what the page lists.</summary>
/// <param name="Place">Names the picture, as in <see cref="PlaceRoom"/>.</param>
/// <param name="Sky">The colour at the picture's upper edge.</param>
public sealed record TableInPlace(string Place, SKColor Sky) : Backdrop
{
    /// <summary>Where the table's edge lies, and so much it moves down in taller windows.</summary>
    public const float Edge = 272, Share = .4f;

    /// <summary>For a page whose table needs more room.</summary>
    public float From { get; init; } = Edge;

    /// <summary>So far it is seen before the night takes it.</summary>
    public float Depth { get; init; } = 180;

    private static readonly NightRoom wall = NightRoom.Plain with { Company = Company.None };
    private static readonly SKColor night = 0xFF182650;
    private static readonly Fill appearing = Fill.Down((0, 0x00000000), (.14f, SKColors.Black));

    public override void DrawGround(SKCanvas canvas, SKRect window) => canvas.Box(window, 0, Fill.Down((0, Sky), (.35f, night), (.7f, wall.Wall), (1, wall.Floor)));

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        DrawGround(canvas, window);
        var edge = Tall.Y(From, Share, window);
        // In a wide window the table's edge bends far down to both sides.
        var bow = 2 * RoundTable.BowOf(window.Width / 2 + 20);
        FarPlace.Draw(canvas, catalog, Place, window with { Top = edge - 330, Bottom = edge + Math.Max(60, bow) }, scale: 1.6f, sigma: 4.5f, appearing);
        using (canvas.At(0, edge))
            RoundTable.Draw(canvas, window.Width / 2 + 20, Depth);
        var foot = window with { Top = edge + 30 };
        canvas.Box(foot, 0, Fill.Down((0, night.Faded(0)), ((Depth - 50) / foot.Height, night), (.45f, wall.Wall), (1, wall.Floor)));
        RoomEdges.Draw(canvas, window);
    }
}
