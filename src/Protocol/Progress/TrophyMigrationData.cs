using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Progress;

/// <summary>What a player of the older trophies is given for the road.</summary>
public class TrophyMigrationData
{
    [JsonPropertyName("IMD")] public bool IsMigrationPending;
    [JsonPropertyName("RWDS")] public List<GameRewardsInfo>? Rewards;
}
