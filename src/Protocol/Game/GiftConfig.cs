using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Game;

/// <summary>The gifts that players send each other during a game.</summary>
[ConfigType(7)]
public class GiftConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("gifts")] public Dictionary<string, Gift>? gifts; // by id

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>An unknown id gives an empty gift.</summary>
    public Gift GetGiftById(string id) => gifts?.GetValueOrDefault(id) ?? new Gift();
}

public class Gift
{
    [JsonPropertyName("file")] public string? file; // the folder of its pictures
    [JsonPropertyName("name")] public string? name;
    [JsonPropertyName("cost")] public int cost;
    [JsonPropertyName("costType")] public GameCurrencyType costType;
    [JsonPropertyName("sprite")] public string? sprite;
    [JsonPropertyName("order")] public int order; // its place among the gifts
}
