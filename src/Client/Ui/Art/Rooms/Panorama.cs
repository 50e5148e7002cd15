using Ruzizezare.Client.Ui.Art.Places;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The places of the arenas, wide enough for every window. What the arena's own picture shows lies in their middle.</summary>
internal static class Panorama
{
    private const float Left = 800;

    /// <summary>Draws a place whose known part has the middle of its upper edge at (<paramref name="x"/>, <paramref name="y"/>).</summary>
    public static void Draw(SKCanvas canvas, Catalog catalog, string place, float x, float y, float scale)
    {
        using (canvas.At(x - (Left + Scenery.Sheet.MidX) * scale, y, scale))
            catalog.Find<Picture>($"wide/place/{place}")?.Draw(canvas);
    }
}
