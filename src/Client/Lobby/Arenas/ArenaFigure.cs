using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

/// <summary>A small figure on the card of a stake: what a game for it brings beside the prize.</summary>
/// <param name="Picture">The name of a picture.</param>
public sealed record ArenaFigure(string Picture, string Text)
{
    /// <summary>Where chance decides between two things, the picture of the other.</summary>
    public string? OrElse { get; init; }
}

/// <param name="Order">Lower numbers come first.</param>
/// <param name="Of">Null where the stake brings nothing of the kind, or the player does not collect it now.</param>
internal sealed record ArenaFigureSource(int Order, Func<BetOption, ArenaFigure?> Of);

public static class ArenaFigures
{
    /// <summary>Adds a figure to the cards of the arenas. The first four stand there, the others in a tip.</summary>
    public static void ArenaFigure(this Catalog catalog, string name, int order, Func<BetOption, ArenaFigure?> of) => catalog.Add(name, new ArenaFigureSource(order, of));

    /// <summary>What a game for this stake brings now.</summary>
    internal static List<ArenaFigure> Of(BetOption stake)
    {
        var figures = new List<ArenaFigure>();
        foreach (var (name, source) in Stage.Current.Catalog.All<ArenaFigureSource>().OrderBy(static entry => entry.Value.Order))
            Stage.Current.Log.Guard(null, name, () =>
            {
                if (source.Of(stake) is { } figure)
                    figures.Add(figure);
            });
        return figures;
    }
}
