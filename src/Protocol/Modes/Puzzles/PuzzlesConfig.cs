using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Modes;

/// <summary>The pictures of the puzzles event, one a stage, and the games that uncover them.</summary>
[ConfigType(45)]
public class PuzzlesConfig : Config
{
    /// <summary>No picture is cut into more.</summary>
    public const int MostTiles = 9;

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("unlock_level")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
    [JsonPropertyName("stages_info")] public Dictionary<int, StagesInfo>? stagesInfo; // from 0

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    [JsonIgnore] public int StageCount => stagesInfo?.Count ?? 0;

    public int GetTileCount(int stage) => stagesInfo?.GetValueOrDefault(stage)?.tiles?.Count ?? 0;

    /// <summary>What is played for: IDs of the puzzles' stakes.</summary>
    [JsonIgnore] public IEnumerable<string> Stakes => (stagesInfo ?? []).Values.SelectMany(static stage => stage.tiles ?? []).Select(static tile => tile.Value.BetID ?? "");

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
    [
        .. from stage in stagesInfo ?? []
           from tile in stage.Value.tiles ?? []
           where tables.GetConfig<PuzzlesBetConfig>().GetBetOptionFromBetId(tile.Value.BetID ?? "") is null
           select new TableFault($"stages_info.{stage.Key}.tiles.{tile.Key}.bid", "must be the ID of a stake in puzzles_bet_config.json"),
        .. from stage in stagesInfo ?? []
           where stage.Value.tiles is not { Count: > 0 and <= MostTiles } tiles || !TableFault.IsRow(tiles.Keys, 0)
           select new TableFault($"stages_info.{stage.Key}.tiles", $"must have from 1 to {MostTiles} of them, numbered from 0 on"),
        .. StageCount > 0 && TableFault.IsRow(stagesInfo!.Keys, 0) ? Enumerable.Empty<TableFault>() : [new("stages_info", "must have stages, numbered from 0 on")],
    ];

    /// <summary>Null for a piece that there is not.</summary>
    public TileConfig? FindTile(PuzzlesGameConfig? place) => place == null ? null : stagesInfo?.GetValueOrDefault(place.stageID)?.tiles?.GetValueOrDefault(place.tileID);
}

public class StagesInfo
{
    [JsonPropertyName("tiles")] public Dictionary<int, TileConfig>? tiles; // from 0
    [JsonPropertyName("sgr")] public List<GameRewardsInfo>? rewards;
    [JsonPropertyName("stage_bg_img")] public string? rewardBgAddress; // the name of the picture under the pieces
}

public class TileConfig
{
    [JsonPropertyName("bid")] public string? BetID; // of an option in the puzzles' stakes
    [JsonPropertyName("bi")] public int BotIndex; // the key of the opponent
}

/// <summary>Who plays for the pieces.</summary>
[ConfigType(47)]
public class PuzzlesBotConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("bots")] public Dictionary<int, PuzzlesBotInfo>? bots;

    [JsonIgnore] public override int Version { get => version; set => version = value; }
}

public class PuzzlesBotInfo
{
    [JsonPropertyName("name")] public string? Name; // the key of a text
    [JsonPropertyName("bi")] public int BotIndex; // his place among the faces, from the weakest player to the best
}
