using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Modes.Puzzles;

internal sealed class PuzzlesRecord : IRecord, IRound<PuzzlesRecord>
{
    public static string Key => "puzzles";

    /// <summary>Of the event, see <see cref="Period.Number"/>.</summary>
    public int Period;

    /// <summary>In which the last game for a piece began.</summary>
    public int PeriodOfGame;

    /// <summary>Only what has been played for.</summary>
    public Dictionary<int, PuzzlesStageData> Stages = [];

    /// <summary>The piece that was won last; -1 before the first.</summary>
    public int LastStage = -1, LastTile;

    /// <summary>Of an event that is over. It is paid when the player can be told.</summary>
    public List<GameRewardsInfo> Left = [];

    /// <summary>What of it is paid, and the player doesn't know yet.</summary>
    public List<GameRewardsInfo> Late = [];

    int IRound<PuzzlesRecord>.Round { get => Period; set => Period = value; }

    public void Follow(PuzzlesRecord last) => (Left, Late, last.Left, last.Late) = (last.Left, last.Late, [], []);

    public bool IsWon(PuzzlesGameConfig place) => Stages.GetValueOrDefault(place.stageID)?.tiles?.GetValueOrDefault(place.tileID) is { isCompleted: true };

    /// <summary>All pieces are off.</summary>
    public bool IsFree(int stage, PuzzlesConfig table) =>
        table.GetTileCount(stage) is > 0 and var count && Enumerable.Range(0, count).All(tile => IsWon(new() { stageID = stage, tileID = tile }));

    public void Play(PuzzlesGameConfig place, bool isWon)
    {
        var stage = Stages.TryGetValue(place.stageID, out var known) ? known : Stages[place.stageID] = new();
        var tiles = stage.tiles ??= [];
        var tile = tiles.TryGetValue(place.tileID, out var played) ? played : tiles[place.tileID] = new();
        tile.playCount++;
        if (isWon)
            (tile.isCompleted, LastStage, LastTile) = (true, place.stageID, place.tileID);
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PuzzlesRecord))]
internal sealed partial class PuzzlesRecordJson : JsonSerializerContext;
