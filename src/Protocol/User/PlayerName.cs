using System.Globalization;

namespace Ruzizezare.Protocol.User;

/// <summary>What a player may be called. Other players see it, so not every text will do.</summary>
public static class PlayerName
{
    public const int Longest = 10;

    /// <summary>So many stand around a letter at most: in Hindi a dot, a vowel and a sign that it is nasal.</summary>
    private const int MostMarks = 3;

    // Letters by their kind, but they are never seen.
    private const string InvisibleLetters = "\u115F\u1160\u3164\uFFA0";

    /// <summary>The key of what is wrong with a name as the player writes it; null for a good one.</summary>
    public static string? FindFault(string text) =>
        string.IsNullOrWhiteSpace(text) ? "NAME_EMPTY"
        : !IsName(text.Trim()) ? "CODE_ONLY_ALPHA_NUM"
        : null;

    public static bool IsName(string text)
    {
        var marks = MostMarks; // none stands alone
        foreach (var letter in text)
            if (IsMark(letter) && marks < MostMarks)
                marks++;
            else if (letter == ' ')
                marks = MostMarks;
            else if (char.IsLetterOrDigit(letter) && !InvisibleLetters.Contains(letter))
                marks = 0;
            else
                return false;
        return text.Length is > 0 and <= Longest;
    }

    /// <summary>Two of them only part or join letters. Persian names are written with the one, some Bengali ones with the other.</summary>
    private static bool IsMark(char letter) => letter is '\u200C' or '\u200D' || char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;
}
