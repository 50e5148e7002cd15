namespace Ruzizezare.Client.Table;

internal sealed record RoomSharingSource(int Order, Func<Node> Make);

/// <summary>Buttons of features beside the code of a private room: they send it to friends.</summary>
public static class RoomSharing
{
    public static void ShareRoom(this Catalog catalog, string way, int order, Func<Node> make) => catalog.Add(way, new RoomSharingSource(order, make));

    internal static IEnumerable<Node> MakeAll(Stage stage) =>
        TableFeatures.Make(stage, stage.Catalog.All<RoomSharingSource>().OrderBy(static entry => entry.Value.Order), static source => source.Make());
}
