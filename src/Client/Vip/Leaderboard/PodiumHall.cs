/*
 * Paints the night room first and then, in a layer of its own, a burst of light with a round table
 * before it. Everything in the scene is moved down by the same share of a taller window, so light
 * and table keep their distance.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Vip;

/// <summary>The table on which the week's best stand, with light behind them.</summary>
internal sealed record PodiumHall : Backdrop
{
    public const float Share = .3f; // of what a window is taller, above the podium

    private const float SceneFoot = 520, FadesFrom = .84f, TableEdge = 346, LightY = 210, LightSize = 1.8f;

    private static readonly NightRoom room = NightRoom.Plain with { Company = Company.None };

    public override void DrawGround(SKCanvas canvas, SKRect window) => room.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        room.Draw(canvas, window, catalog);
        var down = Tall.Y(0, Share, window);
        var scene = new SKRect(window.Left, 0, window.Right, SceneFoot + down);
        canvas.SaveLayer();
        using (canvas.At(320 - 200 * LightSize, LightY + down - 200 * LightSize, LightSize))
            Burst.Draw(canvas, Burst.Periwinkle, 20, litCore: true);
        using (canvas.At(0, TableEdge + down))
            RoundTable.Draw(canvas, window.Width / 2 + 20, SceneFoot + 40 - TableEdge);
        // DstIn keeps the layer only where the gradient is opaque, so the scene melts into the
        // room at its foot: in a window without extra height from about 437 to 520. Without the
        // SaveLayer above, it would wipe out the room too.
        using var fade = Fill.Down((0, SKColors.Black), (FadesFrom, SKColors.Black), (1, SKColors.Transparent)).Paint(scene);
        fade.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(window, fade);
        canvas.Restore();
    }
}
