using System.Globalization;

namespace Ruzizezare.Client.Core;

public static class StringHelper
{
    private const CompareOptions Loosely = CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace;

    /// <summary>The text before the first occurrence of <paramref name="stopAt"/>, or nothing if there is none.</summary>
    public static string GetUntilOrEmpty(string text, string stopAt) =>
        text.IndexOf(stopAt, StringComparison.Ordinal) is > 0 and var end ? text[..end] : "";

    /// <summary>Whether the text is a whole number of 32 bits; a sign and blanks around it do no harm.</summary>
    public static bool AreAllCharsNumericals(string str) => int.TryParse(str, CultureInfo.InvariantCulture, out _);

    /// <summary>Whether a player who writes this may mean that name. Accents, capitals and blanks around it do not matter; nothing written means all.</summary>
    public static bool IsFoundBy(string name, string written) => CultureInfo.InvariantCulture.CompareInfo.IndexOf(Dot(name), Dot(written.Trim()), Loosely) >= 0;

    /// <summary>Whether the name also begins so.</summary>
    public static bool IsBegunBy(string name, string written) => CultureInfo.InvariantCulture.CompareInfo.IsPrefix(Dot(name), Dot(written.Trim()), Loosely);

    /// <summary>Turkish has an i without a dot. It is a letter of its own, but people write it with one where their keyboard lacks it, and both have capitals that look like ours.</summary>
    private static string Dot(string text) => text.Replace('ı', 'i');

    /// <summary>From 0, nothing alike, to 1, the same.</summary>
    public static float GetSimilarityInSearch(string searchString, string actualString)
    {
        var longer = Math.Max(searchString.Length, actualString.Length);
        return longer == 0 ? 1 : 1 - LevenshteinDistance(searchString, actualString) / (float)longer;
    }

    /// <summary>How many characters must be put in, taken out or changed to make one text of the other.</summary>
    public static int LevenshteinDistance(string s1, string s2)
    {
        var above = Enumerable.Range(0, s2.Length + 1).ToArray();
        for (var i = 1; i <= s1.Length; i++)
        {
            var row = new int[s2.Length + 1];
            row[0] = i;
            for (var j = 1; j <= s2.Length; j++)
                row[j] = Math.Min(Math.Min(row[j - 1], above[j]) + 1, above[j - 1] + (s1[i - 1] == s2[j - 1] ? 0 : 1));
            above = row;
        }
        return above[^1];
    }
}
