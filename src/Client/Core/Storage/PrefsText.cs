/*
 * Turns settings into one text and back, for PrefsFile. Write and Read handle the whole
 * dictionary, WriteMap and ReadMap a map that is itself kept as a text value. Escape puts a
 * backslash before each separator in keys and values, and the readers split before they unescape.
 */
using System.Globalization;
using System.Text;

namespace Ruzizezare.Client.Core;

/// <summary>
/// The text in which settings are kept: "key : value : type" joined by " ; ", and the same without blanks for a map inside a value. Keys and
/// values have their separators escaped.
/// </summary>
internal static class PrefsText
{
    private const string TextType = "System.String";

    /// <summary>
    /// The type's name is written so that ReadValue can restore it: 5 under "a" gives "a : 5 :
    /// System.Int32". An empty key is left out.
    /// </summary>
    public static string Write(Dictionary<string, object> values) => string.Join(" ; ", values.Where(static pair => pair.Key.Length > 0).Select(
        static pair => $"{Escape(pair.Key)} : {Escape(Convert.ToString(pair.Value, CultureInfo.InvariantCulture)!)} : {pair.Value.GetType()}"));

    /// <summary>Entries that cannot be read are passed over; of two with one key the first counts.</summary>
    public static Dictionary<string, object> Read(string text)
    {
        var values = new Dictionary<string, object>();
        // A plain split is enough: an escaped separator has a backslash before it, never a blank.
        foreach (var entry in WithoutLineEnd(text).Split(" ; ", StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split(" : ") is [var key, var value, var type, ..] && ReadValue(Unescape(value), type) is { } read)
                values.TryAdd(Unescape(key), read);
        return values;
    }

    public static string WriteMap(IReadOnlyDictionary<string, string> map) =>
        string.Join(';', map.Select(static pair => $"{Escape(pair.Key)}:{Escape(pair.Value)}:{TextType}"));

    public static Dictionary<string, string> ReadMap(string text)
    {
        var map = new Dictionary<string, string>();
        // Without blanks around the separators, only the backslash tells them from content. Here
        // the last of two equal keys counts, and an empty text gives an empty map.
        foreach (var entry in SplitUnescaped(text, ';'))
        {
            if (SplitUnescaped(entry, ':') is not [var key, var value, var type])
                continue;
            if (type == TextType)
                map[Unescape(key)] = Unescape(value);
            else
                Debug.LogWarning($"Unsupported type: {type}");
        }
        return map;
    }

    private static object? ReadValue(string text, string type)
    {
        var culture = CultureInfo.InvariantCulture;
        // Null makes Read drop the entry, as for an int of 3000000000, which overflows.
        return type switch
        {
            TextType => text,
            "System.Int32" => int.TryParse(text, culture, out var number) ? number : null,
            "System.Int64" => long.TryParse(text, culture, out var number) ? number : null,
            "System.Single" => float.TryParse(text, culture, out var number) ? number : null,
            "System.Boolean" => bool.TryParse(text, out var truth) ? truth : null,
            _ => null,
        };
    }

    /// <summary>
    /// Backslashes come first, or those added before separators would be doubled and the separators
    /// would divide again.
    /// </summary>
    private static string Escape(string text) => text.Replace("\\", "\\\\").Replace(";", "\\;").Replace(":", "\\:");

    private static string Unescape(string text) => text.Replace("\\;", ";").Replace("\\:", ":").Replace("\\\\", "\\");

    /// <summary>
    /// A line end left on would spoil the last entry's type.
    /// </summary>
    private static string WithoutLineEnd(string text) => !text.EndsWith('\n') ? text : text.EndsWith("\r\n", StringComparison.Ordinal) ? text[..^2] : text[..^1];

    private static List<string> SplitUnescaped(string text, char separator)
    {
        var parts = new List<string>();
        var part = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == separator)
            {
                parts.Add(part.ToString());
                part.Clear();
                continue;
            }
            part.Append(text[i]);
            // The character after a backslash is taken along unseen: "a\;b;c" gives "a\;b" and
            // "c". Escapes stay in for the next split.
            if (text[i] == '\\' && i + 1 < text.Length)
                part.Append(text[++i]);
        }
        parts.Add(part.ToString());
        return parts;
    }
}
