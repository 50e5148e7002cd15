/*
 * Paints the background of the race window: a blurred bazaar above, a round table across it and
 * darkness towards the foot. The layers are drawn from back to front, so their order matters. Edge
 * and the heights are given for the design's window, and Tall.Y turns them into places in the real
 * one.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>A table in the bazaar, on which the two sit.</summary>
/// <param name="Edge">Where the table begins.</param>
internal sealed record RivalRoom(float Edge) : Backdrop
{
    /// <summary>So much of a taller window's room lies above the table.</summary>
    public const float Share = .4f;

    private const float PlaceScale = 1.95f, Sigma = 7, TableDepth = 400;

    private static readonly SKColor sky = 0xFF2E0C1C, night = 0xFF0A1126;
    /// <summary>
    /// Keeps the far place whole for the upper 70 percent of its height and lets it fade out over
    /// the rest, so that it has no hard lower border.
    /// </summary>
    private static readonly Fill lasting = Fill.Down((0, SKColors.Black), (.7f, SKColors.Black), (1, 0x00000000));

    /// <summary>
    /// Plain colours without the bazaar or the table, from the same sky and night as the full
    /// picture.
    /// </summary>
    public override void DrawGround(SKCanvas canvas, SKRect window) => canvas.Box(window, 0, Fill.Down((0, sky), (.45f, 0xFF43220F), (.65f, night), (1, night)));

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        canvas.Box(window, 0, night);
        var (top, edge) = (Tall.Y(0, Share, window), Tall.Y(Edge, Share, window));
        // The sky covers the night down to the table's edge; below it the night remains as the
        // ground.
        canvas.Box(window with { Bottom = edge }, 0, sky);
        FarPlace.Draw(canvas, catalog, "bazaar", window with { Top = top - 30, Bottom = top + 633 }, PlaceScale, Sigma, lasting);
        // The origin is moved to the edge for the table alone, and the end of the using puts it
        // back for what follows.
        using (canvas.At(0, edge))
            RoundTable.Draw(canvas, window.Width / 2 + 20, TableDepth);
        var foot = window with { Top = edge + 150 };
        // Begins 150 below the edge with nothing, is nearly dark after 26 percent of its height
        // and fully dark after 40, so the table sinks into it without a line.
        canvas.Box(foot, 0, Fill.Down((0, night.Faded(0)), (.26f, night.Faded(.94f)), (.4f, night), (1, night)));
        RoomEdges.Draw(canvas, window);
    }
}
