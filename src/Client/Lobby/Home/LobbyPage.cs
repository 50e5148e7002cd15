using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

public enum PageType
{
    HomePage = 0,
    StorePage = 1,
    CollectionsPage = 2,
    EventsPage = 3,
    FriendsPage = 4,
}

/// <summary>A page of the lobby, with its entry in the menu at the foot.</summary>
/// <param name="Title">The key of a text.</param>
public sealed record LobbyPage(PageType Type, Picture Icon, string Title, Func<TableItem> Make)
{
    /// <summary>Whether there is anything on the page for this player; it is asked when the lobby opens.</summary>
    public Func<bool> IsNeeded { get; init; } = static () => true;

    /// <summary>Without a line there is nothing to be done there: the player hears so instead.</summary>
    public bool NeedsLine { get; init; }

    /// <summary>A page that the server keeps closed has a lock in the menu, and says that it will come.</summary>
    public Func<bool> IsOpen { get; init; } = static () => true;

    /// <summary>How many things wait there for the player.</summary>
    public Func<int> Count { get; init; } = static () => 0;

    /// <summary>What is reported when the player goes there through the menu.</summary>
    public string? Report { get; init; }

    /// <summary>When to count anew.</summary>
    public IEnumerable<EventType> Changes { get; init; } = [];
}

/// <summary>One of the small cards under the arenas.</summary>
/// <param name="Order">Lower numbers come first.</param>
/// <param name="Feature">It is there as long as this one is; None for what all players have.</param>
public sealed record LobbyTile(int Order, Func<Node> Make, FeatureType Feature);

/// <summary>How features get their places in the lobby: what has not registered is not there.</summary>
public static class LobbyPlaces
{
    public static void LobbyPage(this Catalog catalog, LobbyPage page) => catalog.Add(page.Type.ToString(), page);

    /// <summary>The pages that there is something on for this player.</summary>
    internal static IEnumerable<LobbyPage> FindNeededPages(this Catalog catalog) => catalog.All<LobbyPage>().Select(static entry => entry.Value).Where(static page => page.IsNeeded());

    public static void LobbyTile(this Catalog catalog, string name, int order, Func<Node> make, FeatureType feature = FeatureType.None) =>
        catalog.Add(name, new LobbyTile(order, make, feature));
}
