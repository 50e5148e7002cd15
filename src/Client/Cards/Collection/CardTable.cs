/*
 * Paints the table in layers, and their order matters: wood, grain, joints between the boards,
 * lamplight, and last the dark, which must cover all the others at both ends. DrawGround paints
 * the wood alone, and Draw starts with it.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Cards;

/// <summary>A walnut table from above, under its lamp. Both ends lie in the dark, where texts stand.</summary>
internal sealed record CardTable : Backdrop
{
    /// <summary>
    /// Shared by the wood and the lamp, so that the brightest wood lies under the light.
    /// </summary>
    private const float Light = 490, LightShare = .4f;

    private static readonly Fill wood = Fill.Radial(.5f, .5f, .5f, (0, 0xFF85522C), (.45f, 0xFF5A3319), (1, 0xFF1F0F07));
    private static readonly Fill lamp = Fill.Radial(.5f, .5f, .5f, (0, 0x9EFFDFA6), (.4f, 0x38FFC877), (1, 0x00FFC877));
    /// <summary>
    /// Fully clear from .26 to .72 of the height.
    /// </summary>
    private static readonly Fill dark = Fill.Down((0, 0xF5080E22), (.1f, 0xCC080E22), (.26f, 0x00080E22), (.72f, 0x00080E22), (.9f, 0xE6060A18), (1, 0xF7060A18));
    private static readonly Grain grain = new(.006f, .14f, 4, 12, 0xFF170803, 2.6f, 1.1f / 2.6f);

    public override void DrawGround(SKCanvas canvas, SKRect window) => canvas.Box(window, 0, wood.Over(Sketch.Around(window.MidX, Tall.Y(Light, LightShare, window), 760)));

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        DrawGround(canvas, window);
        using (var fibres = grain.PaintTiles(canvas, .75f))
            canvas.DrawRect(window, fibres);
        // Each joint is a dark line with a faint light one 2.5 below it, which reads as an edge.
        foreach (var joint in new[] { .2f, .41f, .62f, .83f })
        {
            var y = window.Top + joint * window.Height;
            canvas.Rule(window.Left, y, window.Right, y, 0xFF1F0F07, 3, .7f);
            canvas.Rule(window.Left, y + 2.5f, window.Right, y + 2.5f, 0xFFFFD9A0, 1.5f, .14f);
        }
        canvas.Disc(window.MidX, Tall.Y(Light, LightShare, window), 520, lamp);
        canvas.Box(window, 0, dark);
    }
}
