/*
 * Builds a laid-out text block from marked text, one styled run per span, with amounts split off
 * as runs of their own when the base direction is right to left. Adding runs and laying them out
 * happen under one process-wide lock, as the font tables behind them are shared.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

/// <summary>Hands texts to the layout library, which joins letters, orders directions and breaks lines.</summary>
internal static class Shaper
{
    // The library keeps its fonts in one table for the whole process.
    private static readonly Lock Library = new();
    private static readonly Mapper FontsOfStyles = new();

    /// <summary>
    /// Runs before the first Shape, so the fallback for missing letters is in place for each layout
    /// made here.
    /// </summary>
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
        // One joined letter anywhere drops the spacing for all spans. Pictures keep their room,
        // since SpanStyle derives it from the letter size.
        if (style.Spacing != 0 && text.Text.Any(Script.IsJoined))
            style = style with { Spacing = 0 };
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
        // In "אב 5/10 גד" three runs result, the middle one forced to read from the left; with a
        // left-to-right base the span stays whole.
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
        /// <summary>
        /// The cast holds because Add passes nothing but SpanStyle, which has already chosen its
        /// typeface.
        /// </summary>
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => ((SpanStyle)style).Typeface;
    }
}
