using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ruzizezare.Engine;

/// <summary>What the engine must know of scripts beyond shaping them.</summary>
internal static partial class Script
{
    /// <summary>One kind of line break, and no halves of characters: names come from other people's devices.</summary>
    public static string Clean(string text)
    {
        if (text.Contains('\r'))
            text = text.Replace("\r\n", "\n").Replace('\r', '\n');
        if (!text.AsSpan().ContainsAnyInRange('\uD800', '\uDFFF'))
            return text;
        var clean = new StringBuilder(text.Length);
        foreach (var rune in text.EnumerateRunes())
            clean.Append(rune);
        return clean.ToString();
    }

    /// <summary>Whether the first letter belongs to a script that runs from right to left.</summary>
    public static bool RunsRightToLeft(string text)
    {
        foreach (var rune in text.EnumerateRunes())
            if (Rune.IsLetter(rune))
                return IsRightToLeft(rune.Value);
        return false;
    }

    public static bool HasRightToLeft(string text) => text.EnumerateRunes().Any(static rune => IsRightToLeft(rune.Value));

    public static bool IsRightToLeft(int character) =>
        character is >= 0x590 and < 0x900 or >= 0xFB1D and < 0xFE00 or >= 0xFE70 and < 0xFF00 or >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1F000;

    /// <summary>Letters that hang together: space between them would tear words apart.</summary>
    public static bool IsJoined(char character) => character is >= '\u0600' and < '\u0E00' or >= '\uFB50' and < '\uFE00' or >= '\uFE70' and < '\uFF00';

    /// <summary>What words consist of in scripts that put spaces between them, so that no line may break inside: letters, the vowels that stand on them as
    /// marks, and apostrophes.</summary>
    public static bool IsPartOfWord(char character) => character is '’' or '\''
        || character is < '\u0E00' or >= '\u1E00' and < '\u2000' && (char.IsLetter(character) || IsMark(character));

    private static bool IsMark(char character) => char.GetUnicodeCategory(character) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;

    /// <summary>Amounts with their signs: "+5", "5/10", "5 / 10", "1.2K / 5K", "$4.99", "-20%", "×8". They read from the left even inside Arabic. A hyphen that joins
    /// a figure to a word is no sign: "ב-5".</summary>
    [GeneratedRegex(@"(?:(?<!\p{L})[+\-−×#$€£₹]+)?[0-9]+(?:[.,:/×+\-−][0-9]+)*(?:[KMB]?(?: / [0-9]+(?:[.,][0-9]+)*[KMB]?)+)?[%$€£₹+]*")]
    public static partial Regex Figures();
}
