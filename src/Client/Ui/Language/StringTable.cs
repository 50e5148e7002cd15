using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// Every text of the program by its key, put together from the Strings.json that lies beside each feature: one row a text, with the key
/// under "k" and each language under its code.
/// </summary>
public sealed partial class StringTable
{
    private static readonly Lazy<StringTable> builtIn = new(static () => From(typeof(StringTable).Assembly));
    private readonly Dictionary<string, Dictionary<string, string>> rows = [];

    public static StringTable BuiltIn => builtIn.Value;

    /// <summary>The text in this language, or in English as long as it is not translated; null for an unknown key.</summary>
    public string? Find(string key, string language) => Translation(key, language) ?? rows.GetValueOrDefault(key)?.GetValueOrDefault("en");

    public bool IsTranslated(string key, string language) => Translation(key, language) != null;

    public void Add(Stream json)
    {
        foreach (var row in JsonSerializer.Deserialize(json, Records.Default.LocaleConfig)!.Tags)
            rows[row["k"]] = row;
    }

    private string? Translation(string key, string language) =>
        rows.TryGetValue(key, out var row) && row.TryGetValue(language, out var text) && text.Length > 0 ? text : null;

    private static StringTable From(Assembly assembly)
    {
        var table = new StringTable();
        foreach (var name in assembly.GetManifestResourceNames().Where(name => name.EndsWith(".Strings.json", StringComparison.Ordinal)))
            using (var stream = assembly.GetManifestResourceStream(name)!)
                table.Add(stream);
        return table;
    }

    internal sealed record LocaleConfig([property: JsonPropertyName("tags")] List<Dictionary<string, string>> Tags);

    [JsonSerializable(typeof(LocaleConfig))]
    private sealed partial class Records : JsonSerializerContext;
}
