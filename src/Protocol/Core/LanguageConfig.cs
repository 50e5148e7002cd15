/*
 * Holds the list of languages as plain JSON data, with a version that code reads and sets through
 * the base class.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

/// <summary>The languages that a player can choose.</summary>
[ConfigType(-3)]
public class LanguageConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("all")] public List<Language>? languages;

    /// <summary>
    /// Kept out of the JSON because the field it passes through to already carries the number as
    /// "version".
    /// </summary>
    [JsonIgnore] public override int Version { get => version; set => version = value; }
}

public struct Language
{
    [JsonPropertyName("name")] public string? name;
    [JsonPropertyName("code")] public string? code; // in capitals
    [JsonPropertyName("nativeName")] public string? nativeName;
}
