namespace Ruzizezare.Client.Lobby;

/// <summary>
/// What comes first on the shelf: what can be taken, what ends today, what is open, and a little of what opens next. It is made when the home page
/// opens, and holds until it opens again.
/// </summary>
internal sealed class ShelfPlan
{
    private const int MostToCome = 2;

    private readonly string[] open, toCome;

    /// <param name="things">In the order of the cabinet.</param>
    /// <param name="level">The player's.</param>
    public ShelfPlan(IReadOnlyCollection<ThingState> things, int level)
    {
        open = [.. things.Where(static thing => thing.IsOpen || thing is { Rests: true, Thing.Card: null })
            .OrderBy(Rank).ThenBy(static thing => Rank(thing) == 1 ? thing.EndsIn : 0).Select(static thing => thing.Name)];
        toCome = [.. things.Where(thing => thing.OpensAtLevel == level + 1).Take(MostToCome).Select(static thing => thing.Name)];
    }

    /// <summary>The names of the things that stand there. If not all that is open finds room, the last place leads to the cabinet.</summary>
    /// <param name="introduced">Stands there in any case: the last one gives way to it.</param>
    public (List<string> Shown, bool LeadsToAll) Fit(int places, string? introduced = null)
    {
        var leadsToAll = open.Length > places;
        List<string> shown = leadsToAll ? [.. open.Take(places - 1)] : [.. open, .. toCome.Take(places - open.Length)];
        if (introduced == null || shown.Contains(introduced))
            return (shown, leadsToAll);
        if (shown.Count == places - (leadsToAll ? 1 : 0))
            shown.RemoveAt(shown.Count - 1);
        return ([.. shown, introduced], leadsToAll);
    }

    private static int Rank(ThingState thing) => thing.Waits > 0 ? 0 : thing.EndsSoon ? 1 : 2;
}
