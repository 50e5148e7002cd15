namespace Ruzizezare.Protocol.Island;

/// <summary>Where chests can stand on the island, and how they can look. Both sides go by these names.</summary>
public static class IslandChests
{
    /// <summary>From the back to the front, each row from left to right.</summary>
    public static IReadOnlyList<string> Slots { get; } = ["back-1", "back-2", "back-3", "middle-1", "middle-2", "middle-3", "middle-4", "front-1", "front-2", "front-3"];

    public static IReadOnlyList<string> Looks { get; } = ["walnut", "night", "garnet"];

    /// <summary>On the first level the tutorial lets the player open these two: the first holds a reward, the second the treasure.</summary>
    public const string FirstReward = "middle-2", FirstTreasure = "front-2";
}
