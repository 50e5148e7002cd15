using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Store;

/// <summary>A pack that is sold for a limited time.</summary>
public class Offer
{
    [JsonPropertyName("id")] public int id; // 0 for none
    [JsonPropertyName("type")] public string? offerType; // names the factors that others are derived by
    [JsonPropertyName("curr")] public string? currency;
    [JsonPropertyName("cost")] public string? cost; // a decimal number as text, as the next one
    [JsonPropertyName("ap")] public string? actualPrice; // what it is worth
    [JsonPropertyName("pid")] public string? packageId;
    [JsonPropertyName("gems")] public long gems;
    [JsonPropertyName("coins")] public long coins;
    [JsonPropertyName("dice")] public List<string>? dice;
    [JsonPropertyName("hrs")] public int hrs;
    [JsonPropertyName("extra")] public string? extra; // "200%" more
    [JsonPropertyName("off")] public string? off; // "50%" off
    [JsonPropertyName("nid")] public int nextID;
    [JsonPropertyName("uid")] public int upgradeID;
    [JsonPropertyName("did")] public int downgradeID;
    [JsonPropertyName("additionalRewards")] public List<GameRewardsInfo>? additionalRewards;

    /// <summary>All that a buyer gets, one thing after the other.</summary>
    public IEnumerable<GameRewardsInfo> GetContents() =>
    [
        .. coins > 0 ? [new() { type = GameRewardType.Gold, gold = (int)coins }] : (GameRewardsInfo[])[],
        .. (dice ?? []).Select(static id => new GameRewardsInfo { type = GameRewardType.Dice, diceInfo = new() { diceId = id, quantity = 1 } }),
        .. gems > 0 ? [new() { type = GameRewardType.Gem, gem = (int)gems }] : (GameRewardsInfo[])[],
        .. additionalRewards ?? [],
    ];
}
