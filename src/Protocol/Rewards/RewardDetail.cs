using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Rewards;

/// <summary>A reward of the season pass.</summary>
public struct RewardDetail
{
    [JsonPropertyName("name")] public string? name;
    [JsonPropertyName("type")] public GameRewardType type;
    [JsonPropertyName("quantity")] public int quantity;
    [JsonPropertyName("isEmpty")] public bool isEmpty; // there is none
    [JsonPropertyName("value")] public string? value; // the id of a dice or an avatar
    [JsonPropertyName("order")] public int order; // picks among the season's pictures, the faces of a dice or the kinds of card packs
}
