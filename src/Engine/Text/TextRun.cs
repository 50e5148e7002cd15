using SkiaSharp;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

/// <summary>Glyphs of one font, one direction and one span.</summary>
internal sealed class TextRun : IDisposable
{
    private readonly FontRun source;
    private readonly CharacterMap characters;
    private readonly SKTextBlob? glyphs;

    public TextRun(FontRun source, float baseline, CharacterMap characters)
    {
        this.source = source;
        this.characters = characters;
        foreach (var character in source.CodePoints.AsSpan())
            HasLetters |= character > 0xFFFF || char.IsLetter((char)character);
        var isEllipsis = source.RunKind == FontRunKind.Ellipsis;
        Start = isEllipsis ? int.MaxValue : characters.IndexOf(source.Start);
        End = isEllipsis ? int.MaxValue : characters.IndexOf(source.End);
        if (source.Glyphs.Length > 0 && source.RunKind != FontRunKind.TrailingWhitespace && Span.Picture == null)
            glyphs = Build(baseline);
    }

    public TextSpan Span => ((SpanStyle)source.Style).Span;
    public bool HasLetters { get; }
    public bool IsRightToLeft => source.Direction == TextDirection.RTL;

    /// <summary>The characters shown here; an ellipsis stands behind them all.</summary>
    public int Start { get; }
    public int End { get; }
    public float Width => source.Width;
    public float Spacing => Span.Picture == null ? source.Style.LetterSpacing : 0;
    public float X { get; set; }
    public int Level { get; set; }

    public void Paint(SKCanvas canvas, SKPaint paint, float x, float baseline)
    {
        if (glyphs != null)
            canvas.DrawText(glyphs, x + X, baseline, paint);
    }

    /// <summary>Distance from the run's left end to the place before a character.</summary>
    public float CaretAt(int index)
    {
        if (index >= End)
            return IsRightToLeft ? 0 : Width;
        return source.RelativeCodePointXCoords[characters.CodePointOf(index) - source.Start];
    }

    public void Dispose() => glyphs?.Dispose();

    private SKTextBlob? Build(float baseline)
    {
        using var font = new SKFont(source.Typeface, source.Style.FontSize)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            SkewX = source.Style.FontItalic ? -.2f : 0,
        };
        var places = new SKPoint[source.Glyphs.Length];
        for (var i = 0; i < places.Length; i++)
            places[i] = source.GlyphPositions[i] - new SKPoint(source.XCoord, baseline);
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(source.Glyphs.AsSpan(), font, places);
        return builder.Build();
    }
}
