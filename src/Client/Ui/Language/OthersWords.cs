using System.Globalization;
using System.Text;

namespace Ruzizezare.Client.Ui;

/// <summary>What others have written, made to stay in its place: another program may send what this one would not let its user write.</summary>
public static class OthersWords
{
    /// <summary>More than any script puts on one letter.</summary>
    private const int MostSigns = 4;

    /// <summary>One line, without towers of accents.</summary>
    public static string Tame(string text)
    {
        var tamed = new StringBuilder(text.Length);
        var signs = 0;
        foreach (var letter in text.ReplaceLineEndings(" "))
        {
            signs = char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark ? signs + 1 : 0;
            if (signs <= MostSigns)
                tamed.Append(letter);
        }
        return tamed.ToString();
    }
}
