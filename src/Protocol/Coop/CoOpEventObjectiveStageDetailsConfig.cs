using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Coop;

/// <summary>The stages that every objective climbs, and what all objectives together are worth.</summary>
[ConfigType(41)]
public class CoOpEventObjectiveStageDetailsConfig : Config
{
    [JsonPropertyName("stages")] public Dictionary<int, Stage>? Stages; // by their ids, the lowest first
    [JsonPropertyName("grand_rewards")] public List<GameRewardsInfo>? GrandRewards;
    [JsonPropertyName("version")] public int version;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables)
    {
        var points = 0;
        foreach (var (id, stage) in Stages ?? [])
        {
            if (id < 1 || stage.StageID != id)
                yield return new($"stages.{id}.stage_id", "must be the number under which the stage stands, and above 0");
            if (stage.CumulativePoints <= points)
                yield return new($"stages.{id}.cumulative_points", "must be more than the stage before has");
            points = stage.CumulativePoints;
        }
        if (points == 0)
            yield return new("stages", "must have one or more");
    }

    [JsonIgnore] public IReadOnlyCollection<Stage> Ladder => Stages?.Values ?? (IReadOnlyCollection<Stage>)[];

    [JsonIgnore] public int PointsToComplete => Ladder.Select(static stage => stage.CumulativePoints).DefaultIfEmpty().Max();

    public bool IsObjectiveComplete(int points) => points >= PointsToComplete;

    /// <summary>The ids of the stages reached.</summary>
    public List<int> GetCompletedStageIds(int points) => [.. Ladder.TakeWhile(stage => stage.CumulativePoints <= points).Select(static stage => stage.StageID)];

    /// <summary>The highest stage reached; 0 before the first one.</summary>
    public int GetStageIDByPoints(int points) => GetCompletedStageIds(points).LastOrDefault();

    /// <summary>The stage that is climbed now; null when all are reached.</summary>
    public Stage? FindNextStage(int points) => Ladder.FirstOrDefault(stage => stage.CumulativePoints > points);

    /// <summary>Where the stage begins that is climbed now.</summary>
    public int GetPointsOfStage(int stage) => Stages?.GetValueOrDefault(stage)?.CumulativePoints ?? 0;
}

public class Stage
{
    [JsonPropertyName("stage_id")] public int StageID; // above 0
    [JsonPropertyName("required_points")] public int RequiredPoints;
    [JsonPropertyName("cumulative_points")] public int CumulativePoints; // of the whole objective, when this stage is reached
    [JsonPropertyName("rewards")] public List<GameRewardsInfo>? Rewards;
}
