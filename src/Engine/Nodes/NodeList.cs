using System.Collections;

namespace Ruzizezare.Engine;

/// <summary>The children of a node, in the order in which they are drawn.</summary>
public sealed class NodeList(Node owner) : IReadOnlyList<Node>
{
    private readonly List<Node> nodes = [];

    public int Count => nodes.Count;
    public Node this[int index] => nodes[index];

    /// <summary>Adds a node as the last child, taking it from its parent if it has one.</summary>
    public void Add(Node node) => Insert(nodes.Count, node);

    public void Add(IEnumerable<Node> several)
    {
        foreach (var node in several.ToArray())
            Add(node);
    }

    public void Insert(int index, Node node)
    {
        if (node.Parent == owner)
        {
            Move(node, index);
            return;
        }
        node.Parent?.Children.Drop(node);
        nodes.Insert(Math.Min(index, nodes.Count), node);
        owner.InvalidateLayout();
        node.Adopted(owner);
        node.InvalidateView();
    }

    /// <summary>Takes a node out without destroying it; it can be added again elsewhere.</summary>
    public void Remove(Node node)
    {
        if (node.Parent != owner)
            return;
        Drop(node);
        node.Released();
    }

    public void Clear()
    {
        for (var i = nodes.Count - 1; i >= 0; i--)
            nodes[i].DestroyNow();
    }

    public int IndexOf(Node node) => nodes.IndexOf(node);

    public List<Node>.Enumerator GetEnumerator() => nodes.GetEnumerator();
    IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => nodes.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => nodes.GetEnumerator();

    internal void Move(Node node, int index)
    {
        var from = nodes.IndexOf(node);
        index = Math.Clamp(index, 0, nodes.Count - 1);
        if (from == index)
            return;
        nodes.RemoveAt(from);
        nodes.Insert(index, node);
        owner.InvalidateLayout();
        node.InvalidateView();
    }

    internal void Drop(Node node)
    {
        if (node.Parent == owner)
            node.InvalidateView();
        if (nodes.Remove(node))
            owner.InvalidateLayout();
    }
}
