namespace Ruzizezare.Engine;

/// <summary>Room for languages that need more of it.</summary>
public partial class Label
{
    private static readonly (FontCut Cut, int Lines, float Size)[] Steps =
    [
        (FontCut.SemiCondensed, 1, 1), (FontCut.SemiCondensed, 2, 1), (FontCut.SemiCondensed, 2, .92f), (FontCut.SemiCondensed, 2, .85f), (FontCut.Condensed, 2, .85f),
    ];

    private const float SmallestLetters = 15;

    /// <summary>Gives way before it cuts a text or tears a word: first narrower letters, then a second line if allowed, last smaller letters.</summary>
    public bool Shrinks { get; set => Reshape(ref field, value); }

    /// <summary>The style of two lines where one was meant to be, as on a button.</summary>
    public TextStyle? TwoLineStyle { get; set => Reshape(ref field, value); }

    private TextLayout Shrink(float width)
    {
        var look = style;
        foreach (var (cut, wantedLines, size) in Steps)
        {
            var lines = MaxLines == 0 ? wantedLines : Math.Min(wantedLines, MaxLines);
            var start = lines > 1 && TwoLineStyle is { } second ? second : style;
            look = start with { Cut = cut > start.Cut ? cut : start.Cut, Size = start.Size * size, LineHeight = start.LineHeight * size };
            var layout = Shape(look, width, lines);
            if (!layout.IsCut && !layout.BreaksWords)
                return Balance(layout, look, lines);
            layout.Dispose();
        }
        return MaxLines == 1 && !Ellipsis ? ShrinkLine(look, width) : ShrinkWords(look, width);
    }

    /// <summary>Any number of lines leaves a long word torn, so the letters get smaller until it is whole.</summary>
    private TextLayout ShrinkWords(TextStyle look, float width)
    {
        var layout = Shape(look, width, MaxLines);
        for (var size = look.Size - 1; layout.BreaksWords && size >= SmallestLetters; size--)
        {
            layout.Dispose();
            layout = Shape(look with { Size = size, LineHeight = look.LineHeight * size / look.Size }, width, MaxLines);
        }
        return layout;
    }

    /// <summary>Large letters have more to give. What is too long even for small ones stands over the edge, for that is better than to lose words.</summary>
    private TextLayout ShrinkLine(TextStyle look, float width)
    {
        var line = Shape(look, float.PositiveInfinity, 1);
        var size = Math.Max(MathF.Floor(look.Size * width / line.Width), SmallestLetters);
        if (size >= look.Size)
            return line;
        line.Dispose();
        return Shape(look with { Size = size, LineHeight = look.LineHeight * size / look.Size }, float.PositiveInfinity, 1);
    }
}
