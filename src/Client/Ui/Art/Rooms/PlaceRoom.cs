using Ruzizezare.Client.Ui.Art.Places;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// The night room with a place over its upper half that melts into the wall: for what is about to begin there. In a wide window others play
/// on the terrace beside the page.
/// </summary>
/// <param name="Place">Names the picture, which shows more of the place to both sides than a narrow window has room for.</param>
/// <param name="Sky">The colour at the picture's upper edge, which runs on above it.</param>
public sealed record PlaceRoom(string Place, SKColor Sky) : Backdrop
{
    private static readonly NightRoom wall = NightRoom.Plain with { Company = Company.None };
    private static readonly Fill melting = Fill.Down((0, 0x00000000), (.09f, SKColors.Black), (.5f, SKColors.Black), (.92f, 0x00000000));

    public override void DrawGround(SKCanvas canvas, SKRect window)
    {
        wall.DrawGround(canvas, window);
        canvas.Box(window with { Bottom = 420 }, 0, Fill.Down((.2f, Sky), (1, Sky.Faded(0))));
    }

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        wall.Draw(canvas, window, catalog);
        canvas.Box(window with { Bottom = 420 }, 0, Fill.Down((.2f, Sky), (1, Sky.Faded(0))));
        DrawPlace(canvas, window with { Top = 96, Bottom = Tall.Y(656, .4f, window) }, catalog);
        OtherTables.Draw(canvas, window, catalog, "wide/terrace");
    }

    private void DrawPlace(SKCanvas canvas, SKRect view, Catalog catalog)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(view);
        canvas.SaveLayer(view, null);
        Panorama.Draw(canvas, catalog, Place, view.MidX, view.Top, view.Height / Scenery.Sheet.Height);
        using var fade = melting.Paint(view);
        fade.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(SKRect.Inflate(view, 1, 1), fade); // or a line stays at its edge
    }
}
