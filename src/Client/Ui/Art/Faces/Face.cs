/*
 * Paints a Person's portrait in layers on a field of 120 × 120 units. Draw sets the clip and
 * backdrop, then calls the steps from back to front, with Hairdo called twice: before the body,
 * for hair that falls behind it, and after the mouth, for hair or headwear over the brow. Jewels
 * come last and so lie on top of the hair. The steps share no state but the canvas, and their
 * coordinates are matched by hand to one head outline.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Faces;

/// <summary>A person's portrait. It fills a square; the avatar's rim cuts it round.</summary>
public static class Face
{
    /// <summary>
    /// Symmetrical about x = 60, from 36 to 84 across and 23 to 84 down. Hair, hood, beard and ears
    /// are placed to fit these edges, so a change here means moving them too.
    /// </summary>
    private const string Head = "M36 50C36 29 46 23 60 23S84 29 84 50C84 69 74 84 60 84S36 69 36 50Z";
    private const uint Ink = 0xFF2A1810;

    /// <summary>120 × 120.</summary>
    public static void Draw(SKCanvas canvas, Person person)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(new(0, 0, 120, 120));
        canvas.Box(0, 0, 120, 120, 0, Fill.Radial(.5f, .32f, .75f, (0, person.Backdrop.Middle), (1, person.Backdrop.Edge)));
        Hairdo.DrawBehind(canvas, person);
        DrawBody(canvas, person);
        DrawHead(canvas, person);
        DrawEyes(canvas, person);
        DrawMouth(canvas, person);
        Hairdo.DrawInFront(canvas, person);
        DrawJewels(canvas, person);
    }

    private static void DrawBody(SKCanvas canvas, Person person)
    {
        canvas.Shape("M10 124C12 102 32 97 47 93.5C52 100 68 100 73 93.5C88 97 108 102 110 124Z", Fill.Down(person.Clothes.Top, person.Clothes.Foot));
        // Painted over the clothes to fill the neckline; its top, at 76, disappears under the
        // chin, which ends at 84.
        canvas.Shape("M49 76H71V94C67 101 53 101 49 94Z", person.Skin.Middle);
        canvas.Shape("M49 80C54 90 66 90 71 80V86C66 95 54 95 49 86Z", person.Skin.Shadow, .75f);
        // The collar starts at the two ends of the neckline, (47, 93.5) and (73, 93.5). Move both
        // shapes together.
        if (person.Collar)
            canvas.Shape("M47 93.5L60 108L73 93.5L80 97L66 116H54L40 97Z", SKColors.White, .28f);
    }

    private static void DrawHead(SKCanvas canvas, Person person)
    {
        var skin = person.Skin;
        // A scarf covers the place of the ears, so they are left out.
        if (person.Hair != Hair.Scarf)
        {
            canvas.Oval(35.5f, 56, 4.6f, 7, skin.Middle);
            canvas.Oval(84.5f, 56, 4.6f, 7, skin.Middle);
        }
        using var head = Sketch.Path(Head);
        canvas.Shape(head, Fill.Down(skin.Light, skin.Middle));

        // Blush, beard and stubble are cut to the head's outline. The beard's shape is drawn
        // roughly, down to 90 and out to 34 and 86, and gets its jaw line only from this clip.
        canvas.Save();
        canvas.ClipPath(head, antialias: true);
        var blush = skin.Dark ? .14f : .2f;
        canvas.Oval(44, 64, 6.5f, 4.5f, 0xFFE8563F, blush);
        canvas.Oval(76, 64, 6.5f, 4.5f, 0xFFE8563F, blush);
        if (person.Beard is { } beard)
        {
            canvas.Shape("M34 52C37 60 42 64 48 64.5C52 62 68 62 72 64.5C78 64 83 60 86 52V90H34Z", beard);
            // Leaves bare skin round the mouth, which DrawMouth fills later.
            canvas.Shape("M50.5 69.5C55 67 65 67 69.5 69.5C68 77 52 77 50.5 69.5Z", skin.Middle);
        }
        if (person.Stubble)
            canvas.Shape("M34 56C40 66 46 65 60 64S80 66 86 56V90H34Z", person.HairColor, .26f);
        canvas.Restore();

        if (person.Freckles)
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(44, 61), (48, 64), (42, 65), (72, 64), (76, 61), (78, 65)])
                canvas.Disc(x, y, .9f, 0xFFB9602F, .7f);
    }

    private static void DrawEyes(SKCanvas canvas, Person person)
    {
        foreach (var x in (ReadOnlySpan<int>)[50, 70])
        {
            // Puts the origin in the middle of the eye until the end of this turn of the loop, so
            // both eyes use the same numbers and the glint sits on the same side in each.
            using var _ = canvas.At(x, 55);
            canvas.Oval(0, 0, 4.4f, 3.9f, SKColors.White);
            canvas.Disc(0, .2f, 3, Ink);
            canvas.Disc(1, -1, 1, SKColors.White);
            canvas.Line("M-5 -1.5Q0 -5.7 5 -1.5", Ink, 1.5f);
        }
        // Otto's brows have their own tone, 0xFFCFCAC0; Leyla sets none and gets her hair's
        // 0xFF2B1620.
        canvas.Line("M44 47Q50 43.5 55.5 46.5M64.5 46.5Q70 43.5 76 47", person.Brows ?? person.HairColor, 2.5f);
        canvas.Line("M60 56C61.5 60 63.5 62.5 62.5 64.5C61.5 66 58.5 66 57.5 64.8", person.Skin.Shadow, 1.7f);
    }

    private static void DrawMouth(SKCanvas canvas, Person person)
    {
        if (person.Lips is { } lips)
        {
            canvas.Shape("M51 69.6C54.5 70.6 57.5 69.9 60 70.8C62.5 69.9 65.5 70.6 69 69.6C66.5 78.4 53.5 78.4 51 69.6Z", lips);
            canvas.Shape("M53.2 71C57 72.3 63 72.3 66.8 71C65.5 74 54.5 74 53.2 71Z", SKColors.White);
        }
        else
        {
            canvas.Shape("M52 70.5C56 72.5 64 72.5 68 70.5C66.5 77.5 53.5 77.5 52 70.5Z", 0xFF7A2418);
            canvas.Shape("M53.5 71.2C57 72.6 63 72.6 66.5 71.2L65.8 73.2H54.2Z", SKColors.White);
        }
        // After the mouth, since it hangs over the upper lip.
        if (person.Moustache is { } moustache)
            canvas.Shape("M60 66.5C54 64.5 47 67.5 45 73C51 74.5 57 73.5 60 70.5C63 73.5 69 74.5 75 73C73 67.5 66 64.5 60 66.5Z", moustache);
    }

    private static void DrawJewels(SKCanvas canvas, Person person)
    {
        if (person.Glasses is { } frame)
        {
            foreach (var x in (ReadOnlySpan<float>)[49.5f, 70.5f])
            {
                canvas.Disc(x, 55.5f, 8.2f, SKColors.White, .16f);
                canvas.Ring(x, 55.5f, 8.2f, frame, 2);
            }
            // Bridge and side pieces start on the rims: 49.5 + 8.2 = 57.7 and 70.5 − 8.2 = 62.3
            // for the bridge, 41.3 and 78.7 outside. A new radius or centre changes these too.
            canvas.Line("M57.7 54Q60 52.3 62.3 54M41.3 54L36 52M78.7 54L84 52", frame, 2, round: false);
        }
        if (person.Earrings)
        {
            canvas.Disc(35, 66, 2.8f, Palette.Brass300);
            canvas.Disc(85, 66, 2.8f, Palette.Brass300);
        }
    }
}
