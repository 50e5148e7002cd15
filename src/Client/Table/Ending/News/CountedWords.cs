using System.Globalization;
using System.Text.RegularExpressions;

namespace Ruzizezare.Client.Table;

/// <summary>A gain as it counts up: "+15" begins as "+0", "2/3" as "0/3".</summary>
internal static partial class CountedWords
{
    /// <param name="share">From 0 to 1, how far it has counted.</param>
    public static string At(string words, float share) => share >= 1
        ? words
        : FirstNumber().Replace(words, number => ((long)(long.Parse(number.ValueSpan, CultureInfo.InvariantCulture) * share)).ToString(CultureInfo.InvariantCulture), 1);

    [GeneratedRegex("[0-9]{1,18}")]
    private static partial Regex FirstNumber();
}
