using SkiaSharp;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

/// <summary>Hands texts to the layout library, which joins letters, orders directions and breaks lines.</summary>
internal static class Shaper
{
    // The library keeps its fonts in one table for the whole process.
    private static readonly Lock Library = new();
    private static readonly Mapper FontsOfStyles = new();

    static Shaper() => FontFallback.CharacterMatcher = new SystemFonts();

    public static TextBlock Shape(MarkedText text, TextStyle style, bool rightToLeft, float width, int maxLines, bool ellipsis)
    {
        var block = new TextBlock
        {
            FontMapper = FontsOfStyles,
            MaxWidth = float.IsInfinity(width) ? null : Math.Max(0, width),
            MaxLines = maxLines > 0 ? maxLines : null,
            EllipsisEnabled = ellipsis,
            Alignment = TextAlignment.Left,
            BaseDirection = rightToLeft ? TextDirection.RTL : TextDirection.LTR,
        };
        lock (Library)
        {
            foreach (var span in text.Spans)
                Add(block, text.Text.AsSpan(span.Start, span.Length), new SpanStyle(span, style), rightToLeft);
            block.Layout();
        }
        return block;
    }

    private static void Add(TextBlock block, ReadOnlySpan<char> text, SpanStyle style, bool rightToLeft)
    {
        var place = 0;
        if (rightToLeft)
            foreach (var figures in Script.Figures().EnumerateMatches(text))
            {
                block.AddText(text[place..figures.Index], style);
                place = figures.Index + figures.Length;
                block.AddText(text[figures.Index..place], style.LeftToRight());
            }
        block.AddText(text[place..], style);
    }

    private sealed class Mapper : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => ((SpanStyle)style).Typeface;
    }
}

/// <summary>A span's look in the layout library's terms.</summary>
internal sealed class SpanStyle : Style
{
    private readonly TextStyle style;

    public SpanStyle(TextSpan span, TextStyle style)
    {
        this.style = style;
        Span = span;
        Typeface = Fonts.Find(span.Bold ? Math.Max(style.Weight + 100, 700) : style.Weight, style.Cut);
        FontSize = style.Size;
        FontItalic = style.Italic || span.Italic;
        LetterSpacing = style.Spacing;
        if (span.Picture is { } picture)
        {
            // A letter next to nothing with the picture's width as its space.
            FontSize = .01f;
            LetterSpacing = PictureHeight(style) * picture.Width / picture.Height;
        }
    }

    public TextSpan Span { get; }
    public SKTypeface Typeface { get; }

    public static float PictureHeight(TextStyle style) => style.Size * 1.2f;

    public SpanStyle LeftToRight() => new(Span, style) { TextDirection = TextDirection.LTR };
}
