using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>Cells of one size round the middle, row by row; a last row that is not full stands in the middle too.</summary>
public class CustomGridLayout : Node
{
    public Vector2 cellSize
    {
        get;
        set
        {
            field = value;
            InvalidateLayout();
        }
    } = new(180, 170);

    public int fixedColumns
    {
        get;
        set
        {
            field = value;
            InvalidateLayout();
        }
    } = 3;

    /// <summary>The middle of a cell, from the middle of the grid, upwards.</summary>
    public static Vector2 PositionOf(int index, int count, int columns, Vector2 cell)
    {
        var (row, column) = Math.DivRem(index, columns);
        var inRow = Math.Min(columns, count - row * columns);
        var lastRow = (count - 1) / columns;
        return cell * new Vector2(column - (inRow - 1) / 2f, lastRow / 2f - row);
    }

    protected override Vector2 MeasureContent(float available)
    {
        var count = Children.Count(static child => child.Active);
        return cellSize * new Vector2(Math.Min(count, fixedColumns), (count + fixedColumns - 1) / fixedColumns);
    }

    protected override void ArrangeChildren()
    {
        var shown = Children.Where(static child => child.Active).ToArray();
        for (var i = 0; i < shown.Length; i++)
        {
            var place = PositionOf(i, shown.Length, fixedColumns, cellSize);
            var size = shown[i].Measure(cellSize.X);
            Place(shown[i], Width / 2 + (IsMirrored ? -place.X : place.X) - size.X / 2, Height / 2 - place.Y - size.Y / 2, size.X, size.Y);
        }
    }
}
