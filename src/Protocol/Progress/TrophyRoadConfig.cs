using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Progress
{
    /// <summary>The trophy road: milestones, each with rewards, and the tiers that some of them open.</summary>
    [ConfigType(43)]
    public class TrophyRoadConfig : Config
    {
        private const string FirstTier = "novice";

        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("unlock_level")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
        [JsonPropertyName("milestones")] public Dictionary<int, TrophyRoadMilestoneData>? milestones; // from 1, without gaps
        [JsonPropertyName("tier_data")] public Dictionary<string, TrophyRoadTierData>? tierDataByID;
        [JsonPropertyName("trophy_dispensation_configs")] public Dictionary<string, TrophyRoadBetConfig>? trophyRoadBetConfigByDispensationID;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        /// <summary>A table from the server tells only how far it is from one milestone to the next.</summary>
        public override void Initialize()
        {
            var sum = 0;
            for (var id = 1; id <= GetMaxMilestoneID(); id++)
                if (milestones!.TryGetValue(id, out var milestone))
                    (milestone.milestoneID, milestone.targetTrophies, milestone.isTier) = (id, sum += milestone.trophyDelta, milestone.IsTierGate);
        }

        /// <summary>An empty one for an id that the road lacks.</summary>
        public TrophyRoadMilestoneData GetTrophyRoadMilestoneData(int id) => milestones?.GetValueOrDefault(id) ?? new() { milestoneID = id };

        public int GetMaxMilestoneID() => milestones?.Count ?? 0;

        /// <summary>The milestone that a player with so many trophies works towards; at the end of the road the last one.</summary>
        public TrophyRoadMilestoneData GetMilestoneForTrophies(int trophies) =>
            Road.FirstOrDefault(milestone => milestone.targetTrophies > Math.Max(0, trophies)) ?? GetTrophyRoadMilestoneData(GetMaxMilestoneID());

        public int GetMaxTrophies() => GetTrophyRoadMilestoneData(GetMaxMilestoneID()).targetTrophies;

        /// <summary>No stakes at all for a table that brings no trophies.</summary>
        public TrophyRoadBetConfig GetTrophyRoadBetConfigForDispensationID(string? id) =>
            id is not null && trophyRoadBetConfigByDispensationID?.TryGetValue(id, out var stakes) == true ? stakes : new();

        /// <summary>What a game changes: a table may bring only so many in all, and no player loses trophies that were never won.</summary>
        public int GetTrophyChange(TrophyData trophies, string? dispensationID, string? betID, bool hasWon)
        {
            var stakes = GetTrophyRoadBetConfigForDispensationID(dispensationID);
            if (!hasWon)
                return -Math.Min(stakes.trophyLoss, trophies.Trophy);
            var won = trophies.TrophyProgressByBetID?.GetValueOrDefault(betID ?? "") ?? 0;
            return stakes.maxTrophies > 0 ? Math.Clamp(stakes.maxTrophies - won, 0, stakes.trophyGain) : stakes.trophyGain;
        }

        /// <summary>Of the trophies that a stake can bring in all; null if there is no end to them.</summary>
        public float? GetShareWon(TrophyData trophies, string? dispensationID, string? betID) => GetTrophyRoadBetConfigForDispensationID(dispensationID) is { maxTrophies: > 0 and var most }
            ? Math.Clamp((float)(trophies.TrophyProgressByBetID?.GetValueOrDefault(betID ?? "") ?? 0) / most, 0, 1) : null;

        public TrophyRoadTierData GetTierDataForTrophies(int trophies) => GetTierDataForID(GetLastTierGateMilestoneData(trophies)?.tierID ?? FirstTier);

        public TrophyRoadTierData GetTierDataForID(string? id) => tierDataByID?.GetValueOrDefault(id ?? "") ?? new();

        /// <summary>The gate that the player comes to next, or the last one. Null on a road without gates.</summary>
        public TrophyRoadMilestoneData? GetNextTierGateMilestoneData(int trophies) =>
            Gates.FirstOrDefault(gate => gate.targetTrophies > trophies) ?? Gates.LastOrDefault();

        /// <summary>The gate that the player passed last; null before the first.</summary>
        public TrophyRoadMilestoneData? GetLastTierGateMilestoneData(int trophies) => Gates.TakeWhile(gate => gate.targetTrophies <= trophies).LastOrDefault();

        [JsonIgnore] public IEnumerable<TrophyRoadMilestoneData> Road => Enumerable.Range(1, GetMaxMilestoneID()).Select(GetTrophyRoadMilestoneData);

        private IEnumerable<TrophyRoadMilestoneData> Gates => Road.Where(static milestone => milestone.IsTierGate);
    }

    public class TrophyRoadMilestoneData
    {
        [JsonPropertyName("IsTier")] public bool isTier; // for readers that do not look at the tier's id
        [JsonPropertyName("mid")] public int milestoneID;
        [JsonPropertyName("td")] public int trophyDelta; // from the milestone before it
        [JsonPropertyName("targetTrophies")] public int targetTrophies;
        [JsonPropertyName("rwds")] public List<GameRewardsInfo>? rewards;
        [JsonPropertyName("tid")] public string? tierID; // of the tier that it opens

        [JsonIgnore] public bool IsTierGate => !string.IsNullOrEmpty(tierID);
    }

    public class TrophyRoadTierData
    {
        [JsonPropertyName("name")] public string? tierName;
        [JsonPropertyName("index")] public int index; // from 0

        public int GetTierNumber() => index + 1;

        public string GetTierNameKey() => FormattableString.Invariant($"TR_TIER_{GetTierNumber()}_NAME_TEXT");
    }

    /// <summary>What games for one stake win and cost.</summary>
    public class TrophyRoadBetConfig
    {
        [JsonPropertyName("gain")] public int trophyGain;
        [JsonPropertyName("loss")] public int trophyLoss;
        [JsonPropertyName("max")] public int maxTrophies; // that can be won at this stake; 0 for no limit
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<TrophyRoadConfig>>] public const string TrophyRoadConfig = "TRC";
    }
}
