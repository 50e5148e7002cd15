using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>A warm light behind the one thing that counts, gold to violet.</summary>
internal sealed class Warmth : Node
{
    private static readonly Fill glow = Fill.Radial(.5f, .5f, .5f, (0, 0xF2FFF3CF), (.16f, 0xB3FFD27A), (.4f, 0x57F08A5E), (.7f, 0x2B8A5AD6), (1, 0x005A4AC0));

    protected override void Draw(SKCanvas canvas) => canvas.Disc(Width / 2, Height / 2, Width / 2, glow);
}
