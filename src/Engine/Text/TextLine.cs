using SkiaSharp;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

/// <summary>One line of a text: runs of glyphs from left to right.</summary>
internal sealed class TextLine : IDisposable
{
    private readonly List<TextRun> runs = [];

    public TextLine(Topten.RichTextKit.TextLine line, bool rightToLeft)
    {
        var baseline = line.YCoord + line.BaseLine;
        foreach (var run in line.Runs)
            if (run.RunKind != FontRunKind.TrailingWhitespace)
                runs.Add(new TextRun(run, baseline));
        runs.Sort((a, b) => a.Order.CompareTo(b.Order));
        PutInVisualOrder(rightToLeft);
        foreach (var run in runs)
        {
            run.X = Width;
            Width += run.Width;
        }
    }

    public float Width { get; }

    public void Paint(SKCanvas canvas, SKPaint paint, float x, float baseline)
    {
        foreach (var run in runs)
            if (run.Glyphs != null)
                canvas.DrawText(run.Glyphs, x + run.X, baseline, paint);
    }

    public void Dispose()
    {
        foreach (var run in runs)
            run.Glyphs?.Dispose();
    }

    /// <summary>
    /// Runs come in the order of reading. Each stretch against the line's direction is turned round, and figures inside Arabic or Hebrew
    /// once more, so that they read from the left again.
    /// </summary>
    private void PutInVisualOrder(bool rightToLeft)
    {
        if (!rightToLeft && !runs.Exists(run => run.IsRightToLeft))
            return;
        var afterRightToLeft = false;
        foreach (var run in runs)
        {
            run.Level = run.IsRightToLeft ? 1 : rightToLeft || afterRightToLeft && !run.HasLetters ? 2 : 0;
            if (run.HasLetters)
                afterRightToLeft = run.IsRightToLeft;
        }
        for (var level = 2; level > 0; level--)
            for (var i = 0; i < runs.Count; i++)
            {
                var end = i;
                while (end < runs.Count && runs[end].Level >= level)
                    end++;
                runs.Reverse(i, end - i);
                i = Math.Max(i, end);
            }
    }
}

/// <summary>Glyphs of one font and one direction.</summary>
internal sealed class TextRun
{
    private readonly FontRun source;

    public TextRun(FontRun source, float baseline)
    {
        this.source = source;
        foreach (var character in source.CodePoints.AsSpan())
            HasLetters |= character > 0xFFFF || char.IsLetter((char)character);
        Glyphs = Build(baseline);
    }

    public SKTextBlob? Glyphs { get; }
    public bool HasLetters { get; }
    public bool IsRightToLeft => source.Direction == TextDirection.RTL;
    public int Order => source.RunKind == FontRunKind.Ellipsis ? int.MaxValue : source.Start;
    public float Width => source.Width;
    public float X { get; set; }
    public int Level { get; set; }

    private SKTextBlob? Build(float baseline)
    {
        if (source.Glyphs.Length == 0)
            return null;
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
