namespace Ruzizezare.Engine;

public partial class Node
{
    /// <summary>Orders what has layers of its own: first by the outermost one that each stands in, then by those within.</summary>
    internal static int CompareLayers(Node a, Node b)
    {
        var (its, others) = (a.FindLayers(), b.FindLayers());
        for (var i = 0; i < Math.Max(its.Length, others.Length); i++)
            if (its.ElementAtOrDefault(i).CompareTo(others.ElementAtOrDefault(i)) is not 0 and var order)
                return order;
        return 0;
    }

    /// <summary>The nearest node that is drawn outside the tree's order, or the tree's own root.</summary>
    private Node LayerRoot
    {
        get
        {
            var node = this;
            while (node.layer == null && node.Parent != null)
                node = node.Parent;
            return node;
        }
    }

    /// <summary>The numbers of the layers that the node stands in, from the outermost one.</summary>
    private int[] FindLayers()
    {
        var found = new Stack<int>();
        for (var node = this; node != null; node = node.Parent)
            if (node.layer is { } number)
                found.Push(number);
        return [.. found];
    }
}
