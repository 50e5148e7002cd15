using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Friends;

/// <summary>Words that players who do not know each other are spared.</summary>
[ConfigType(-4)]
public class BadWordsConfig : Config
{
    private const char FirstKana = '\u3040', LastIdeograph = '\u9FFF';

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("badwords")] public List<string>? badWords; // known everywhere
    [JsonPropertyName("languages")] public Dictionary<string, List<string>>? badWordsOfLanguages; // by codes such as "FR"; harmless elsewhere, perhaps

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>An empty text is as good as a bad one. Only whole words count, or a Frenchman could not say that he is late.</summary>
    /// <param name="language">The code of the writer's language.</param>
    public bool ContainsBadWords(string? text, string language = "") =>
        string.IsNullOrEmpty(text) || (badWords ?? []).Concat(badWordsOfLanguages?.GetValueOrDefault(language.ToUpperInvariant()) ?? []).Any(word => Stands(word, text));

    private static bool Stands(string word, string text)
    {
        for (var at = Find(0); at >= 0; at = Find(at + 1))
            if (!GoesOn(text, at - 1) && !GoesOn(text, at + word.Length))
                return true;
        return false;

        int Find(int from) => word == "" ? -1 : text.IndexOf(word, from, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Whether a letter, or a sign on one, would make the word another. Japanese has no spaces between its words.</summary>
    private static bool GoesOn(string text, int place) => place >= 0 && place < text.Length && text[place] is not (>= FirstKana and <= LastIdeograph)
        && (char.IsLetter(text[place]) || char.GetUnicodeCategory(text[place]) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark);
}
