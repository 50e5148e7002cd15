using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

/// <summary>A small figure on the card of a stake: what a game for it brings beside the prize.</summary>
/// <param name="Picture">The name of a picture.</param>
public sealed record ArenaFigure(string Picture, string Text)
{
    /// <summary>Where chance decides between two things, the picture of the other.</summary>
    public string? OrElse { get; init; }

    /// <summary>Where a stake brings only so much in all, the share that the player has won.</summary>
    public float? Won { get; init; }
}

/// <param name="Order">Lower numbers come first.</param>
/// <param name="Of">Null where the stake brings nothing of the kind, or the player does not collect it now.</param>
internal sealed record ArenaFigureSource(int Order, Func<BetOption, ArenaFigure?> Of);

public static class ArenaFigures
{
    /// <summary>Events, which come and go, have lower numbers than what always counts.</summary>
    private const int Lasting = 10;

    /// <summary>Adds a figure to the cards of the arenas. The first four stand there, the others in a tip.</summary>
    public static void ArenaFigure(this Catalog catalog, string name, int order, Func<BetOption, ArenaFigure?> of) => catalog.Add(name, new ArenaFigureSource(order, of));

    /// <summary>What a game for this stake brings now.</summary>
    /// <param name="eventsLast">Where there is less room, what always counts is not to be hidden by them.</param>
    internal static List<ArenaFigure> Of(BetOption stake, bool eventsLast = false)
    {
        var figures = new List<ArenaFigure>();
        foreach (var (name, source) in Stage.Current.Catalog.All<ArenaFigureSource>().OrderBy(entry => eventsLast && entry.Value.Order < Lasting).ThenBy(static entry => entry.Value.Order))
            Stage.Current.Log.Guard(null, name, () =>
            {
                if (source.Of(stake) is { } figure)
                    figures.Add(figure);
            });
        return figures;
    }
}
