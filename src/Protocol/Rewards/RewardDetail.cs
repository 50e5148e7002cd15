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

    /// <summary>The same as any feature gives it.</summary>
    public readonly GameRewardsInfo ToGameReward() => type switch
    {
        GameRewardType.Gold => new() { type = type, gold = quantity },
        GameRewardType.Gem => new() { type = type, gem = quantity },
        GameRewardType.Boost => new() { type = type, xpMulInfo = new() { minutes = quantity } },
        GameRewardType.Dice => new() { type = type, diceInfo = new() { diceId = value, quantity = 1 } },
        GameRewardType.DiceFace => new() { type = type, diceInfo = new() { diceId = value, diceFaceNumber = order, quantity = 1 } },
        GameRewardType.Avatar => new() { type = type, avatarId = value },
        GameRewardType.CardPack => new() { type = type, cardPackInfo = new() { PackType = order } },
        _ => default,
    };
}
