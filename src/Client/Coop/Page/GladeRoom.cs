using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Coop;

/// <summary>A glade at night with a table in front of it, on which the towers grow.</summary>
internal sealed record GladeRoom : Backdrop
{
    /// <summary>So much of a taller window's room lies above the table.</summary>
    public const float Share = .4f;

    private const float Edge = 300, TableDepth = 190, PictureScale = 1.9f, PictureLeft = -60, PictureWidth = 760, PictureHeight = 646, AboveEdge = 436;

    /// <summary>Above it the picture has a moon, of which there is one.</summary>
    private const float UnderMoon = 175;

    private static readonly SKColor shade = 0xFF060A18, night = 0xFF141E42;
    private static readonly Fill
        sky = Fill.Down((0, 0xFF06222E), (.3f, 0xFF14504F), (.56f, 0xFF63A477), (.66f, 0xFFF8DB93), (1, 0xFFF8DB93)),
        dusk = Fill.Down((0, shade.Faded(.72f)), (.6f, shade.Faded(.3f)), (1, shade.Faded(0)));

    public override void DrawGround(SKCanvas canvas, SKRect window) => canvas.Box(window, 0, Fill.Down((0, 0xFF0A1A24), (.25f, 0xFF24513F), (.4f, night), (1, 0xFF080E22)));

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        canvas.Box(window, 0, night);
        var edge = Tall.Y(Edge, Share, window);
        DrawGlade(canvas, window, edge - AboveEdge, catalog.Find<Picture>("events/glade"));
        canvas.Box(window with { Bottom = edge + 30 }, 0, dusk);
        using (canvas.At(0, edge))
            RoundTable.Draw(canvas, window.Width / 2 + 20, TableDepth);
        var foot = window with { Top = edge + 30 };
        canvas.Box(foot, 0, Fill.Down((0, night.Faded(0)), ((TableDepth - 50) / foot.Height, night), (.5f, 0xFF101A38), (1, 0xFF080E22)));
        RoomEdges.Draw(canvas, window);
    }

    /// <summary>In a wide window the trees go on to both sides.</summary>
    private static void DrawGlade(SKCanvas canvas, SKRect window, float top, Picture? glade)
    {
        using var blur = SKImageFilter.CreateBlur(2, 2);
        using var lens = new SKPaint { ImageFilter = blur };
        canvas.SaveLayer(lens);
        canvas.Box(window with { Top = Math.Min(window.Top, top), Bottom = top + PictureHeight }, 0, sky);
        var sides = (int)MathF.Ceiling(Math.Max(0, window.Width - PictureWidth) / 2 / PictureWidth);
        for (var tile = -sides; tile <= sides; tile++)
            using (canvas.At(PictureLeft + tile * PictureWidth, top))
            {
                if (tile != 0)
                    canvas.ClipRect(new SKRect(0, UnderMoon, PictureWidth, PictureHeight));
                // Every other one is mirrored, so that the hills meet.
                if (tile % 2 != 0)
                    canvas.Scale(-1, 1, PictureWidth / 2, 0);
                canvas.Scale(PictureScale);
                glade?.Draw(canvas);
            }
        canvas.Restore();
    }
}
