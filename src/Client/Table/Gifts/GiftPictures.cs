/*
 * Draws the gifts in code and keeps them in the catalog under names made from the gift's file and
 * sprite. AddTo enters the drawings, and Find looks a gift up by the same kind of name, so it
 * finds these only after AddTo has run on that catalog. The drawing methods share one coordinate
 * box, with x to the right and y downwards. Later calls paint over earlier ones, so their order
 * decides what lies in front.
 */
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>What can be given at the table. Each thing is drawn in a box 96 wide.</summary>
internal static class GiftPictures
{
    private const float Side = 96;

    private static readonly SKColor leaf = new(0xFF2DB77F), darkLeaf = new(0xFF0E5F41);

    /// <summary>
    /// A name serves as both folder and file: "tea" becomes Sprites/Gifts/tea/tea. A gift in the
    /// config gets one of these drawings only if its file and its sprite both equal the name.
    /// </summary>
    private static readonly (string Name, Action<SKCanvas> Draw)[] things =
        [("tea", Tea), ("rose", Rose), ("sweets", Sweets), ("balloon", Balloon), ("cake", Cake), ("lantern", Lantern), ("fireworks", Fireworks), ("crown", GoldenCrown)];

    /// <summary>Null for a gift that this client has no picture of.</summary>
    public static string? Find(Catalog catalog, Gift gift)
    {
        var name = $"Sprites/Gifts/{gift.file}/{gift.sprite}";
        return catalog.Find<Picture>(name) == null ? null : name;
    }

    public static void AddTo(Catalog catalog)
    {
        foreach (var (name, draw) in things)
            catalog.Picture($"Sprites/Gifts/{name}/{name}", Side, Side, canvas => draw(canvas), bleed: 10);
    }

    /// <summary>In a small waisted glass, on its saucer.</summary>
    private static void Tea(SKCanvas canvas)
    {
        Ground(canvas, 34);
        canvas.Oval(48, 80, 34, 8, Fill.Down(0xFFFFFEF9, 0xFFC9D2E8));
        canvas.Oval(48, 79, 24, 5, 0xFFB0392E, .8f);
        // Filled first and then drawn as a line, so that the rim follows the edge of the tea
        // exactly.
        const string glass = "M30,26 Q34,44 37,52 Q28,62 34,76 Q48,82 62,76 Q68,62 59,52 Q62,44 66,26 Z";
        canvas.Shape(glass, Fill.Down(0xFFFFC58A, 0xFFD9601C, 0xFF8E2B12));
        canvas.Shape("M30,26 L66,26 L65,33 L31,33 Z", 0xFFFFFFFF, .55f);
        canvas.Line(glass, SKColors.White, 2, .7f);
        canvas.Line("M38,38 Q42,50 40,70", SKColors.White, 3, .55f);
        canvas.Line("M40,18 Q36,12 41,6 M54,18 Q50,12 55,6", Palette.Mist200, 3, .6f);
    }

    private static void Rose(SKCanvas canvas)
    {
        Ground(canvas, 16);
        // The wide dark line under the narrow light one leaves 1.5 units of dark edge on either
        // side. Both begin at y 44, inside the blossom that is painted over them later.
        canvas.Line("M48,44 Q52,66 46,88", darkLeaf, 6);
        canvas.Line("M48,44 Q52,66 46,88", leaf, 3);
        canvas.Shape("M49,66 Q60,50 76,56 Q68,72 49,66 Z M49,74 Q38,58 24,64 Q32,80 49,74 Z", Fill.Down(leaf, darkLeaf));
        canvas.Shape("M48,8 Q66,6 72,22 Q76,44 48,52 Q20,44 24,22 Q30,6 48,8 Z", Fill.Down(0xFFFF6E6E, 0xFFC7242B, 0xFF7A181B));
        canvas.Line("M30,20 Q40,38 48,38 Q62,36 66,20 M38,15 Q46,28 57,15 M48,38 Q46,46 48,51", 0xFF6A0F14, 3, .75f);
        canvas.Line("M34,13 Q40,10 46,11", SKColors.White, 3, .5f);
    }

    /// <summary>Cubes dusted with sugar.</summary>
    private static void Sweets(SKCanvas canvas)
    {
        Ground(canvas, 36);
        canvas.Oval(48, 76, 40, 10, Metal.Brass);
        canvas.Oval(48, 74, 34, 7, 0xFF8A5411, .7f);
        Piece(20, 48, Fill.Down(0xFFFFA7B8, 0xFFD8416A));
        Piece(50, 48, Fill.Down(0xFFB8F0C8, 0xFF3BA56C));
        // Comes last, to lie on the other two: it spans x 35 to 62 across the gap between them,
        // and its foot at y 52 overlaps their tops at y 48.
        Piece(35, 26, Fill.Down(0xFFFFE3A0, 0xFFE8A834));

        // x and y are the upper left corner of the cube.
        void Piece(float x, float y, Fill color)
        {
            canvas.Box(x, y, 27, 26, 6, color);
            canvas.Box(x, y, 27, 9, 5, SKColors.White, .75f);
            canvas.Frame(SKRect.Create(x, y, 27, 26), 6, SKColors.Black, 1.5f, .25f);
        }
    }

    private static void Balloon(SKCanvas canvas)
    {
        canvas.Line("M48,68 Q40,78 50,84 Q56,90 48,95", Palette.Mist200, 2);
        // The tip of the knot reaches up to y 62, and the balloon painted next goes down to y 66,
        // so no gap shows between them.
        canvas.Shape("M42,70 L54,70 L48,62 Z", 0xFFAE2A28);
        canvas.Shape("M48,4 Q78,4 76,34 Q72,58 48,66 Q24,58 20,34 Q18,4 48,4 Z", Fill.Down(0xFFFF9A8C, 0xFFE04A40, 0xFF8E1E1C));
        canvas.Line("M31,30 Q31,16 42,12", SKColors.White, 6, .65f);
    }

    private static void Cake(SKCanvas canvas)
    {
        Ground(canvas, 38);
        canvas.Oval(48, 80, 42, 8, Fill.Down(0xFFFFFEF9, 0xFFB9C4DE));
        canvas.Box(14, 42, 68, 36, 8, Fill.Down(0xFFA9713F, 0xFF653A1E));
        canvas.Box(14, 57, 68, 6, 2, 0xFFFFE9C8);
        // The drops of the icing end at about y 54 to 56, because a curve goes only halfway to its
        // control point. So they stay just above the cream band, which begins at y 57.
        canvas.Shape("M14,44 Q14,34 24,34 L72,34 Q82,34 82,44 L82,50 Q76,60 70,50 Q62,62 54,50 Q47,60 40,50 Q32,62 26,50 Q20,58 14,50 Z", Fill.Down(0xFFFFFFFF, 0xFFF7C7D4));
        foreach (var x in new[] { 30f, 48f, 66f })
        {
            // The candle starts at y 18, where the flame ends, and its foot at y 35 stands just
            // inside the icing, whose top is at y 34.
            canvas.Box(x - 2.5f, 18, 5, 17, 2, Fill.Down(0xFF9CD8FF, 0xFF2F98D6));
            canvas.Disc(x, 13, 7, Palette.Brass300, .45f, blur: 4);
            canvas.Shape(Flame(x), Fill.Down(0xFFFFF4D2, 0xFFFACB63, 0xFFE8742B));
        }
    }

    /// <summary>
    /// A comma separates the coordinates of a path, so a culture with decimal commas would spoil it
    /// for a fractional x. For 30 the result is M30,5 Q36,13 30,18 Q24,13 30,5 Z.
    /// </summary>
    private static string Flame(float x) =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"M{x},5 Q{x + 6},13 {x},18 Q{x - 6},13 {x},5 Z");

    private static void Lantern(SKCanvas canvas)
    {
        Ground(canvas, 26);
        // The glow must come first, to shine from behind the lantern.
        canvas.Disc(48, 52, 34, Palette.Brass300, .5f, blur: 12);
        canvas.Line("M36,18 Q48,0 60,18", 0xFF8A5411, 4);
        canvas.Shape("M30,30 Q48,10 66,30 Z", Metal.Brass);
        canvas.Box(30, 30, 36, 46, 6, Fill.Down(0xFFFFF4D2, 0xFFFACB63, 0xFFE0762A));
        canvas.Shape("M48,40 Q58,54 48,68 Q38,54 48,40 Z", 0xFFFFFDF0);
        // Painted after the flame, so the bars stand before it.
        canvas.Line("M30,31 L30,75 M42,31 L42,75 M54,31 L54,75 M66,31 L66,75", 0xFF8A5411, 3);
        canvas.Box(25, 74, 46, 9, 4, Metal.Brass);
    }

    private static void Fireworks(SKCanvas canvas)
    {
        Spark(34, 36, 30, Palette.Garnet300, 12);
        Spark(68, 28, 22, Palette.Sky400, 10);
        Spark(60, 66, 26, Palette.Brass300, 12);

        // The dots lie on the full radius and are 2.6 units thick around it, so centre and radius
        // must leave room for them: the left burst reaches from x 34 to 34 - 30 - 2.6 = 1.4.
        void Spark(float x, float y, float radius, SKColor color, int rays)
        {
            canvas.Disc(x, y, radius * .8f, color, .35f, blur: 9);
            for (var i = 0; i < rays; i++)
            {
                // Shares the full circle evenly, starting to the right: 12 rays stand 30 degrees
                // apart, 10 rays 36.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / rays);
                // With a radius of 30 the ray runs from 9 to 25.5 units off the centre, which
                // leaves a gap before its dot at 30.
                canvas.Rule(x + cos * radius * .3f, y + sin * radius * .3f, x + cos * radius * .85f, y + sin * radius * .85f, color, 3.5f, round: true);
                canvas.Disc(x + cos * radius, y + sin * radius, 2.6f, Palette.Ivory50);
            }
            canvas.Disc(x, y, 3.5f, SKColors.White);
        }
    }

    private static void GoldenCrown(SKCanvas canvas)
    {
        // The scale is 96 / 120 = .8, so a drawing 120 wide fills the box. It holds until the end
        // of the method.
        using var _ = canvas.At(0, 10, Side / 120);
        Crown.Draw(canvas, Metal.Gold);
    }

    /// <summary>
    /// The shadow of things that stand on the table. It has to be their first call, or it would
    /// darken what is already painted.
    /// </summary>
    private static void Ground(SKCanvas canvas, float width) => canvas.Oval(48, 88, width, 5, SKColors.Black, .45f, blur: 3.5f);
}
