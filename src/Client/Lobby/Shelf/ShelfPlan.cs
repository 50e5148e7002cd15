namespace Ruzizezare.Client.Lobby;

/// <summary>
/// What finds room on the shelf: first what can be taken, then what ends today, what is open, and a little of what opens next. It is made when the home
/// page opens, and holds until it opens again. All stand in the order of the cabinet, so that the player finds them where they were.
/// </summary>
internal sealed class ShelfPlan
{
    private const int MostToCome = 2;

    private readonly string[] cabinet, open, toCome;

    /// <param name="things">In the order of the cabinet.</param>
    /// <param name="level">The player's.</param>
    public ShelfPlan(IReadOnlyCollection<ThingState> things, int level)
    {
        cabinet = [.. things.Select(static thing => thing.Name)];
        open = [.. things.Where(static thing => thing.IsOpen || thing is { Rests: true, Thing.Card: null })
            .OrderBy(Rank).ThenBy(static thing => Rank(thing) == 1 ? thing.EndsIn : 0).Select(static thing => thing.Name)];
        toCome = [.. things.Where(thing => thing.OpensAtLevel == level + 1).Take(MostToCome).Select(static thing => thing.Name)];
    }

    /// <summary>The names of the things that stand there. If not all that is open finds room, the last place leads to the cabinet.</summary>
    /// <param name="introduced">Stands there in any case: a locked one leaves its place to it, or else the last one. All others keep theirs.</param>
    public (List<string> Shown, bool LeadsToAll) Fit(int places, string? introduced = null)
    {
        var leadsToAll = open.Length > places;
        var room = leadsToAll ? places - 1 : places;
        var chosen = open.Concat(toCome).Take(room).ToHashSet();
        List<string> shown = [.. cabinet.Where(chosen.Contains)];
        if (introduced == null || chosen.Contains(introduced))
            return (shown, leadsToAll);
        if (shown.Count < room)
            shown.Add(introduced);
        else
            shown[shown.FindLastIndex(toCome.Contains) is >= 0 and var locked ? locked : room - 1] = introduced;
        return (shown, leadsToAll);
    }

    private static int Rank(ThingState thing) => thing.Waits > 0 ? 0 : thing.EndsSoon ? 1 : 2;
}
