namespace Ruzizezare.Client.Friends;

/// <summary>Dice and boards that a feature gives or sells at the moment. They show in the collection, with the way to them.</summary>
/// <param name="Note">The key of a few words on where they are to be had.</param>
public sealed record CollectionOffer(string Note)
{
    public Func<IEnumerable<string>> Dice { get; init; } = static () => [];
    public Func<IEnumerable<string>> Boards { get; init; } = static () => [];

    /// <summary>Dice that the feature gave in earlier times. A player who missed them can buy them for gems.</summary>
    public Func<IEnumerable<string>> PastDice { get; init; } = static () => [];

    /// <summary>Sells them for money, and for a short time only.</summary>
    public bool IsSale { get; init; }

    /// <summary>Leads there.</summary>
    public Action? Open { get; init; }
}

public static class CollectionOffers
{
    public static void CollectionOffer(this Catalog catalog, string feature, CollectionOffer offer) => catalog.Add(feature, offer);

    /// <summary>What is offered now, each with one who offers it.</summary>
    internal static Dictionary<string, CollectionOffer> Collect(Func<CollectionOffer, Func<IEnumerable<string>>> kind)
    {
        var found = new Dictionary<string, CollectionOffer>();
        foreach (var (feature, offer) in Stage.Current.Catalog.All<CollectionOffer>())
            try
            {
                foreach (var id in kind(offer)())
                    found.TryAdd(id, offer);
            }
            catch (Exception error)
            {
                // The others still have something to offer.
                Stage.Current.Log.Error(null, $"what {feature} offers", error);
            }
        return found;
    }
}
