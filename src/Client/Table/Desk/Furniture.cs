using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Part of a table that has one place in a narrow window and another in a wide one.</summary>
internal interface IFurniture
{
    /// <summary>Goes to its place, at once and without losing anything of what it shows. Null for that of a narrow window.</summary>
    void TakePlace(DeskPlan? desk);
}

/// <summary>Places that do not ask what was set before: the same nodes go from one to the other and back.</summary>
internal static class Furniture
{
    /// <summary>Fills this box of the parent.</summary>
    public static T In<T>(this T node, SKRect box) where T : Node
    {
        node.AnchorMin = Vector2.Zero;
        node.AnchorMax = Vector2.One;
        (node.Left, node.Top, node.Right, node.Bottom) = (box.Left, box.Top, float.NaN, float.NaN);
        node.Size = new Vector2(box.Width, box.Height);
        return node;
    }

    /// <summary>Reaches across the parent, from one height to another, both counted from the parent's upper edge.</summary>
    public static T Across<T>(this T node, float top, float height, float margin = 0) where T : Node
    {
        node.AnchorMin = Vector2.Zero;
        node.AnchorMax = Vector2.One;
        (node.Left, node.Top, node.Right, node.Bottom) = (margin, top, margin, float.NaN);
        (node.Width, node.Height) = (float.NaN, height);
        return node;
    }
}

/// <summary>What stands beside the board: the whole page of a narrow window, in a wide one the column.</summary>
internal sealed class TableColumn : Node, IFurniture
{
    public void TakePlace(DeskPlan? desk)
    {
        if (desk != null)
            this.In(desk.Column);
        else
        {
            Size = new Vector2(float.NaN);
            Inset = 0;
        }
    }
}
