/*
 * Holds the fixed table of places that the house's adverts and banners show, and picks one of them
 * at random for each.
 */
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Platform;

/// <summary>What the house advertises: its own places.</summary>
internal static class HousePlaces
{
    private static readonly (string Name, PlaceRoom Room)[] all =
    [
        ("Harbour", new("harbour", 0xFF081B3D)), ("Bazaar", new("bazaar", 0xFF2E0C1C)), ("Garden", new("garden", 0xFF06222E)),
        ("Observatory", new("observatory", 0xFF0D0830)), ("Palace", new("palace", 0xFF3A1038)),
    ];

    /// <summary>
    /// The upper bound of Next is exclusive, so five entries give 0 to 4. The table must not be
    /// empty: Next(0) gives 0, and all[0] would throw.
    /// </summary>
    public static (string Name, PlaceRoom Room) Pick(Random random) => all[random.Next(all.Length)];
}
