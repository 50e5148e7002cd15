using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

/// <summary>The boards of the cabinet, from above.</summary>
public enum CabinetRow
{
    EveryDay,
    Lasting,
    Events,
    Chances,
}

/// <summary>
/// A feature's thing in the lobby: it stands on the shelf while it matters, always in its place in the cabinet, and as a card among the events if it
/// is one. The feature says what it is; the lobby decides where it stands and how large. What is asked here is asked only while the feature is
/// unlocked, and again after each of its <see cref="Changes"/>.
/// <code>
/// catalog.LobbyThing("puzzles", new(CabinetRow.Events, Place: 30)
/// {
///     Feature = FeatureType.PUZZLES,
///     Waits = static () => Puzzles!.FindStageToClaim() >= 0 ? 1 : 0,
///     Changes = [EventType.PuzzlesDataUpdate],
///     Card = new("Palace") { Sentence = "PUZZLES_INTRO", Progress = static () => new(5, 9) },
/// });
/// </code>
/// </summary>
/// <param name="Place">Along the row; lower numbers come first.</param>
public sealed record LobbyThing(CabinetRow Row, int Place)
{
    /// <summary>Gives the thing its title, picture and level. None for what is open to all players.</summary>
    public FeatureType Feature { get; init; }

    /// <summary>The modal that it leads to. While that is open, the player sees what waits there.</summary>
    public string? Modal { get; init; }

    /// <summary>How the player gets to know it, if it doesn't speak for itself.</summary>
    public Introduction? Introduction { get; init; }

    /// <summary>The key of a short name, if the feature's title is too long for a shelf.</summary>
    public string? Title { get; init; }

    /// <summary>The name of a picture with the box of all things, "lobby/…", where it is another one than the feature's.</summary>
    public Func<string?>? Picture { get; init; }

    /// <summary>Whether this player has it at all.</summary>
    public Func<bool> IsThere { get; init; } = static () => true;

    /// <summary>How many things can be taken.</summary>
    public Func<int> Waits { get; init; } = static () => 0;

    /// <summary>Seconds until it ends; 0 if it doesn't. Left out, the feature's event knows.</summary>
    public Func<double>? EndsIn { get; init; }

    /// <summary>Seconds until it goes on, while it rests; else 0. Left out, the feature's event knows.</summary>
    public Func<double>? RestsFor { get; init; }

    /// <summary>How it stands, in a few words: "940 / 1,000".</summary>
    public Func<string>? Detail { get; init; }

    /// <summary>After these events it is looked at again.</summary>
    public IReadOnlyList<EventType> Changes { get; init; } = [];

    /// <summary>Left out, the feature's event opens.</summary>
    public Action? Open { get; init; }

    /// <summary>Without a line a click says so, and opens nothing.</summary>
    public bool NeedsServer { get; init; } = true;

    /// <summary>For what comes and goes: its card among the events.</summary>
    public EventFace? Card { get; init; }

    /// <summary>It stands nowhere but among the events: another thing leads to the same.</summary>
    public bool IsOnlyCard { get; init; }

    /// <summary>For a feature that has more to show at its thing than a number.</summary>
    public Func<ThingKeeper>? Keeper { get; init; }
}

public static class LobbyThings
{
    public static void LobbyThing(this Catalog catalog, string name, LobbyThing thing)
    {
        catalog.Add(name, thing);
        if (thing.Introduction is { } introduction)
            catalog.LobbyTutorial(name, introduction.Order, () => BeginsToIntroduce(name, thing, introduction), introduction.ReachesAll);
    }

    private static bool BeginsToIntroduce(string name, LobbyThing thing, Introduction introduction)
    {
        if (!IntroductionMemory.IsNew(introduction.Key) || ThingState.Of(name, thing) is not { OpensAtLevel: null } || !introduction.MakesSense())
            return false;
        EventManager.I.TriggerEvent(EventType.ShowFtueOfType, (int)thing.Feature);
        return true;
    }

    /// <summary>In the order of the cabinet.</summary>
    internal static IEnumerable<KeyValuePair<string, LobbyThing>> InOrder(Catalog catalog) =>
        catalog.All<LobbyThing>().OrderBy(static entry => entry.Value.Row).ThenBy(static entry => entry.Value.Place);

    /// <summary>What this player has or will have, as it stands now, in the order of the cabinet.</summary>
    internal static IEnumerable<ThingState> Look(Catalog catalog) =>
        InOrder(catalog).Where(static entry => !entry.Value.IsOnlyCard).Select(static entry => ThingState.Of(entry.Key, entry.Value)).OfType<ThingState>();
}
