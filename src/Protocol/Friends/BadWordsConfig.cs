using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Friends;

/// <summary>Words that players who do not know each other are spared.</summary>
public class BadWordsConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("badwords")] public List<string>? badWords;

    [JsonIgnore] public override int Version => version;

    /// <summary>Also inside other words. An empty text is as good as a bad one.</summary>
    public bool ContainsBadWords(string? text) =>
        string.IsNullOrEmpty(text) || badWords?.Exists(word => text.Contains(word, StringComparison.OrdinalIgnoreCase)) == true;
}
