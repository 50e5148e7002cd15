/*
 * Holds the event-wide settings of Fortune Island as they are read from JSON. FindFaults checks
 * the table, and IsACheckpointLevel answers questions about a single level.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Island;

[ConfigType(63)]
public class ZedarovOdadirConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("total_levels")] public int NumLevels;
    [JsonPropertyName("check_point_levels")] public int[]? CheckPointLevels; // a bomb throws no player back behind them
    [JsonPropertyName("event_complete_reward")] public GameRewardsInfo[]? EventCompleteRewards;
    [JsonPropertyName("free_ammo_normal_user")] public int FreeAmmoGrant;
    [JsonPropertyName("use_random_slots")] public bool UseRandomSlots; // never read

    /// <summary>
    /// Passes the base class's Version through to the field, which alone is serialized under
    /// "version".
    /// </summary>
    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>
    /// A table without total_levels leaves 0 here and yields one fault; 1 yields none.
    /// </summary>
    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) => NumLevels < 1 ? [new("total_levels", "must be 1 or more")] : [];

    /// <summary>
    /// With [3, 6], level 3 gives true and 4 false; a null list gives false for every level.
    /// </summary>
    public bool IsACheckpointLevel(int level) => CheckPointLevels?.Contains(level) == true;
}
