using SkiaSharp;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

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
