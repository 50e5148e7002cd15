using System.Globalization;

namespace Ruzizezare.Engine;

/// <summary>A text with a caret and a selection. Every step goes over whole characters as a reader sees them, accents and flags included.</summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";

    /// <summary>Where typing goes on, and the end of the selection that moves.</summary>
    public int Caret { get; private set; }

    /// <summary>The end of the selection that stays.</summary>
    public int Anchor { get; private set; }
    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Text[Start..End];

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    public void MoveTo(int place, bool selecting)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selecting)
            Anchor = Caret;
    }

    public void Select(int start, int end) => (Anchor, Caret) = (start, end);

    /// <summary>Puts a text in the place of the selection.</summary>
    public void Replace(string with)
    {
        var start = Start;
        Text = string.Concat(Text.AsSpan(0, start), with, Text.AsSpan(End));
        Caret = Anchor = start + with.Length;
    }

    /// <summary>Removes the selection, or what lies between the caret and another place.</summary>
    public void Erase(int to)
    {
        if (Start == End)
            Anchor = to;
        Replace("");
    }

    public int Next(int place) => place >= Text.Length ? Text.Length : place + StringInfo.GetNextTextElementLength(Text, place);

    public int Previous(int place)
    {
        var before = 0;
        for (var next = 0; next < place; next = Next(next))
            before = next;
        return before;
    }

    public int NextWord(int place)
    {
        while (place < Text.Length && IsInWord(place))
            place++;
        while (place < Text.Length && !IsInWord(place))
            place++;
        return place;
    }

    public int PreviousWord(int place)
    {
        while (place > 0 && !IsInWord(place - 1))
            place--;
        while (place > 0 && IsInWord(place - 1))
            place--;
        return place;
    }

    /// <summary>Selects the word or the gap that lies at a place.</summary>
    public void SelectWord(int place)
    {
        if (Text.Length == 0)
            return;
        var inside = IsInWord(Math.Min(place, Text.Length - 1));
        var (start, end) = (Math.Min(place, Text.Length - 1), place);
        while (start > 0 && IsInWord(start - 1) == inside)
            start--;
        while (end < Text.Length && IsInWord(end) == inside)
            end++;
        Select(start, end);
    }

    private bool IsInWord(int place) => !char.IsWhiteSpace(Text[place]) && !char.IsPunctuation(Text[place]);
}
