/*
 * Paints hair and headwear for Face in two passes, both chosen by person.Hair. DrawBehind runs
 * before body and head, which then cover its middle; DrawInFront runs after the face and forms the
 * hairline, cap or hood. Long, Bob, Curly and Bun have a piece in each pass, and the two must fit
 * together at the sides of the head. Most styles are built from Lock, which adds a sheen, or from
 * Curls, which paints plain discs.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Faces;

/// <summary>Hair and what is worn over it: one part hangs behind the head, the other lies on the brow.</summary>
internal static class Hairdo
{
    /// <summary>
    /// White at a fifth of full strength (0x33 of 0xFF) at the top, fading to nothing halfway down.
    /// The clear end is white too, so only the strength changes along the way. Fill measures by the
    /// shape it is laid on, so one instance serves locks of any size.
    /// </summary>
    private static readonly Fill shine = Fill.Down((0, 0x33FFFFFF), (.5f, 0x00FFFFFF));

    public static void DrawBehind(SKCanvas canvas, Person person)
    {
        var color = person.HairColor;
        // Styles without a case here have nothing behind the head and draw nothing.
        switch (person.Hair)
        {
            case Hair.Long:
                Lock(canvas, color, "M60 12C32 12 26 34 27 56C28 78 20 88 24 106H96C100 88 92 78 93 56C94 34 88 12 60 12Z");
                break;
            case Hair.Bob:
                Lock(canvas, color, "M60 13C34 13 28 32 28 52C28 70 27 80 30 86H90C93 80 92 70 92 52C92 32 86 13 60 13Z");
                break;
            case Hair.Curly:
                Curls(canvas, color,
                    (60, 22, 19), (40, 28, 17), (80, 28, 17), (29, 44, 15), (91, 44, 15), (28, 62, 13), (92, 62, 13), (34, 76, 11), (86, 76, 11));
                break;
            case Hair.Bun:
                // The knot is a circle of radius 12 round (60, 14), made of two half arcs because
                // an arc that ends where it starts draws nothing. It goes first, so that the hair
                // below, starting at 15, covers its foot.
                Lock(canvas, color, "M48 14A12 12 0 0 1 72 14A12 12 0 0 1 48 14Z");
                Lock(canvas, color, "M60 15C36 15 32 34 33 54L87 54C88 34 84 15 60 15Z");
                break;
        }
    }

    public static void DrawInFront(SKCanvas canvas, Person person)
    {
        var color = person.HairColor;
        // Has a case for each value of Hair. A new value without one would leave the brow bare
        // without any error.
        switch (person.Hair)
        {
            case Hair.Short:
                Lock(canvas, color, "M35 52C29 24 44 14 62 15C82 15 91 28 85 52C84 45 82 39 79 36C70 39 58 38 50 33C47 37 40 38 38.5 42C37 45 36 48 35 52Z");
                break;
            case Hair.Fade:
                Lock(canvas, color, "M37 44C35 24 46 17 60 17S85 24 83 44C81 38 79 35 76 33C68 30 52 30 44 33C41 35 39 38 37 44Z");
                break;
            case Hair.Side:
                Lock(canvas, color, "M35 50C29 26 42 12 64 14C84 13 92 30 85 50C84 44 82 41 80 38C72 39 60 36 54 29C50 36 42 38 39 41C37 44 36 47 35 50Z");
                break;
            case Hair.Long:
                Lock(canvas, color, "M60 20C44 20 35 30 34 54C40 50 50 44 60 27C70 44 80 50 86 54C85 30 76 20 60 20Z");
                break;
            case Hair.Bob:
                Lock(canvas, color, "M34 52C32 28 44 18 60 18S88 28 86 52C84 49 83 46 82 43C70 46 50 46 38 43C37 46 36 49 34 52Z");
                break;
            case Hair.Curly:
                Curls(canvas, color, (44, 27, 9), (55, 23, 9), (66, 23, 9), (77, 28, 9), (37, 36, 7), (84, 37, 7));
                break;
            case Hair.Bun:
                Lock(canvas, color, "M34 52C32 28 42 18 60 18S88 28 86 52C84 42 78 34 66 29C54 36 40 38 34 52Z");
                break;
            case Hair.Bald:
                // Two separate tufts in one path, one over each ear; the white line after them is
                // the shine on the scalp.
                canvas.Shape("M35 56C31 48 32 40 36 36C39 40 38 48 38.5 55ZM85 56C89 48 88 40 84 36C81 40 82 48 81.5 55Z", color);
                canvas.Line("M46 31Q58 26 70 30", SKColors.White, 3, .5f);
                break;
            case Hair.Cap:
                DrawCap(canvas, person);
                break;
            case Hair.Scarf:
                // The fold takes the top colour, so it stands out where the cloth has already run
                // to its foot colour.
                DrawScarf(canvas, Fill.Down(person.Headwear.Top, person.Headwear.Foot), person.Headwear.Top);
                break;
        }
    }

    private static void DrawCap(SKCanvas canvas, Person person)
    {
        var (top, foot) = person.Headwear;
        // Hair first: the cap then hides all but the strands at the temples. The brim follows the
        // crown to cover its lower edge.
        canvas.Shape("M35 54C33 46 34 42 36 38H84C86 42 87 46 85 54L82 44H38Z", person.HairColor);
        canvas.Shape("M30 38C28 20 44 12 62 13C82 13 94 24 91 37C80 33 44 33 30 38Z", Fill.Down(top, foot));
        canvas.Shape("M29 40C42 32 78 31 92 38C94 42 92 44 88 43C74 38 48 38 34 44C29 45 27 43 29 40Z", foot);
        canvas.Line("M60 14V32M44 18L48 34M78 18L74 33", SKColors.Black, 1.3f, .16f, round: false);
    }

    private static void DrawScarf(SKCanvas canvas, Fill cloth, SKColor fold)
    {
        using var hood = Sketch.Path(
            "M60 12C30 12 24 36 26 60C27 82 34 98 60 104C86 98 93 82 94 60C96 36 90 12 60 12Z" +
            "M60 27C74 27 81 36 81 52C81 70 72 83 60 83S39 70 39 52C39 36 46 27 60 27Z");
        // Makes the second outline a hole for the face, whichever way the two run. The hole spans
        // 39 to 81 and the head 36 to 84, so the hood overlaps the face by 3 units on either side
        // and leaves no gap.
        hood.FillType = SKPathFillType.EvenOdd;
        canvas.Shape(hood, cloth);
        canvas.Shape("M30 74C44 96 70 100 92 78C94 92 88 104 74 108C52 112 32 100 30 74Z", fold);
        canvas.Line("M34 84C48 100 70 102 88 90M36 34C42 20 52 17 62 17", SKColors.White, 2, .28f);
    }

    private static void Lock(SKCanvas canvas, SKColor color, string shape)
    {
        // One path is filled twice, colour and then sheen. The long hair behind the head runs from
        // 12 to 106, so its sheen ends at about 59.
        using var path = Sketch.Path(shape);
        canvas.Shape(path, color);
        canvas.Shape(path, shine);
    }

    private static void Curls(SKCanvas canvas, SKColor color, params ReadOnlySpan<(float X, float Y, float Radius)> curls)
    {
        // The discs overlap and merge into one mass because the colour is opaque; a translucent
        // one would show each overlap.
        foreach (var (x, y, radius) in curls)
            canvas.Disc(x, y, radius, color);
    }
}
