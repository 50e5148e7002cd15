using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Coop;

[ConfigType(39)]
public class CoOpEventConfig : Config
{
    /// <summary>The page has no room for more.</summary>
    public const int MostObjectives = 4;

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("objv")] public int Objectives; // that a player can have at once
    [JsonPropertyName("objso")] public List<int>? ObjectiveSortOrder;
    [JsonPropertyName("fa")] public int FreeAmmo;
    [JsonPropertyName("ul")] public int unlockLevel; // decides nothing: UnlockLevelConfig does

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) => Objectives is < 1 or > MostObjectives ? [new("objv", $"must be from 1 to {MostObjectives}")] : [];
}

/// <summary>What the fields of the wheel are worth.</summary>
[ConfigType(40)]
public class SlotWheelProgressPointsConfig : Config
{
    public const int Slots = 6;

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("slot_progress_points")] public Dictionary<int, int>? slotProgressPoints; // by slot, from 1

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        slotProgressPoints?.Count == Slots && TableFault.IsRow(slotProgressPoints.Keys, 1) ? [] : [new("slot_progress_points", $"must have {Slots} slots, numbered from 1 on")];

    public int GetProgressPointsForSlot(int slot) => slotProgressPoints?.GetValueOrDefault(slot) ?? 0;
}

/// <summary>How much ammo a spin costs. The multiplier also scales its points.</summary>
[ConfigType(42)]
public class CoOpEventAmmoCostMultiplierConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("multiplier_ammo_cost_map")] public Dictionary<int, int>? MultiplierAmmoCostMap;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        Multipliers.FirstOrDefault() < 1 ? [new("multiplier_ammo_cost_map", "must have one or more multipliers, none of them below 1")] : [];

    [JsonIgnore] public IEnumerable<int> Multipliers => MultiplierAmmoCostMap?.Keys.Order() ?? Enumerable.Empty<int>();

    /// <summary>Null for a multiplier that is not offered.</summary>
    public int? FindCost(int multiplier) => MultiplierAmmoCostMap?.TryGetValue(multiplier, out var cost) == true ? cost : null;
}
