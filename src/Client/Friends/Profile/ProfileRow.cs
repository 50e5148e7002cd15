namespace Ruzizezare.Client.Friends;

/// <summary>What a feature tells of a player on his profile, such as his league. Null where there is nothing to tell.</summary>
/// <param name="Order">Lower numbers stand higher.</param>
internal sealed record ProfileRow(int Order, Func<ProfileSheetData, Node?> Make);

public static class ProfileRows
{
    public static void ProfileRow(this Catalog catalog, string feature, int order, Func<ProfileSheetData, Node?> make) => catalog.Add(feature, new ProfileRow(order, make));

    internal static IEnumerable<Node> MakeAll(ProfileSheetData player)
    {
        var rows = new List<Node>();
        foreach (var (feature, row) in Stage.Current.Catalog.All<ProfileRow>().OrderBy(static entry => entry.Value.Order))
            Stage.Current.Log.Guard(null, feature, () =>
            {
                if (row.Make(player) is { } node)
                    rows.Add(node);
            });
        return rows;
    }
}
