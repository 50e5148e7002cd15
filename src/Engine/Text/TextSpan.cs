using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>A stretch of a text with marks of its own. Together the spans cover the text without gaps.</summary>
internal sealed record TextSpan(int Start, int Length)
{
    public SKColor? Color { get; init; }
    public bool Bold { get; init; }
    public bool Italic { get; init; }
    public string? Link { get; init; }

    /// <summary>Stands in the place of the span's one character.</summary>
    public Picture? Picture { get; init; }
}

/// <summary>A text as it is shown, with the marks that its writer gave to parts of it.</summary>
internal sealed record MarkedText(string Text, IReadOnlyList<TextSpan> Spans)
{
    public static MarkedText Plain(string text) => new(text, [new TextSpan(0, text.Length)]);
}
