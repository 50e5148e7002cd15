using System.Globalization;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

/// <summary>One line of a text: runs of glyphs from left to right.</summary>
internal sealed class TextLine
{
    private readonly List<TextRun> runs = [];
    private readonly bool rightToLeft;

    /// <summary>An empty line.</summary>
    public TextLine(int start) => Start = End = start;

    public TextLine(Topten.RichTextKit.TextLine line, bool rightToLeft, CharacterMap characters)
    {
        this.rightToLeft = rightToLeft;
        Start = characters.IndexOf(line.Start);
        End = characters.IndexOf(line.End);
        var baseline = line.YCoord + line.BaseLine;
        var spaces = new List<TextRun>();
        foreach (var run in line.Runs)
            (run.RunKind == FontRunKind.TrailingWhitespace ? spaces : runs).Add(new TextRun(run, baseline, characters));
        runs.Sort((a, b) => a.Start.CompareTo(b.Start));
        PutInVisualOrder();
        foreach (var run in runs)
        {
            run.X = Width;
            Width += run.Width;
        }
        // The space behind the last letter separates nothing and would push a centred line aside.
        if (runs.Count > 0)
            Width -= runs[^1].Spacing;
        AddSpacesAtTheEnd(spaces);
    }

    public IReadOnlyList<TextRun> Runs => runs;
    public float Width { get; }
    public float X { get; set; }
    public float Y { get; set; }

    /// <summary>The characters of the line, the space or line break at its end included.</summary>
    public int Start { get; }
    public int End { get; }

    public float CaretAt(int index)
    {
        foreach (var run in runs)
            if (index >= run.Start && index < run.End)
                return run.X + run.CaretAt(index);
        TextRun? last = null;
        foreach (var run in runs)
            if (last == null || run.End > last.End)
                last = run;
        return last == null ? 0 : last.X + last.CaretAt(last.End);
    }

    public int IndexAt(float x, string text)
    {
        var (nearest, distance) = (Start, float.PositiveInfinity);
        for (var index = Start; index <= End; index += Math.Max(1, StringInfo.GetNextTextElementLength(text, Math.Min(index, text.Length))))
        {
            if (index == End && index > Start && text[index - 1] == '\n')
                break;
            var away = Math.Abs(CaretAt(index) - x);
            if (away < distance)
                (nearest, distance) = (index, away);
        }
        return nearest;
    }

    /// <summary>From where to where these characters reach.</summary>
    public IEnumerable<(float Left, float Right)> Stretches(int start, int end)
    {
        foreach (var run in runs)
        {
            var from = Math.Max(start, run.Start);
            var to = Math.Min(end, run.End);
            if (from >= to)
                continue;
            var (a, b) = (run.CaretAt(from), run.CaretAt(to));
            yield return (run.X + Math.Min(a, b), run.X + Math.Max(a, b));
        }
    }

    /// <summary>They count for the caret but not for the width, or centred lines would stand askew.</summary>
    private void AddSpacesAtTheEnd(List<TextRun> spaces)
    {
        var edge = rightToLeft ? 0 : Width;
        foreach (var run in spaces)
        {
            run.X = rightToLeft ? edge - run.Width : edge;
            edge += rightToLeft ? -run.Width : run.Width;
            runs.Add(run);
        }
    }

    /// <summary>
    /// Runs come in the order of reading. Each stretch against the line's direction is turned round, and figures inside Arabic or Hebrew
    /// once more, so that they read from the left again.
    /// </summary>
    private void PutInVisualOrder()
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
