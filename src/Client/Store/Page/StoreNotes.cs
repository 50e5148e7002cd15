namespace Ruzizezare.Client.Store;

internal sealed record StoreNote(Func<Node> Make);

public static class StoreNotes
{
    /// <summary>Something that is worth knowing wherever things are sold. The node hides itself while it is not true.</summary>
    public static void StoreNote(this Catalog catalog, string feature, Func<Node> make) => catalog.Add(feature, new StoreNote(make));

    internal static IEnumerable<Node> MakeAll() => Stage.Current.Catalog.All<StoreNote>().Select(static entry => entry.Value.Make());
}
