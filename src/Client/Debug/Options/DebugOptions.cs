namespace Ruzizezare.Client.Debugging;

/// <summary>Something that testers of a feature can make happen.</summary>
public sealed record DebugOption(Action Act);

public static class DebugOptions
{
    /// <summary>Adds a button to the testers' options.</summary>
    public static void DebugOption(this Catalog catalog, string title, Action act) => catalog.Add(title, new DebugOption(act));
}
