using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

/// <summary>A small figure on the card of a stake: what a game for it brings beside the prize.</summary>
/// <param name="Picture">The name of a picture.</param>
public sealed record ArenaFigure(string Picture, string Text);

/// <param name="Order">Lower numbers come first.</param>
/// <param name="Of">Null where the stake brings nothing of the kind, or the player does not collect it now.</param>
internal sealed record ArenaFigureSource(int Order, Func<BetOption, ArenaFigure?> Of);

public static class ArenaFigures
{
    /// <summary>Adds a figure to the cards of the arenas. There is room for four in all.</summary>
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

/// <summary>The figures of a stake, side by side.</summary>
internal sealed class FigureRow : Row
{
    private static readonly TextStyle text = Styles.Small with { Size = 15, LineHeight = 20, Weight = 700, Color = Palette.Mist200 };

    public FigureRow()
    {
        Gap = 14;
        Justify = Align.Center;
    }

    public void Show(IEnumerable<ArenaFigure> figures)
    {
        Children.Clear();
        foreach (var figure in figures)
            Children.Add(new Row { Gap = 5, Children = { new Sprite(figure.Picture) { Size = new Vector2(20) }, new Label(figure.Text) { Style = text } } });
        Active = Children.Count > 0;
    }
}
