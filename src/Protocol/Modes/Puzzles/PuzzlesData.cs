/*
 * Holds a player's progress as nested tables: stages by number, and in each stage its tiles by
 * number. PuzzlesDataMessage carries it on its own, and UserPayload and CustomDataUpdate hold it
 * as a member.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The player's place in the puzzles event.</summary>
public class PuzzlesData : WireMessage
{
    [JsonPropertyName("LCTI")] public int lastCompletedTileIndex;
    /// <summary>
    /// A new object has 0 here, which is a real stage, so -1 must be set explicitly.
    /// </summary>
    [JsonPropertyName("LPSI")] public int lastPlayedStageIndex; // -1 before the first win
    [JsonPropertyName("ST")] public Dictionary<int, PuzzlesStageData>? stages;
    [JsonPropertyName("ETD")] public FeatureEventTimeData? featureEventTimeData = new();
    [JsonPropertyName("PR")] public List<GameRewardsInfo>? puzzlesPendingRewards;
}

public class PuzzlesStageData
{
    [JsonPropertyName("IC")] public bool isClaimed;
    [JsonPropertyName("TS")] public Dictionary<int, PuzzlesTileData>? tiles;
}

public class PuzzlesTileData
{
    [JsonPropertyName("IC")] public bool isCompleted;
    [JsonPropertyName("PC")] public int playCount;
}
