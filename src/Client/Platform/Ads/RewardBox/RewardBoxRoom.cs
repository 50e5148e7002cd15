/*
 * Paints the reward box's backdrop from back to front: the wall, a round glow, the table, a shadow
 * on it, a darkening towards the bottom and the room's edges. Later layers cover earlier ones, so
 * their order matters. Heights go through Tall.Y with the same Share, which keeps the layers in
 * line with each other when the window changes.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Platform;

/// <summary>The lamplit table that the reward box stands on.</summary>
internal sealed record RewardBoxRoom : Backdrop
{
    public const float Share = .4f;

    private const float Edge = 640, Dark = 730;

    private static readonly NightRoom wall = NightRoom.Festive with { Company = Company.None };
    private static readonly Fill glow = Fill.Radial(.5f, .5f, .5f, (0, 0x99FFD27A), (.3f, 0x57F08A5E), (.6f, 0x338A5AD6), (1, 0x005A4AC0));

    public override void DrawGround(SKCanvas canvas, SKRect window) => wall.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        wall.Draw(canvas, window, catalog);
        canvas.Disc(window.MidX, Tall.Y(420, Share, window), 430, glow);
        // The shift to the table's edge ends with this using; the shadow below is placed in window
        // coordinates again.
        using (canvas.At(0, Tall.Y(Edge, Share, window)))
            RoundTable.Draw(canvas, window.Width / 2 + 20, window.Height);
        canvas.Oval(window.MidX, Tall.Y(782, Share, window), 330, 60, Palette.Walnut800.Faded(.9f), blur: 16);
        canvas.Box(window with { Top = Tall.Y(Dark, Share, window) }, 0, Fill.Down((0, Palette.Walnut800.Faded(0)), (.4f, new SKColor(0xE00E0A14)), (1, Palette.Night950)));
        RoomEdges.Draw(canvas, window);
    }
}
