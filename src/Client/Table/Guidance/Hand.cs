/*
 * Draws the pointing hand as three vector paths in a box of 68 by 92. Draw paints from back to
 * front: shadow, cuff, glove, and last the lines between the fingers.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>A gloved hand that points upwards.</summary>
internal static class Hand
{
    public static readonly Vector2 Size = new(68, 92);

    private const string Outline =
        "M15 13A7.5 7.5 0 0 1 30 13V36C32 31 41 31 42 37C44 33 52 34 53 40C56 37 63 39 63 46V60C63 70 57 77 48 78H32C25 78 20 74 16 68L5 53C1 47 8 40 13 45L15 47Z";

    private const string Fingers = "M30 36V50M42 38V51M53 41V52";
    private const string Cuff = "M31 76H53A4 4 0 0 1 57 80V84A4 4 0 0 1 53 88H31A4 4 0 0 1 27 84V80A4 4 0 0 1 31 76Z";

    public static void Draw(SKCanvas canvas)
    {
        // The shift of 6 downwards holds for the shadow alone.
        using (canvas.At(0, 6))
            canvas.Shape(Outline, Palette.Shadow, .55f, blur: 5);
        canvas.Line(Cuff, Palette.Night900, 4);
        canvas.Shape(Cuff, Fill.Down(Palette.Brass200, Palette.Brass500));
        // The fill that follows covers the inner half of this line, so 2.5 of its 5 units remain
        // as a border. The glove ends at y 78 and thus overlaps the cuff, which begins at 76.
        canvas.Line(Outline, Palette.Night900, 5);
        canvas.Shape(Outline, Fill.Down(Palette.Ivory50, Palette.Ivory200));
        canvas.Line(Fingers, Palette.Brass700, 2, .55f);
    }
}
