namespace Ruzizezare.Protocol.Core;

/// <summary>The tables that a program begins with.</summary>
public static class ShippedTables
{
    /// <summary>Where they lie, each as its file name with ".json".</summary>
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "Config");
}
