/*
 * Lists what watched adverts pay, in the reward box and after a game, and checks the box before
 * the table is used. FindFaults looks at the batches first and then at the stages of each;
 * gameEndReward is not checked here.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Platform;

/// <summary>What watched adverts pay.</summary>
[ConfigType(8)]
public class AdRewardConfig : Config
{
    /// <summary>The box has so many drawers.</summary>
    public const int MostStages = 6;

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("RB")] public Dictionary<int, Dictionary<int, GameReward>>? rewardBox; // by batch and stage, both from 1
    [JsonPropertyName("GER")] public Dictionary<int, Dictionary<string, GameReward>>? gameEndReward; // by bet amount, then "win" or "lose"

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables)
    {
        if (rewardBox is not { Count: > 0 } || !TableFault.IsRow(rewardBox.Keys, 1))
            yield return new("RB", "must have boxes from 1 on, without gaps");
        foreach (var (batch, stages) in rewardBox ?? [])
            if (stages.Count is 0 or > MostStages || !TableFault.IsRow(stages.Keys, 1))
                yield return new($"RB.{batch}", $"must have stages from 1 on, without gaps, and {MostStages} at most");
    }
}
