using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>A section of the store, from the feature that sells there.</summary>
/// <param name="Order">Lower numbers stand higher.</param>
/// <param name="Title">The key of a text.</param>
/// <param name="Make">Made anew whenever the store has news.</param>
public sealed record StoreSection(StoreType Type, int Order, string Title, Func<Node> Make)
{
    private static readonly StoreSource[] withoutHaste = [StoreSource.LobbyShop, StoreSource.VIP];

    /// <summary>Where the store must have been opened for it to be seen: over a game there is only what helps at the table.</summary>
    public IReadOnlyList<StoreSource> Sources { get; init; } = withoutHaste;

    /// <summary>What its goods are for: the key of a text. Null if it says so by itself.</summary>
    public string? Purpose { get; init; }

    /// <summary>Whether there is anything in it for this player now.</summary>
    public Func<bool> IsNeeded { get; init; } = static () => true;
}

/// <summary>What <see cref="StoreSection.Make"/> gives can be this, to hear that the player has come to it.</summary>
public interface IVisitedSection
{
    void AfterScroll();
}

public static class StoreSections
{
    public static void StoreSection(this Catalog catalog, StoreSection section) => catalog.Add(section.Type.ToString(), section);
}
