using Ruzizezare.Client.Ui.Art.Places;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// The night room with a place over its upper half that melts into the wall: for what is about to begin there. Made for views 640 wide.
/// </summary>
/// <param name="Place">Draws the place on a sheet of 400 × 340.</param>
/// <param name="Sky">The colour at the sheet's upper edge, which runs on above it.</param>
public sealed record PlaceRoom(Action<SKCanvas> Place, SKColor Sky) : Surface
{
    public override float Bleed => 0;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        NightRoom.Plain.Draw(canvas, box);
        canvas.Box(box with { Bottom = 420 }, 0, Fill.Down((.2f, Sky), (1, Sky.Faded(0))));
        var view = new SKRect(0, 96, box.Width, Tall.Y(656, .4f, box));
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(view);
        canvas.SaveLayer(view, null);
        var scale = view.Height / Scenery.Sheet.Height;
        using (canvas.At(view.MidX - Scenery.Sheet.MidX * scale, view.Top, scale))
            Place(canvas);
        using var fade = Fill.Down((0, 0x00000000), (.09f, SKColors.Black), (.5f, SKColors.Black), (.92f, 0x00000000)).Paint(view);
        fade.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(view, fade);
    }
}
