/*
 * Sets cards in rows of equal columns. Places works out the positions from the list that Add
 * fills, and both measuring and arranging use it, so they agree for the same width. A node put
 * straight into Children would get no place.
 */
using System.Numerics;

namespace Ruzizezare.Client.Lobby;

/// <summary>Cards in columns of one width, of which one may take two. They stand in the order in which they came.</summary>
internal sealed class EventGrid(int columns, float across, float down) : Node
{
    private readonly List<(Node Card, float Height, int Cells)> cards = [];

    public void Add(Node card, float height, int cells = 1)
    {
        cards.Add((card, height, cells));
        Children.Add(card);
    }

    protected override Vector2 MeasureContent(float available) => new(available, Places(available).Select(static place => place.Y + place.Height).DefaultIfEmpty().Max());

    protected override void ArrangeChildren()
    {
        foreach (var (card, x, y, width, height) in Places(Width))
            Place(card, IsMirrored ? Width - x - width : x, y, width, height);
    }

    private IEnumerable<(Node Card, float X, float Y, float Width, float Height)> Places(float room)
    {
        // With 3 columns, a room of 1000 and gaps of 22, a cell is (1000 - 44) / 3, about 318.7; a
        // card of two cells also takes the gap between them, about 659.3.
        var cell = (room - across * (columns - 1)) / columns;
        var (column, y, lowest) = (0, 0f, 0f);
        foreach (var (card, height, cells) in cards)
        {
            if (column + cells > columns)
                (column, y, lowest) = (0, y + lowest + down, 0);
            yield return (card, column * (cell + across), y, cells * (cell + across) - across, height);
            column += cells;
            lowest = Math.Max(lowest, height);
        }
    }
}
