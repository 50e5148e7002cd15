namespace Ruzizezare.Client.Lobby;

/// <summary>Something small of a feature that stands over the first screen and the lobby alike.</summary>
public sealed record ScreenExtra(Func<Node> Make);

public static class ScreenExtras
{
    public static void ScreenExtra(this Catalog catalog, string name, Func<Node> make) => catalog.Add(name, new ScreenExtra(make));

    internal static IEnumerable<Node> MakeAll(Catalog catalog) => catalog.All<ScreenExtra>().Select(static entry => entry.Value.Make());
}
