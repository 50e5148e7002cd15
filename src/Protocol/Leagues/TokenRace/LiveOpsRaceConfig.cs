using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Leagues;

/// <summary>What the winner of a token race gets.</summary>
[ConfigType(24)]
public class LiveOpsRaceConfig : Config
{
    /// <summary>After the races that lead up to it, the same one comes again and again.</summary>
    public const int LastLevel = 4;

    /// <summary>With the player. The track has room for no more.</summary>
    public const int FewestRacers = 3, MostRacers = 5;

    private const int LevelOfExtras = 3;

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ul")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
    [JsonPropertyName("rli")] public Dictionary<int, RaceLevelInfo>? raceLevelsInfo; // by level, from 1
    [JsonPropertyName("eir")] public Dictionary<string, List<GameRewardsInfo>>? eventIdAdditionalReward; // by event, for its third race

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        from level in Enumerable.Range(1, LastLevel)
        where raceLevelsInfo?.GetValueOrDefault(level) is not { playerCount: >= FewestRacers and <= MostRacers, rewards.Count: > 0 }
        select new TableFault($"rli.{level}", $"must have {FewestRacers} to {MostRacers} racers (pc), and a reward");

    /// <summary>Against how many others the player races.</summary>
    public int GetRivalCount(int raceLevel) => Math.Clamp(raceLevelsInfo?.GetValueOrDefault(raceLevel)?.playerCount ?? MostRacers, FewestRacers, MostRacers) - 1;

    /// <summary>A new list, empty for a level that the table lacks.</summary>
    public List<GameRewardsInfo> GetRewardsInfoForRaceLevel(int raceLevel, string? eventId)
    {
        List<GameRewardsInfo> rewards = [.. raceLevelsInfo?.GetValueOrDefault(raceLevel)?.rewards ?? []];
        if (raceLevel == LevelOfExtras && eventId is not null && eventIdAdditionalReward?.GetValueOrDefault(eventId) is { } extras)
            rewards.AddRange(extras);
        return rewards;
    }
}

public class RaceLevelInfo
{
    [JsonPropertyName("lvl")] public int raceLevel;
    [JsonPropertyName("pc")] public int playerCount; // the player himself included
    [JsonPropertyName("rwd")] public List<GameRewardsInfo>? rewards;
}
