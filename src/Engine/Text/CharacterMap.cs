/*
 * Translates between code point numbers and UTF-16 indexes through a table of where each character
 * begins, or one to one when the text holds no surrogates.
 */
namespace Ruzizezare.Engine;

/// <summary>The layout library counts whole characters, C# counts halves of the rarer ones.</summary>
internal sealed class CharacterMap
{
    private readonly int[]? starts;

    public CharacterMap(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\uD800', '\uDFFF'))
            return;
        var found = new List<int>();
        for (var i = 0; i < text.Length; i += char.IsSurrogatePair(text, i) ? 2 : 1)
            found.Add(i);
        found.Add(text.Length);
        starts = [.. found];
    }

    public int IndexOf(int codePoint) => starts == null ? codePoint : starts[Math.Min(codePoint, starts.Length - 1)];

    public int CodePointOf(int index)
    {
        if (starts == null)
            return index;
        var place = Array.BinarySearch(starts, index);
        // Inside a pair the search misses, and its complement less one gives the character holding
        // the index: starts 0, 1, 3, 4 turn index 2 into character 1.
        return place >= 0 ? place : ~place - 1;
    }
}
