/*
 * Draws the faces and enters each in the catalog as a picture whose name is made from its number.
 * A face's number is its place in `features` plus one, and EmojiWrapper, SpeechBubble and the
 * messages between players know it by that number only. For each picture AddTo draws the head
 * first and then the features over it, with shared helpers for eyes, mouths, hearts and drops.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Little faces for what words are too slow for, each known by its number. They are drawn in a box 96 wide.</summary>
internal static class Emoticons
{
    private const float Side = 96, Middle = 48, Radius = 42, Pen = 5;

    private static readonly SKColor ink = new(0xFF4A2406), tear = new(0xFF5CB8F5), lips = new(0xFF8E2B22);

    /// <summary>
    /// The order is part of what players send each other: moving an entry would show the other
    /// player a different face. New ones belong at the end.
    /// </summary>
    private static readonly Action<SKCanvas>[] features = [Smile, Laugh, Wink, Cool, Love, Wow, Tongue, Think, Oops, Cry, Anger, Sleep];

    /// <summary>
    /// From 1 for Smile to 12 for Sleep.
    /// </summary>
    public static IEnumerable<int> All => Enumerable.Range(1, features.Length);

    /// <summary>
    /// The number is written the same in every culture, as the name is a key: 3 gives
    /// Sprites/Emoji/emotion3.
    /// </summary>
    public static string PictureOf(int number) => $"Sprites/Emoji/emotion{number.ToString(System.Globalization.CultureInfo.InvariantCulture)}";

    public static void AddTo(Catalog catalog)
    {
        foreach (var (i, draw) in features.Index())
            catalog.Picture(PictureOf(i + 1), Side, Side, canvas =>
            {
                // Delegates of the same static method are equal, so this is true for Anger only,
                // which gets the redder head.
                DrawHead(canvas, draw == Anger);
                draw(canvas);
            }, bleed: 8);
    }

    private static void DrawHead(SKCanvas canvas, bool isAngry)
    {
        // The shadow lies 4 lower than the head, so its edge is at 48 + 4 + 42 = 94, and the blur
        // can carry it over the box's 96. The bleed in AddTo leaves room for that.
        canvas.Disc(Middle, Middle + 4, Radius, SKColors.Black, .45f, blur: 3.5f);
        canvas.Disc(Middle, Middle, Radius, isAngry
            ? Fill.Down(0xFFFFB08A, 0xFFEE6A3C, 0xFFB93A1E)
            : Fill.Down(0xFFFFF0B0, 0xFFFACB4E, 0xFFE2902A));
        canvas.Ring(Middle, Middle, Radius - 1, SKColors.White, 2, .3f);
        canvas.Oval(Middle, 22, 24, 10, SKColors.White, .35f, blur: 3);
    }

    private static void Smile(SKCanvas canvas)
    {
        Eyes(canvas);
        // The curve does not reach its control point: from 58 towards 80 its lowest point is at
        // 69.
        canvas.Line("M28,58 Q48,80 68,58", ink, Pen);
    }

    private static void Laugh(SKCanvas canvas)
    {
        canvas.Line("M26,42 Q33,32 40,42 M56,42 Q63,32 70,42", ink, Pen);
        Mouth(canvas, "M26,54 L70,54 Q68,80 48,80 Q28,80 26,54 Z");
    }

    private static void Wink(SKCanvas canvas)
    {
        // Drawn by hand, since Eyes always makes two; the other eye is the arc in the next line.
        canvas.Oval(33, 40, 5, 7, ink);
        canvas.Line("M56,40 Q63,34 71,41 M32,58 Q50,76 68,56", ink, Pen);
    }

    private static void Cool(SKCanvas canvas)
    {
        canvas.Shape("M16,32 L80,32 L78,42 Q76,52 64,52 Q54,52 51,40 L45,40 Q42,52 32,52 Q20,52 18,42 Z", new SKColor(0xFF10182F));
        canvas.Line("M24,38 L31,46 M56,38 L63,46", SKColors.White, 3, .55f);
        canvas.Line("M34,66 Q50,76 64,62", ink, Pen);
    }

    private static void Love(SKCanvas canvas)
    {
        Heart(canvas, 32);
        Heart(canvas, 64);
        Mouth(canvas, "M30,60 L66,60 Q64,78 48,78 Q32,78 30,60 Z");
    }

    private static void Wow(SKCanvas canvas)
    {
        Eyes(canvas);
        canvas.Line("M25,27 Q32,21 39,26 M57,26 Q64,21 71,27", ink, 4);
        canvas.Oval(Middle, 67, 9, 12, lips);
    }

    private static void Tongue(SKCanvas canvas)
    {
        canvas.Line("M27,34 L39,40 L27,46 M69,34 L57,40 L69,46", ink, Pen);
        Mouth(canvas, "M28,56 L68,56 Q66,72 48,72 Q30,72 28,56 Z");
        // Comes after the mouth, as it has to cover the lower lip: the mouth ends at 72, the
        // tongue goes from 64 to 86.
        canvas.Shape("M42,64 L62,64 L62,76 Q62,86 52,86 Q42,86 42,76 Z", new SKColor(0xFFFF7C8A));
    }

    private static void Think(SKCanvas canvas)
    {
        Eyes(canvas);
        canvas.Line("M24,30 L40,30 M56,28 Q64,18 72,24 M36,66 L62,62", ink, Pen);
    }

    private static void Oops(SKCanvas canvas)
    {
        Eyes(canvas);
        canvas.Box(30, 56, 36, 16, 6, SKColors.White);
        canvas.Frame(new SKRect(30, 56, 66, 72), 6, ink, 3.5f);
        // Lines at 39, 48 and 57 cut the box, which runs from 30 to 66, into four teeth, each 9
        // wide.
        canvas.Line("M39,57 L39,71 M48,57 L48,71 M57,57 L57,71 M31,64 L65,64", ink, 2, .7f);
        Drop(canvas, 78, 20);
    }

    private static void Cry(SKCanvas canvas)
    {
        Eyes(canvas);
        canvas.Line("M24,31 L38,25 M72,31 L58,25", ink, 4);
        canvas.Line("M32,72 Q48,56 64,72", ink, Pen);
        Drop(canvas, 30, 50);
    }

    private static void Anger(SKCanvas canvas)
    {
        // These eyes sit at 45 instead of the usual 40, to leave room for the brows, which come
        // down to 39.
        canvas.Oval(34, 45, 5, 6, ink);
        canvas.Oval(62, 45, 5, 6, ink);
        canvas.Line("M22,30 L41,39 M74,30 L55,39", ink, 6);
        canvas.Line("M32,72 Q48,58 64,72", ink, Pen);
    }

    private static void Sleep(SKCanvas canvas)
    {
        canvas.Line("M24,44 Q32,51 40,44 M54,44 Q62,51 70,44", ink, Pen);
        canvas.Oval(46, 66, 6, 7, lips);
        // Two letters Z, the second one smaller: 14 by 16, then 9 by 10.
        canvas.Line("M64,10 L78,10 L64,26 L78,26 M80,30 L89,30 L80,40 L89,40", Palette.Ivory50, 4);
    }

    private static void Eyes(SKCanvas canvas)
    {
        foreach (var x in new[] { 33f, 63f })
        {
            canvas.Oval(x, 40, 5, 7, ink);
            // The glint sits up and to the left of each eye's centre, and has to be drawn after
            // the eye to be seen.
            canvas.Disc(x - 1.5f, 37, 1.8f, SKColors.White, .9f);
        }
    }

    private static void Mouth(SKCanvas canvas, string outline)
    {
        canvas.Shape(outline, lips);
        // The same outline again over the fill, so its edge is covered. The path should end with
        // Z, or the line stays open.
        canvas.Line(outline, ink, 3.5f);
    }

    private static void Heart(SKCanvas canvas, float x)
    {
        // Moves the origin until the method ends, so the path can be written around 0 and the next
        // heart starts from the old origin.
        using var _ = canvas.At(x, 42);
        canvas.Shape("M0,13 C-22,-4 -9,-17 0,-7 C9,-17 22,-4 0,13 Z", Fill.Down(0xFFFF6E6E, 0xFFC7242B));
    }

    /// <summary>
    /// The point x, y is the tip; the drop hangs about 24 below it, so Cry's, which starts at 50,
    /// ends near 74.
    /// </summary>
    private static void Drop(SKCanvas canvas, float x, float y)
    {
        using var _ = canvas.At(x, y);
        canvas.Shape("M0,0 Q10,14 7,20 Q0,28 -7,20 Q-10,14 0,0 Z", tear);
        canvas.Disc(-2, 17, 2, SKColors.White, .8f);
    }
}
