/*
 * Wraps one shaped run of RichTextKit so that a line can order, place and paint it and find carets
 * in it. The constructor turns the library's code point indices into character indices and builds
 * the glyphs relative to the run's own left end and baseline. TextLine then sets Level and X,
 * which must be done before painting, and TextLayout paints the runs and disposes them.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

/// <summary>Glyphs of one font, one direction and one span.</summary>
internal sealed class TextRun : IDisposable
{
    private readonly FontRun source;
    private readonly CharacterMap characters;
    private readonly float baseline;
    /// <summary>
    /// Null for spaces at a line's end, for pictures and for runs without glyphs; these still have
    /// width and carets but paint nothing.
    /// </summary>
    private readonly SKTextBlob? glyphs;

    public TextRun(FontRun source, float baseline, CharacterMap characters)
    {
        this.source = source;
        this.baseline = baseline;
        this.characters = characters;
        // A code point above 0xFFFF doesn't fit a char, and the cast would test a wrong character,
        // so it counts as a letter, emoji included.
        foreach (var character in source.CodePoints.AsSpan())
            HasLetters |= character > 0xFFFF || char.IsLetter((char)character);
        var isEllipsis = source.RunKind == FontRunKind.Ellipsis;
        // The highest index sorts the ellipsis behind the other runs and keeps it out of selection
        // boxes.
        Start = isEllipsis ? int.MaxValue : characters.IndexOf(source.Start);
        End = isEllipsis ? int.MaxValue : characters.IndexOf(source.End);
        if (source.Glyphs.Length > 0 && source.RunKind != FontRunKind.TrailingWhitespace && Span.Picture == null)
            glyphs = Build();
    }

    /// <summary>
    /// The cast demands that the run was shaped with a SpanStyle; any other style throws.
    /// </summary>
    public TextSpan Span => ((SpanStyle)source.Style).Span;
    public bool HasLetters { get; }
    public bool IsRightToLeft => source.Direction == TextDirection.RTL;

    /// <summary>The characters shown here; an ellipsis stands behind them all.</summary>
    public int Start { get; }
    public int End { get; }
    public float Width => source.Width;
    public float Spacing => Span.Picture == null ? source.Style.LetterSpacing : 0;
    public float X { get; set; }
    /// <summary>
    /// Set by TextLine while ordering: 1 for right to left, 2 for left-to-right runs inside it, 0
    /// for runs that keep their place.
    /// </summary>
    public int Level { get; set; }

    public void Paint(SKCanvas canvas, SKPaint paint, float x, float baseline)
    {
        if (glyphs != null)
            canvas.DrawText(glyphs, x + X, baseline, paint);
    }

    /// <summary>Each glyph stands upright on its own spot of a circle.</summary>
    /// <param name="x">Where the line begins, counted from the top of the circle.</param>
    public void PaintRound(SKCanvas canvas, SKPaint paint, SKPoint middle, float radius, float x)
    {
        if (glyphs == null)
            return;
        using var font = MakeFont();
        // The finished glyphs lie straight, so they are placed anew from the source. Its positions
        // count from the text block, hence the XCoord taken off.
        var (positions, left) = (source.GlyphPositions, x + X - source.XCoord);
        var places = new SKRotationScaleMatrix[source.Glyphs.Length];
        for (var i = 0; i < places.Length; i++)
        {
            // Half the way to the next glyph, or to the run's end for the last one, so that each
            // turns about its middle.
            var half = ((i + 1 < places.Length ? positions[i + 1].X : source.XCoord + Width) - positions[i].X) / 2;
            // Length along the circle divided by the radius is the angle in radians, 0 at the top
            // and growing clockwise. With radius 100, a glyph centred 50 to the right gets .5 and
            // lands near (48, -88).
            var (angle, away) = ((left + positions[i].X + half) / radius, radius + baseline - positions[i].Y);
            places[i] = SKRotationScaleMatrix.Create(1, angle, away * MathF.Sin(angle), -away * MathF.Cos(angle), half, 0);
        }
        using var builder = new SKTextBlobBuilder();
        builder.AddRotationScaleRun(source.Glyphs.AsSpan(), font, places);
        using var bent = builder.Build();
        canvas.DrawText(bent, middle.X, middle.Y, paint);
    }

    /// <summary>Distance from the run's left end to the place before a character.</summary>
    public float CaretAt(int index)
    {
        // The place behind the last character is the left end when reading goes leftwards. An
        // index before Start is not allowed here.
        if (index >= End)
            return IsRightToLeft ? 0 : Width;
        // The library's table has an entry for each code point from the run's start: code point 23
        // in a run that starts at 20 reads entry 3.
        return source.RelativeCodePointXCoords[characters.CodePointOf(index) - source.Start];
    }

    public void Dispose() => glyphs?.Dispose();

    private SKFont MakeFont() => new(source.Typeface, source.Style.FontSize)
    {
        Subpixel = true,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        SkewX = source.Style.FontItalic ? -.2f : 0,
    };

    private SKTextBlob? Build()
    {
        using var font = MakeFont();
        var places = new SKPoint[source.Glyphs.Length];
        // Makes places relative to the run, so that Paint can put it anywhere: a glyph at 52 in a
        // run that starts at 40 lies at 12.
        for (var i = 0; i < places.Length; i++)
            places[i] = source.GlyphPositions[i] - new SKPoint(source.XCoord, baseline);
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(source.Glyphs.AsSpan(), font, places);
        return builder.Build();
    }
}
