/*
 * Lays out child nodes in a row, a column or a grid. MeasureContent finds the size wanted within
 * an available width, then ArrangeChildren gives the children their boxes in the size that was
 * granted. Both passes start from the same filtered children, and Row and Grid also work out their
 * sizes in one shared helper, so that the passes agree. Widths come before heights, because
 * Measure is given a width and answers with the height that goes with it.
 */
using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>Where children stand when there is more room than they need.</summary>
public enum Align { Start, Center, End, Stretch, SpaceBetween }

/// <summary>What rows and columns share: children one after another, with gaps, some of them growing into what is left.</summary>
public abstract class Line : Node
{
    public float Gap { get; set => Change(ref field, value); }
    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>Along the line. Only matters while no child grows.</summary>
    public Align Justify { get; set => Change(ref field, value); }

    /// <summary>Across the line.</summary>
    public Align Align { get; set => Change(ref field, value); } = Align.Center;

    /// <summary>Children never stand outside a line, so sections of a long list can be skipped row by row.</summary>
    internal override bool SkipsUnseen => base.SkipsUnseen || Parent is { SkipsUnseen: true };

    /// <summary>
    /// Inactive children and those with IgnoreLayout take up neither room nor a gap.
    /// </summary>
    private protected IEnumerable<Node> Members()
    {
        foreach (var child in Children)
            if (child is { Active: true, IgnoreLayout: false })
                yield return child;
    }

    /// <summary>
    /// Comes last in each arrangement. Active is not asked here, so a hidden child that ignores the
    /// layout is placed too.
    /// </summary>
    private protected void PlaceTheRest()
    {
        foreach (var child in Children)
            if (child.IgnoreLayout)
                child.PlaceByItself();
    }

    /// <summary>
    /// Does not compare with the old value: setting the same one again also invalidates the layout.
    /// </summary>
    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        InvalidateLayout();
    }

    /// <summary>Start and gap that spread a line of this length over the room it has.</summary>
    private protected (float Start, float Gap) Spread(float room, float used, int count) => Justify switch
    {
        Align.Center => ((room - used) / 2, Gap),
        Align.End => (room - used, Gap),
        Align.SpaceBetween when count > 1 => (0, Gap + Math.Max(0, room - used) / (count - 1)),
        _ => (0, Gap),
    };

    /// <summary>
    /// Negative when the child is larger than the room: centred, 120 in 100 starts at -10 and juts
    /// out equally on both sides.
    /// </summary>
    private protected static float Aside(Align align, float room, float size) => align switch
    {
        Align.Center => (room - size) / 2,
        Align.End => room - size,
        _ => 0,
    };
}

/// <summary>Children side by side, in the direction of reading.</summary>
public class Row : Line
{
    protected override Vector2 MeasureContent(float available)
    {
        var members = Members().ToArray();
        // Without this, the gap count below would be -1 and take one gap off the width.
        if (members.Length == 0)
            return new Vector2(Padding.Across, Padding.Down);
        var widths = Widths(members, available - Padding.Across);
        var size = new Vector2(widths.Sum() + Gap * (members.Length - 1), 0);
        for (var i = 0; i < members.Length; i++)
            size.Y = Math.Max(size.Y, members[i].Measure(widths[i]).Y);
        return size + new Vector2(Padding.Across, Padding.Down);
    }

    protected override void ArrangeChildren()
    {
        var members = Members().ToArray();
        var room = Width - Padding.Across;
        var height = Height - Padding.Down;
        var widths = Widths(members, room);
        // With SpaceBetween, a room of 300 and three children that use 240 including gaps of 10,
        // each gap becomes 10 + 60 / 2 = 40.
        var (x, gap) = Spread(room, widths.Sum() + Gap * (members.Length - 1), members.Length);
        for (var i = 0; i < members.Length; i++)
        {
            var h = Align == Align.Stretch ? height : members[i].Measure(widths[i]).Y;
            // Mirrored, x runs from the right edge and Padding.Left lies on that side: in a width
            // of 200 with padding 10, a first child of 50 starts at 140.
            var from = IsMirrored ? Width - Padding.Left - x - widths[i] : Padding.Left + x;
            Place(members[i], from, Padding.Top + Aside(Align, height, h), widths[i], h);
            x += widths[i] + gap;
        }
        PlaceTheRest();
    }

    /// <summary>First what each child needs; growing ones share the rest, and if it is too little, those that can wrap give way.</summary>
    private float[] Widths(Node[] members, float room)
    {
        var widths = new float[members.Length];
        var left = room - Gap * (members.Length - 1);
        var shares = 0f;
        for (var i = 0; i < members.Length; i++)
        {
            // Endless room cannot be shared out, so there a growing child is measured like the
            // others.
            if (members[i].Grow > 0 && !float.IsInfinity(room))
                shares += members[i].Grow;
            else if (!members[i].GivesWay)
                Take(i);
        }
        // Only after the fixed children, so that these are offered just what is left.
        for (var i = 0; i < members.Length; i++)
            if (members[i].GivesWay)
                Take(i);
        // With 120 left, Grow 1 and Grow 2 get 40 and 80. A MinWidth that lifts one of them takes
        // nothing from the others, so the row may then exceed its room.
        if (shares > 0)
            for (var i = 0; i < members.Length; i++)
                if (members[i].Grow > 0)
                    widths[i] = Math.Max(members[i].MinWidth, Math.Max(0, left) * members[i].Grow / shares);
        return widths;

        void Take(int i)
        {
            // What is left can fall below zero when children need too much; the next ones are then
            // offered 0.
            widths[i] = members[i].Measure(Math.Max(0, left)).X;
            left -= widths[i];
        }
    }
}

/// <summary>Children below one another.</summary>
public class Column : Line
{
    protected override Vector2 MeasureContent(float available)
    {
        var size = Vector2.Zero;
        var count = 0;
        foreach (var child in Members())
        {
            // Growing children count with their own height here; they stretch only when arranged.
            var wanted = child.Measure(available - Padding.Across);
            size = new Vector2(Math.Max(size.X, wanted.X), size.Y + wanted.Y);
            count++;
        }
        return size + new Vector2(Padding.Across, Padding.Down + Gap * Math.Max(0, count - 1));
    }

    protected override void ArrangeChildren()
    {
        var members = Members().ToArray();
        var width = Width - Padding.Across;
        var room = Height - Padding.Down;
        var used = Gap * (members.Length - 1);
        var shares = 0f;
        foreach (var child in members)
        {
            // A growing child adds its share but no height, so that room - used is what the
            // growing ones divide.
            shares += child.Grow;
            used += child.Grow > 0 ? 0 : child.Measure(width).Y;
        }
        // Growing children fill the rest, so Justify has no say once there is one.
        var (y, gap) = shares > 0 ? (0, Gap) : Spread(room, used, members.Length);
        foreach (var child in members)
        {
            var size = child.Measure(width);
            // With a room of 400 and 100 used, Grow 1 and Grow 2 get 100 and 200.
            var h = child.Grow > 0 ? Math.Max(child.MinHeight, (room - used) * child.Grow / shares) : size.Y;
            var w = Align == Align.Stretch ? width : Math.Min(size.X, width);
            var side = Aside(Align, width, w);
            // Mirroring swaps the sides within the padding: at Start, 50 in a width of 200 moves
            // from 0 to 150.
            Place(child, Padding.Left + (IsMirrored ? width - side - w : side), Padding.Top + y, w, h);
            y += h + gap;
        }
        PlaceTheRest();
    }
}

/// <summary>Children in columns of one width, row by row.</summary>
public class Grid : Line
{
    /// <summary>
    /// Must be at least 1: it divides the width, and Chunk throws on less.
    /// </summary>
    public int Columns { get; set => Change(ref field, value); } = 3;

    /// <summary>Height of every cell; 0 lets the highest child of each row decide.</summary>
    public float CellHeight { get; set => Change(ref field, value); }

    protected override Vector2 MeasureContent(float available)
    {
        var members = Members().ToArray();
        // The widest child sets all columns: 80 wide, three columns and gaps of 10 make 260 plus
        // padding. This counts only in endless room; otherwise the grid takes the whole width
        // offered.
        var natural = members.Select(child => child.Measure(available).X).DefaultIfEmpty().Max() * Columns + Gap * (Columns - 1) + Padding.Across;
        var width = float.IsInfinity(available) ? natural : available;
        var heights = RowHeights(members, CellWidth(width));
        return new Vector2(width, heights.Sum() + Gap * Math.Max(0, heights.Length - 1) + Padding.Down);
    }

    /// <summary>
    /// Each child gets its whole cell; Justify and Align are not consulted.
    /// </summary>
    protected override void ArrangeChildren()
    {
        var members = Members().ToArray();
        var cell = CellWidth(Width);
        var heights = RowHeights(members, cell);
        var y = Padding.Top;
        for (var i = 0; i < members.Length; i++)
        {
            var column = i % Columns;
            // The first cell of a later row moves down by the row above: with three columns, i = 3
            // adds heights[0] and a gap.
            if (i > 0 && column == 0)
                y += heights[i / Columns - 1] + Gap;
            var x = Padding.Left + column * (cell + Gap);
            Place(members[i], IsMirrored ? Width - x - cell : x, y, cell, heights[i / Columns]);
        }
        PlaceTheRest();
    }

    private float CellWidth(float width) => (width - Padding.Across - Gap * (Columns - 1)) / Columns;

    /// <summary>
    /// One height for each row begun, so seven children in three columns give three. A fixed
    /// CellHeight spares the measuring.
    /// </summary>
    private float[] RowHeights(Node[] members, float cell) =>
        [.. members.Chunk(Columns).Select(row => CellHeight > 0 ? CellHeight : row.Max(child => child.Measure(cell).Y))];
}
