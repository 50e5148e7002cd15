/*
 * Turns each line of Table into a catalog picture. A line is a two-letter code, one separating
 * character and then words: the name of a part, its arguments, the next part and so on. Draw looks
 * each name up in Parts, and the part takes its own arguments from the shared Words, which moves
 * on as it is read. Parts are painted in the order of the line, later ones over earlier ones. They
 * measure in flag heights, so the cloth is 1.5 wide and 1 high, with y growing downwards.
 */
using System.Globalization;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>Draws flags from a few words about each.</summary>
internal static partial class Flag
{
    /// <summary>The names of all flags begin with it.</summary>
    public const string Folder = "Sprites/flags/";

    /// <summary>
    /// Draw scales by Height alone, and the parts count on a width of 1.5; another ratio than 60 to
    /// 40 would break their numbers.
    /// </summary>
    private const float Height = 40, Width = 60;

    /// <summary>The right half of a maple leaf, from its tip to its stalk.</summary>
    private static readonly (float X, float Y)[] HalfLeaf =
    [
        (0, -1), (.18f, -.62f), (.42f, -.76f), (.32f, -.28f), (.56f, -.5f), (.62f, -.36f), (.95f, -.4f),
        (.84f, -.1f), (.98f, .02f), (.5f, .42f), (.56f, .6f), (.06f, .52f), (.06f, .95f),
    ];

    /// <summary>The right half of an eagle with two heads and spread wings, from its necks to its tail.</summary>
    private static readonly (float X, float Y)[] HalfEagle =
    [
        (0, -.5f), (.1f, -.72f), (.28f, -.86f), (.4f, -.7f), (.24f, -.64f), (.22f, -.46f), (.34f, -.4f), (.62f, -.78f), (.92f, -.5f), (.78f, -.4f),
        (.92f, -.2f), (.74f, -.12f), (.82f, .08f), (.6f, .08f), (.6f, .26f), (.34f, .2f), (.5f, .56f), (.24f, .48f), (.26f, .86f), (0, 1),
    ];

    /// <summary>What can be said of a flag, with as many numbers before its colours as it takes.</summary>
    private static readonly Dictionary<string, Action<SKCanvas, Words>> Parts = new()
    {
        ["h"] = (canvas, words) => Stripes(canvas, words, down: true),
        ["v"] = (canvas, words) => Stripes(canvas, words, down: false),
        ["hoist"] = (canvas, words) => canvas.Box(0, 0, words.Number(), 1, 0, words.Color()),
        ["canton"] = (canvas, words) => canvas.Box(0, 0, words.Number(), words.Number(), 0, words.Color()),
        ["box"] = (canvas, words) => canvas.Box(words.Number(), words.Number(), words.Number(), words.Number(), 0, words.Color()),
        ["quarters"] = (canvas, words) =>
        {
            // Colours are read in the order upper left, upper right, lower left, lower right.
            canvas.Box(0, 0, .75f, .5f, 0, words.Color());
            canvas.Box(.75f, 0, .75f, .5f, 0, words.Color());
            canvas.Box(0, .5f, .75f, .5f, 0, words.Color());
            canvas.Box(.75f, .5f, .75f, .5f, 0, words.Color());
        },
        ["tri"] = (canvas, words) => Polygon(canvas, (0, 0), (words.Number(), .5f), (0, 1))(words.Color()),
        ["three"] = (canvas, words) =>
            Polygon(canvas, (words.Number(), words.Number()), (words.Number(), words.Number()), (words.Number(), words.Number()))(words.Color()),
        ["slant"] = (canvas, words) => Band(canvas, words, 1, 0),
        ["fall"] = (canvas, words) => Band(canvas, words, 0, 1),
        ["frame"] = (canvas, words) =>
        {
            // Moved in by half the width, so that a line centred on the rectangle stays on the
            // cloth: a width of .1 runs from .05 to 1.45 across.
            var width = words.Number();
            canvas.Frame(new SKRect(width / 2, width / 2, 1.5f - width / 2, 1 - width / 2), 0, words.Color(), width);
        },
        ["diamond"] = (canvas, words) =>
        {
            // Keeps the cloth's own 3 to 2 shape: a half of .3 reaches from .3 to 1.2 across and
            // from .2 to .8 down.
            var half = words.Number();
            Polygon(canvas, (.75f - 1.5f * half, .5f), (.75f, .5f - half), (.75f + 1.5f * half, .5f), (.75f, .5f + half))(words.Color());
        },
        ["disc"] = (canvas, words) => canvas.Disc(words.Number(), words.Number(), words.Number(), words.Color()),
        ["dome"] = (canvas, words) =>
        {
            var (x, y, radius) = (words.Number(), words.Number(), words.Number());
            // The clip leaves only what lies above y, the upper half of the disc. Without the
            // restore it would cut the parts that follow.
            canvas.Save();
            canvas.ClipRect(new SKRect(0, 0, 1.5f, y));
            canvas.Disc(x, y, radius, words.Color());
            canvas.Restore();
        },
        ["ring"] = (canvas, words) => canvas.Ring(words.Number(), words.Number(), words.Number(), words.Color(), .035f),
        ["star"] = (canvas, words) => Star(canvas, words, 5, .382f),
        ["hexagram"] = (canvas, words) => Star(canvas, words, 6, .577f),
        ["sun"] = (canvas, words) => Star(canvas, words, 16, .68f),
        ["leaf"] = (canvas, words) => Twofold(canvas, words, HalfLeaf),
        ["eagle"] = (canvas, words) => Twofold(canvas, words, HalfEagle),
        ["shape"] = (canvas, words) =>
        {
            // Here the colour comes before the path. The path is a single word, so it must be
            // written without spaces.
            var color = words.Color();
            canvas.Shape(words.Next()!, color);
        },
        ["line"] = (canvas, words) =>
        {
            var (width, color) = (words.Number(), words.Color());
            canvas.Line(words.Next()!, color, width, round: false);
        },
        ["tree"] = (canvas, words) =>
        {
            // The point given is halfway up the triangle, not its middle by area: the tip is one
            // size above it and the foot one size below.
            var (x, y, size) = (words.Number(), words.Number(), words.Number());
            Polygon(canvas, (x, y - size), (x + size, y + size), (x - size, y + size))(words.Color());
        },
        ["crescent"] = (canvas, words) =>
        {
            var (x, y, radius) = (words.Number(), words.Number(), words.Number());
            using var moon = new SKPathBuilder();
            moon.AddCircle(x, y, radius);
            using var bite = new SKPathBuilder();
            // The bite reaches 1.1 radii to the right, past the moon's edge, so the horns open
            // that way. On the left it ends .5 radii from the centre, which leaves the moon half a
            // radius thick there.
            bite.AddCircle(x + radius * .3f, y, radius * .8f);
            using var whole = moon.Detach();
            using var gone = bite.Detach();
            using var left = whole.Op(gone, SKPathOp.Difference);
            canvas.Shape(left!, words.Color());
        },
        ["nordic"] = (canvas, words) =>
        {
            var (width, color) = (words.Number(), words.Color());
            canvas.Box(0, .5f - width / 2, 1.5f, width, 0, color);
            // The upright is centred at .5 of 1.5, a third of the way from the left.
            canvas.Box(.5f - width / 2, 0, width, 1, 0, color);
        },
        ["cross"] = (canvas, words) => Cross(canvas, .75f, .5f, words.Number(), words.Color(), words.Number()),
        ["plus"] = (canvas, words) =>
        {
            // The last number is half an arm's full length: .25 gives bars .5 long and .1 thick.
            var (x, y, half) = (words.Number(), words.Number(), words.Number());
            Cross(canvas, x, y, half * .4f, words.Color(), 2 * half);
        },
        ["saltire"] = (canvas, words) => Saltire(canvas, words.Number(), words.Color()),
        ["sides"] = (canvas, words) =>
        {
            var color = words.Color();
            Polygon(canvas, (0, 0), (.75f, .5f), (0, 1))(color);
            Polygon(canvas, (1.5f, 0), (.75f, .5f), (1.5f, 1))(color);
        },
        ["rays"] = (canvas, words) =>
        {
            // Read once, before the loop; reading it inside would eat the words of the next parts.
            var color = words.Color();
            foreach (var (x, y) in new[] { (0f, 0f), (.75f, 0f), (1.5f, 0f), (1.5f, .5f), (1.5f, 1f), (.75f, 1f), (0f, 1f), (0f, .5f) })
                canvas.Rule(.75f, .5f, x, y, color, .14f);
        },
        ["field"] = (canvas, words) =>
        {
            var (width, height, color) = (words.Number(), words.Number(), words.Color());
            // Each dot sits in the middle of its cell: over a width of .6 the columns are at .05,
            // .15 and on to .55. The dots keep their size however large the field is.
            for (var row = 0; row < 5; row++)
                for (var column = 0; column < 6; column++)
                    canvas.Disc(width * (column + .5f) / 6, height * (row + .5f) / 5, .02f, color);
        },
        ["jack"] = (canvas, words) => Jack(canvas, words.Number() / 2),
    };

    public static void AddTo(Catalog catalog)
    {
        // An empty line would throw at the slice, so Table must not have one, not even at its end.
        // The words are read only when the picture is drawn, so a mistake in them shows up then.
        foreach (var line in Table.Split('\n'))
            catalog.Picture(NameOf(line[..2]), Width, Height, canvas => Draw(canvas, line));
    }

    /// <summary>The name of a country's flag in the catalog.</summary>
    public static string NameOf(string? country) => $"{Folder}flag_{country}";

    private static void Draw(SKCanvas canvas, string line)
    {
        using var cloth = new SKRoundRect(new SKRect(0, 0, Width, Height), 5);
        canvas.Save();
        // Clipped before the scaling, because the cloth is measured in the picture's 60 by 40.
        canvas.ClipRoundRect(cloth, antialias: true);
        canvas.Scale(Height);
        // Each part must take exactly its own words. One too few or too many, and the next lookup
        // gets a number or colour for a name and throws.
        for (var words = new Words(line[3..]); words.Next() is { } part;)
            Parts[part](canvas, words);
        canvas.Restore();
        // Drawn after the restore, in picture units again, and last, so that no part covers it.
        canvas.Frame(new SKRect(.5f, .5f, Width - .5f, Height - .5f), 4.5f, SKColors.Black, 1, alpha: .25f);
    }

    private static void Stripes(SKCanvas canvas, Words words, bool down)
    {
        var stripes = words.Stripes();
        // Shares count against their sum: 1, 2 and 1 start at 0, .25 and .75 of the length.
        var (length, sum, place) = (down ? 1 : 1.5f, stripes.Sum(stripe => stripe.Share), 0f);
        foreach (var (color, share) in stripes)
        {
            // Each goes on under the next, or hairlines would show between them.
            if (down)
                canvas.Box(0, place, 1.5f, length - place, 0, color);
            else
                canvas.Box(place, 0, length - place, 1, 0, color);
            place += length * share / sum;
        }
    }

    /// <summary>From one corner to the one across.</summary>
    private static void Band(SKCanvas canvas, Words words, float from, float to)
    {
        var width = words.Number();
        // Both ends run on by a tenth past their corners, on the same diagonal, so that the band's
        // square ends lie off the cloth. From 1 to 0 it goes from y 1.1 to -.1.
        canvas.Rule(-.15f, from + (from - to) * .1f, 1.65f, to + (to - from) * .1f, words.Color(), width);
    }

    private static void Star(SKCanvas canvas, Words words, int points, float waist)
    {
        var (x, y, radius) = (words.Number(), words.Number(), words.Number());
        var corners = new (float, float)[2 * points];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
            // Even corners are the points and odd ones the notches between them. Corner 0 is
            // straight up; with 5 points each next one is 36 degrees further clockwise.
            var reach = i % 2 == 0 ? radius : radius * waist;
            corners[i] = (x + sin * reach, y - cos * reach);
        }
        Polygon(canvas, corners)(words.Color());
    }

    /// <summary>Both halves are alike.</summary>
    private static void Twofold(SKCanvas canvas, Words words, (float X, float Y)[] half)
    {
        var (x, y, size) = (words.Number(), words.Number(), words.Number());
        // Goes down the right half and back up the left in reverse order, so the outline runs once
        // round without crossing itself.
        Polygon(canvas, [.. half.Select(at => (x + at.X * size, y + at.Y * size)), .. half.Reverse().Select(at => (x - at.X * size, y + at.Y * size))])(words.Color());
    }

    private static void Cross(SKCanvas canvas, float x, float y, float width, SKColor color, float length)
    {
        canvas.Box(x - length / 2, y - width / 2, length, width, 0, color);
        canvas.Box(x - width / 2, y - length / 2, width, length, 0, color);
    }

    private static void Saltire(SKCanvas canvas, float width, SKColor color)
    {
        canvas.Rule(0, 0, 1.5f, 1, color, width);
        canvas.Rule(0, 1, 1.5f, 0, color, width);
    }

    private static void Jack(SKCanvas canvas, float size)
    {
        var (blue, red) = (new SKColor(0xFF012169), new SKColor(0xFFC8102E));
        canvas.Save();
        // Clipped before the scaling, so the size is still in flag heights: a size of .5 covers
        // the upper left quarter. The clip also cuts the crosses, whose arms of 2 are longer than
        // the jack is wide.
        canvas.ClipRect(new SKRect(0, 0, 1.5f * size, size));
        canvas.Scale(size);
        canvas.Box(0, 0, 1.5f, 1, 0, blue);
        // The order matters: each red lies on its wider white, and the upright cross covers the
        // middle of the diagonal one.
        Saltire(canvas, .2f, SKColors.White);
        Saltire(canvas, .07f, red);
        Cross(canvas, .75f, .5f, .33f, SKColors.White, 2);
        Cross(canvas, .75f, .5f, .2f, red, 2);
        canvas.Restore();
    }

    /// <summary>
    /// Gives back a function that waits for the colour, because a line names the corners first. C#
    /// evaluates the corners before the colour's argument, so the words are read in their written
    /// order.
    /// </summary>
    private static Action<SKColor> Polygon(SKCanvas canvas, params (float X, float Y)[] corners) => color =>
    {
        using var outline = new SKPathBuilder();
        outline.MoveTo(corners[0].X, corners[0].Y);
        foreach (var (x, y) in corners[1..])
            outline.LineTo(x, y);
        outline.Close();
        using var path = outline.Detach();
        canvas.Shape(path, color);
    };

    /// <summary>
    /// A class, so that Draw and the parts move one and the same place forward.
    /// </summary>
    private sealed class Words(string line)
    {
        private readonly string[] words = line.Split(' ');
        private int place;

        /// <summary>
        /// The null at the end stops Draw's loop. Number and Color don't check, and throw when the
        /// words run out.
        /// </summary>
        public string? Next() => place < words.Length ? words[place++] : null;

        /// <summary>
        /// The invariant culture reads .5 alike, whatever decimal sign the player's system uses.
        /// </summary>
        public float Number() => float.Parse(words[place++], CultureInfo.InvariantCulture);

        public SKColor Color() => SKColor.Parse(words[place++]);

        public List<(SKColor Color, float Share)> Stripes()
        {
            var stripes = new List<(SKColor, float)>();
            // Takes words for as long as they are six hex digits, with or without a share: FFFFFF
            // counts 1, FFFFFF*2 counts 2. The first other word stays for Draw as the next part's
            // name, so no part may have a name of six letters from a to f.
            for (; place < words.Length && words[place].Split('*') is [{ Length: 6 } color, .. var share] && SKColor.TryParse(color, out var read); place++)
                stripes.Add((read, share is [var number] ? float.Parse(number, CultureInfo.InvariantCulture) : 1));
            return stripes;
        }
    }
}
