using System.Numerics;
using SkiaSharp;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

/// <summary>A text broken into lines of placed glyphs. It never changes; a new width or text makes another one.</summary>
internal sealed class TextLayout : IDisposable
{
    // The layout library keeps its shapers in one table for the whole process.
    private static readonly Lock Shaping = new();

    private readonly TextLine[] lines;

    private TextLayout(TextLine[] lines, float lineHeight, bool isCut)
    {
        this.lines = lines;
        LineHeight = lineHeight;
        IsCut = isCut;
        Width = lines.Length == 0 ? 0 : lines.Max(line => line.Width);
    }

    public IReadOnlyList<TextLine> Lines => lines;
    public float Width { get; }
    public float LineHeight { get; }
    public float Height => LineHeight * lines.Length;

    /// <summary>Some of the text found no room.</summary>
    public bool IsCut { get; }

    public static TextLayout Create(string text, TextStyle style, bool rightToLeft, float width, int maxLines, bool ellipsis)
    {
        var block = new TextBlock
        {
            FontMapper = Mapper.Instance,
            MaxWidth = float.IsInfinity(width) ? null : Math.Max(0, width),
            MaxLines = maxLines > 0 ? maxLines : null,
            EllipsisEnabled = ellipsis,
            Alignment = TextAlignment.Left,
            BaseDirection = rightToLeft ? TextDirection.RTL : TextDirection.LTR,
        };
        lock (Shaping)
        {
            block.AddText(text, StyleOf(style));
            block.Layout();
        }
        var height = style.LineHeight > 0 ? style.LineHeight : style.Size * (Fonts.Ascent + Fonts.Descent);
        var lines = new TextLine[block.Lines.Count];
        for (var i = 0; i < lines.Length; i++)
            lines[i] = new TextLine(block.Lines[i], rightToLeft);
        return new TextLayout(lines, height, block.Truncated);
    }

    /// <summary>Draws the text in a box of this width, from its upper left corner.</summary>
    public void Paint(SKCanvas canvas, TextStyle style, SKColor color, float width, Align align)
    {
        if (style.SoftShadow is { } soft)
            PaintShadow(canvas, style, soft, width, align);
        if (style.HardShadow is { } hard)
            PaintShadow(canvas, style, hard, width, align);
        if (style.Outline is { } outline)
        {
            using var stroke = new SKPaint { IsAntialias = true, Color = outline.Color, Style = SKPaintStyle.Stroke, StrokeWidth = outline.Width, StrokeJoin = SKStrokeJoin.Round };
            PaintLines(canvas, stroke, style, width, align, Vector2.Zero);
        }
        using var fill = new SKPaint { IsAntialias = true, Color = color };
        PaintLines(canvas, fill, style, width, align, Vector2.Zero, style.Gradient);
    }

    public void Dispose()
    {
        foreach (var line in lines)
            line.Dispose();
    }

    private void PaintShadow(SKCanvas canvas, TextStyle style, TextShadow shadow, float width, Align align)
    {
        using var blur = shadow.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur) : null;
        using var paint = new SKPaint { IsAntialias = true, Color = shadow.Color, MaskFilter = blur };
        if (style.Outline is { } outline)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = outline.Width;
        }
        PaintLines(canvas, paint, style, width, align, new Vector2(shadow.Across, shadow.Down));
    }

    private void PaintLines(SKCanvas canvas, SKPaint paint, TextStyle style, float width, Align align, Vector2 shift, TextGradient? gradient = null)
    {
        var ascent = Fonts.Ascent * style.Size;
        var descent = Fonts.Descent * style.Size;
        for (var i = 0; i < lines.Length; i++)
        {
            var baseline = i * LineHeight + (LineHeight - ascent - descent) / 2 + ascent;
            using var shader = gradient?.Over(baseline - ascent, baseline + descent);
            paint.Shader = shader;
            lines[i].Paint(canvas, paint, Offset(lines[i], width, align) + shift.X, baseline + shift.Y);
        }
    }

    private static float Offset(TextLine line, float width, Align align) => align switch
    {
        Align.Center => (width - line.Width) / 2,
        Align.End => width - line.Width,
        _ => 0,
    };

    private static Style StyleOf(TextStyle style) => new()
    {
        FontSize = style.Size,
        FontWeight = style.Weight,
        FontWidth = style.Cut switch
        {
            FontCut.Condensed => SKFontStyleWidth.Condensed,
            FontCut.SemiCondensed => SKFontStyleWidth.SemiCondensed,
            _ => SKFontStyleWidth.Normal,
        },
        FontItalic = style.Italic,
        LetterSpacing = style.Spacing,
    };

    private sealed class Mapper : FontMapper
    {
        public static readonly Mapper Instance = new();

        static Mapper() => FontFallback.CharacterMatcher = new SystemFonts();

        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => Fonts.Find(style.FontWeight, style.FontWidth switch
        {
            SKFontStyleWidth.Condensed => FontCut.Condensed,
            SKFontStyleWidth.SemiCondensed => FontCut.SemiCondensed,
            _ => FontCut.Normal,
        });
    }
}
