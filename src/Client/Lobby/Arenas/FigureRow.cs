/*
 * Lays out a stake's figures in a row and keeps those beyond Room for a tip. Show splits the list
 * and stores the rest in hidden; OnHover builds the tip from that when the pointer comes in and
 * destroys it when the pointer leaves. Both draw a figure with Make, only in different text
 * styles.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>The figures of a stake, side by side. What is too much for the row is in a tip under the mouse.</summary>
internal sealed class FigureRow : Row, IHoverable
{
    private const int RoomInTip = 3, TipLayer = 3;

    private static readonly TextStyle text = Styles.Small with { Size = 15, LineHeight = 20, Weight = 700, Color = Palette.Mist200 };

    private ArenaFigure[] hidden = [];
    private Tip? tip;

    public FigureRow()
    {
        Gap = 8;
        Justify = Align.Center;
    }

    /// <summary>How many figures stand side by side.</summary>
    public int Room { get; init; } = 4;

    public void Show(IEnumerable<ArenaFigure> figures)
    {
        // Copied once, as the list is gone through twice. With Room at 4, six figures give four in
        // the row, the dots, and two in hidden; four figures give no dots.
        var all = figures.ToArray();
        // An open tip is a child of this row and shows the old figures, so it goes, and the field
        // with it, before the children are cleared.
        OnHover(inside: false);
        Children.Clear();
        Children.Add(all.Take(Room).Select(static figure => Make(figure, text)));
        hidden = [.. all.Skip(Room)];
        if (hidden.Length > 0)
            Children.Add(new Sprite(Icons.DotsHorizontal) { Size = new Vector2(20), Tint = Palette.Mist300 });
        // Without figures the whole row disappears.
        Active = Children.Count > 0;
        CatchesPointer = hidden.Length > 0;
    }

    public void OnHover(bool inside)
    {
        // Whatever the call, the old tip goes first, so there are never two.
        tip?.Destroy();
        tip = null;
        if (!inside || hidden.Length == 0)
            return;
        // Five hidden figures make two lines, of three and two.
        var lines = hidden.Chunk(RoomInTip).Select(static line => new Row { Gap = 14, Children = { line.Select(static figure => Make(figure, Styles.Tip)) } });
        Children.Add(tip = new Tip { Layer = TipLayer, Children = { new Column { Gap = 4, Align = Align.Start, Children = { lines } } } });
        // It may be wider than the row that it belongs to.
        tip.Width = tip.Measure(float.PositiveInfinity).X;
        // The tip must not take the pointer away from the row that opened it.
        tip.CatchesPointer = false;
        tip.PointAt(this);
    }

    private static Row Make(ArenaFigure figure, TextStyle style)
    {
        var pictures = new Row { Gap = 1, Children = { new Sprite(figure.Picture) { Size = new Vector2(20) } } };
        if (figure.OrElse != null)
            pictures.Children.Add([new Label("/") { Style = style }, new Sprite(figure.OrElse) { Size = new Vector2(20) }]);
        var row = new Row { Gap = 5, Children = { pictures, new Label(figure.Text) { Style = style, MaxLines = 1, Shrinks = true } } };
        // A share of 0 still gets its bar; only null leaves it out.
        if (figure.Won is { } share)
            row.Children.Add(new Bar { Width = 34, Height = 12, Value = share });
        return row;
    }
}
