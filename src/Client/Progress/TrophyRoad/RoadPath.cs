using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>The way on the map: from milestone to milestone it swings from one side of the paper to the other.</summary>
internal static class RoadPath
{
    public const float Step = 124, PaperWidth = 544;

    private const float Left = 140, Right = 404;

    /// <summary>On which side a milestone lies, counted from the start of the road, which is 0.</summary>
    public static float XOf(int milestone) => milestone % 2 == 0 ? Left : Right;

    /// <summary>Where the way is when so much of the height between a milestone and the next is done.</summary>
    public static float XAt(int milestone, float height)
    {
        // The way is a curve; its height grows with its parameter, so that one is found by halving.
        var (low, high) = (0f, 1f);
        for (var i = 0; i < 12; i++)
        {
            var t = (low + high) / 2;
            var back = 1 - t;
            var done = 1 - (back * back * back + 1.5f * back * back * t + 1.5f * back * t * t);
            (low, high) = done < height ? (t, high) : (low, t);
        }
        var share = low * low * (3 - 2 * low);
        return XOf(milestone) + (XOf(milestone + 1) - XOf(milestone)) * share;
    }

    /// <summary>Draws the way from a milestone to the next one, golden as far as the player has come.</summary>
    /// <param name="y">Where the next one lies.</param>
    /// <param name="done">Its share of the height.</param>
    public static void Draw(SKCanvas canvas, int milestone, float y, float done)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        if (XOf(milestone) > XOf(milestone + 1))
            canvas.Scale(-1, 1, PaperWidth / 2, 0);
        canvas.Translate(Left, y);
        if (done < 1)
            Pictures.Find("progress/road/way")?.Draw(canvas);
        if (done <= 0)
            return;
        canvas.ClipRect(new SKRect(-20, Step * (1 - done), Right - Left + 20, Step));
        Pictures.Find("progress/road/gone")?.Draw(canvas);
    }
}
