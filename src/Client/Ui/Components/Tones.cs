/*
 * Holds the panel, line and badge colours that several surfaces and controls share, so that a
 * change here reaches them together.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Colours that only the components themselves use.</summary>
internal static class Tones
{
    public static readonly SKColor PanelTop = new(0xFF263A70);
    public static readonly SKColor PanelFoot = new(0xFF182650);
    public static readonly SKColor Line = new(0xFF9BB4FF);
    public static readonly SKColor TopLight = new(0xFFD6E2FF);
    public static readonly SKColor BadgeRing = new(0xFF0E1733);

    /// <summary>
    /// Stops go from 0 at the top to 1 at the foot, in rising order.
    /// </summary>
    public static readonly Fill BrassEdge = Fill.Down(
        (0, new(0xFFFFF0C0)), (.22f, new(0xFFF0BE55)), (.58f, new(0xFFC98A28)), (.88f, Palette.Brass600), (1, new(0xFFD49A3A)));
}
