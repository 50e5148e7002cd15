using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>A text broken into lines of placed glyphs. A new width or text makes another one; where the lines stand in their box can change.</summary>
internal sealed class TextLayout : IDisposable
{
    private readonly TextLine[] lines;
    private readonly float lineHeight, ascent, descent;
    private SKPoint middle;
    private float radius;

    public TextLayout(MarkedText text, TextStyle style, bool rightToLeft, float width, int maxLines, bool ellipsis)
    {
        Text = text.Text;
        Style = style;
        ascent = Fonts.Ascent * style.Size;
        descent = Fonts.Descent * style.Size;
        lineHeight = style.LineHeight > 0 ? style.LineHeight : ascent + descent;
        var block = Shaper.Shape(text, style, rightToLeft, width, maxLines, ellipsis);
        // The library also calls a text cut that fills its last line exactly.
        IsCut = block.MeasuredLength < block.Length;
        var characters = new CharacterMap(Text);
        var found = block.Lines.Select(line => new TextLine(line, rightToLeft, characters)).ToList();
        if (Text.Length == 0 || Text[^1] == '\n' && !IsCut)
            found.Add(new TextLine(Text.Length));
        lines = [.. found];
        foreach (var line in lines)
            Width = Math.Max(Width, line.Width);
    }

    public string Text { get; }
    public TextStyle Style { get; }
    public float Width { get; }
    public float Height => lineHeight * lines.Length;
    public IReadOnlyList<TextLine> Lines => lines;

    /// <summary>Some of the text found no room.</summary>
    public bool IsCut { get; }

    /// <summary>A word was too long for a line and is torn apart.</summary>
    public bool BreaksWords
    {
        get
        {
            for (var i = 1; i < lines.Length; i++)
                if (lines[i].Start is var start and > 0 && start < Text.Length && Script.IsPartOfWord(Text[start - 1]) && Script.IsPartOfWord(Text[start]))
                    return true;
            return false;
        }
    }

    /// <summary>Lets the lines stand in a box of this size. Call it before painting or asking for places.</summary>
    public TextLayout Place(float width, float height, Align align, Align verticalAlign)
    {
        middle = new SKPoint(width / 2, height / 2);
        var top = Aside(verticalAlign, height - Height);
        for (var i = 0; i < lines.Length; i++)
        {
            lines[i].X = Aside(align, width - lines[i].Width);
            lines[i].Y = top + i * lineHeight;
        }
        return this;
    }

    /// <summary>Bends the lines round the middle of a box of this size.</summary>
    public TextLayout PlaceRound(float width, float height, float radius)
    {
        this.radius = radius;
        return Place(width, height, Align.Center, Align.Center);
    }

    public void Paint(SKCanvas canvas, SKColor color)
    {
        if (Style.SoftShadow is { } soft)
            PaintShadow(canvas, soft);
        if (Style.HardShadow is { } hard)
            PaintShadow(canvas, hard);
        if (Style.Outline is { } outline)
        {
            using var stroke = new SKPaint { IsAntialias = true, Color = outline.Color, Style = SKPaintStyle.Stroke, StrokeWidth = outline.Width, StrokeJoin = SKStrokeJoin.Round };
            PaintCopy(canvas, stroke, Vector2.Zero);
        }
        using var fill = new SKPaint { IsAntialias = true };
        foreach (var line in lines)
        {
            using var gradient = radius > 0 ? Style.Gradient?.Round(middle, radius + middle.Y - line.Y, lineHeight) : Style.Gradient?.Over(line.Y, line.Y + lineHeight);
            foreach (var run in line.Runs)
            {
                fill.Color = run.Span.Color ?? color;
                fill.Shader = run.Span.Color == null ? gradient : null;
                PaintRun(canvas, fill, line, run, Vector2.Zero);
            }
        }
    }

    /// <summary>Where the caret stands before this character: a box without width, as high as the line.</summary>
    public SKRect CaretAt(int index)
    {
        var line = LineOf(index);
        return SKRect.Create(line.X + line.CaretAt(index), line.Y, 0, lineHeight);
    }

    /// <summary>The place between two characters that is nearest to a point.</summary>
    public int IndexAt(Vector2 place)
    {
        var row = (int)Math.Clamp((place.Y - lines[0].Y) / lineHeight, 0, lines.Length - 1);
        return lines[row].IndexAt(place.X - lines[row].X, Text);
    }

    /// <summary>The boxes that hold these characters: one for each line, or several where directions mix.</summary>
    public List<SKRect> BoxesOf(int start, int length)
    {
        var boxes = new List<SKRect>();
        foreach (var line in lines)
            foreach (var (left, right) in line.Stretches(start, start + length))
                boxes.Add(new SKRect(line.X + left, line.Y, line.X + right, line.Y + lineHeight));
        return boxes;
    }

    public int LineIndexOf(int index)
    {
        var line = lines.Length - 1;
        while (line > 0 && lines[line].Start > index)
            line--;
        return line;
    }

    public void Dispose()
    {
        foreach (var line in lines)
            foreach (var run in line.Runs)
                run.Dispose();
    }

    private TextLine LineOf(int index) => lines[LineIndexOf(index)];

    private float Baseline(TextLine line) => line.Y + (lineHeight - ascent - descent) / 2 + ascent;

    private void PaintShadow(SKCanvas canvas, TextShadow shadow)
    {
        using var blur = shadow.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur) : null;
        using var paint = new SKPaint { IsAntialias = true, Color = shadow.Color, MaskFilter = blur };
        if (Style.Outline is { } outline)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = outline.Width;
        }
        PaintCopy(canvas, paint, new Vector2(shadow.Across, shadow.Down));
    }

    private void PaintCopy(SKCanvas canvas, SKPaint paint, Vector2 shift)
    {
        foreach (var line in lines)
            foreach (var run in line.Runs)
                PaintRun(canvas, paint, line, run, shift);
    }

    private void PaintRun(SKCanvas canvas, SKPaint paint, TextLine line, TextRun run, Vector2 shift)
    {
        if (radius > 0)
            run.PaintRound(canvas, paint, middle + new SKSize(shift.X, shift.Y), radius + middle.Y - Baseline(line), line.X - middle.X);
        else
            run.Paint(canvas, paint, line.X + shift.X, Baseline(line) + shift.Y);
    }

    private static float Aside(Align align, float room) => align switch
    {
        Align.Center => room / 2,
        Align.End => room,
        _ => 0,
    };
}
