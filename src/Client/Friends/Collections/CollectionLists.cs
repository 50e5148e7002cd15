using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <param name="Heading">The key of a text; empty for a list of one section.</param>
internal sealed record CollectionSection(string Heading, IReadOnlyList<Collectible> Items);

/// <summary>What the collection shows, in its order.</summary>
internal static class CollectionLists
{
    /// <summary>Dice of this season and of those before show whether or not the player has them; all others only while they are his, in part at least, or to be had.</summary>
    public static CollectionSection[] GetDice()
    {
        var table = ConfigManager.I.GetConfig<DiceConfig>();
        var offers = CollectionOffers.Collect(static offer => offer.Dice);
        var past = CollectionOffers.Collect(static offer => offer.PastDice);
        var season = Make(table.seasonDice?.Keys ?? Enumerable.Empty<string>()).Where(dice => dice.Offer != null || dice.Faces > 0 || past.ContainsKey(dice.Id))
            .OrderByDescending(static dice => dice.IsActive).ThenByDescending(static dice => dice.Faces).ToLookup(static dice => dice.Offer != null);
        var special = Make([.. table.GetSpecialDice(), .. table.zidaVuvaDice?.Keys ?? Enumerable.Empty<string>()]).ToLookup(static dice => dice.IsOwned);
        return Filled(
            new("CURRENT_SEASON_DICE", [.. season[true]]),
            new("OLD_SEASON_DICE", [.. season[false]]),
            new("SPECIAL_DICE_ACTIVE", [.. special[false].Where(static dice => dice.Offer != null)]),
            new("SPECIAL_DICE_VAULT", [.. special[true], .. special[false].Where(static dice => dice is { Offer: null, Faces: > 0 })]));

        IEnumerable<DiceCollectible> Make(IEnumerable<string> ids) => ids.Select(id => new DiceCollectible(id, offers.GetValueOrDefault(id)));
    }

    public static CollectionSection[] GetBoards()
    {
        var offers = CollectionOffers.Collect(static offer => offer.Boards);
        return Filled(new CollectionSection("", [.. UserManager.I.userData!.boards.Keys.Union(offers.Keys).Select(id => new BoardCollectible(id, offers.GetValueOrDefault(id)))]));
    }

    private static CollectionSection[] Filled(params IEnumerable<CollectionSection> sections) => [.. sections.Where(static section => section.Items.Count > 0)];
}
