using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Cards;

/// <summary>Which packs can be won at which stakes.</summary>
[ConfigType(29)]
public class CardCollectionDispensationConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("apfdid")] public Dictionary<string, List<int>>? availablePackTypesForDispensationIds; // by the id that a stake names

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>None where the stake names no id, or one that the table lacks.</summary>
    public IReadOnlyList<int> GetAvailablePackTypesForDispensationId(string? id) => id is null ? [] : availablePackTypesForDispensationIds?.GetValueOrDefault(id) ?? [];
}
