using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The dark that a room sinks into towards the window's corners.</summary>
internal static class RoomEdges
{
    private const float Clear = .5f;
    private static readonly SKColor dark = 0xFF03050E;
    private static readonly Fill shade = Fill.Radial(.5f, .5f, .5f, (0, dark.Faded(0)), (Clear, dark.Faded(0)), (1, dark.Faded(.78f)));

    public static void Draw(SKCanvas canvas, SKRect window)
    {
        var (x, y) = (window.MidX, window.Height * .45f);
        var (rx, ry) = (Math.Max(window.Height * .68f, window.Width * .62f), window.Height * .8f);
        using var _ = new SKAutoCanvasRestore(canvas);
        // Most of the window stays as it is; there is no need to count the shade of nothing there.
        using (var middle = new SKPathBuilder())
        {
            middle.AddOval(new SKRect(x - rx * Clear, y - ry * Clear, x + rx * Clear, y + ry * Clear));
            using var path = middle.Detach();
            canvas.ClipPath(path, SKClipOperation.Difference);
        }
        canvas.Box(window, 0, shade.Over(new SKRect(x - rx, y - ry, x + rx, y + ry)));
    }
}
