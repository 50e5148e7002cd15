using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Island;

/// <summary>Where a player stands on the island, and what its chests hold.</summary>
internal sealed class IslandRecord : IRecord, IRound<IslandRecord>
{
    public static string Key => "fortune-island";

    /// <summary>The event that all of this is of.</summary>
    public int Number;

    public int Level = 1, FinishedLevels;
    public List<IslandChest> Chests = [];

    /// <summary>How often chests were buried in this event. No two ever have the same name.</summary>
    public int Burials;

    public List<GameRewardsInfo> Bag = [];
    public int Ammo;

    /// <summary>Won while the event rests, for the next one.</summary>
    public int AmmoToCome;

    public bool HasFreeAmmo;
    public int Purchases;
    public IslandBomb? Bomb;

    /// <summary>What the player has learned stays learned in all events.</summary>
    public bool KnowsChests, KnowsBombs;

    int IRound<IslandRecord>.Round { get => Number; set => Number = value; }

    public void Follow(IslandRecord last) => (KnowsChests, KnowsBombs) = (KnowsChests || last.KnowsChests, KnowsBombs || last.KnowsBombs);
}

internal sealed class IslandChest
{
    public string Id = "", Slot = "", Look = "";
    public ZedarovOdadirChestClaimResponseType Holds;
    public GameRewardsInfo? Reward; // null in an empty one
    public bool IsOpen;
}

/// <summary>A bomb that the player has found and not yet decided about.</summary>
internal sealed class IslandBomb
{
    public int Price, Seconds;
    public DateTimeOffset Found;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(IslandRecord))]
internal sealed partial class IslandRecordJson : JsonSerializerContext;
