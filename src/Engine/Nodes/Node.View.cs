using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>How a node is shown where the layout put it: moved, turned, grown, faded, clipped, in front or behind. None of it disturbs the layout.</summary>
public partial class Node
{
    private float alpha = 1, rotation;
    private Vector2 scale = Vector2.One, shift;
    private int? layer;

    /// <summary>Fades the node with all that is in it, as one picture.</summary>
    public float Alpha { get => alpha; set => Show(ref alpha, value); }
    public Vector2 Scale { get => scale; set => Show(ref scale, value); }

    /// <summary>The scale is there to stay: pictures in the node are drawn as large as they show, and not enlarged.</summary>
    public bool IsMagnified { get; set => Show(ref field, value); }

    /// <summary>Degrees, counterclockwise, round the pivot.</summary>
    public float Rotation { get => rotation; set => Show(ref rotation, value); }

    /// <summary>Moves the picture away from the place that the layout gives it, rightwards and upwards.</summary>
    public Vector2 Shift { get => shift; set => Show(ref shift, value); }

    /// <summary>Cuts off what lies outside the node's box.</summary>
    public bool Clips { get; set => Show(ref field, value); }

    /// <summary>Corner radius of the cut.</summary>
    public float ClipRadius { get; set => Show(ref field, value); }

    /// <summary>
    /// Takes the node out of the tree's own order of drawing: layers are drawn by their number, the rest of the tree as number 0. Layers
    /// within another one stay together. Taps follow the same order.
    /// </summary>
    public int? Layer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            layer = value;
            stage?.LayersChanged();
            stage?.ViewChanged();
        }
    }

    /// <summary>The pivot's place on the screen: units from its middle, upwards.</summary>
    public Vector2 WorldPosition
    {
        get => ToWorld(new Vector2(pivot.X * Width, (1 - pivot.Y) * height));
        set
        {
            if (Parent == null)
                return;
            LaidOut();
            var place = Parent.FromStage(new Vector2(value.X + Stage.Size.X / 2, Stage.Size.Y / 2 - value.Y));
            var now = new Vector2(x + pivot.X * width, y + (1 - pivot.Y) * height) + new Vector2(shift.X, -shift.Y);
            AnchoredPosition += new Vector2(place.X - now.X, now.Y - place.Y);
        }
    }

    /// <summary>The pivot's place relative to the parent's pivot, upwards.</summary>
    public Vector2 LocalPosition
    {
        get => LaidOut() ? PivotInParent() - Parent!.pivot * new Vector2(Parent.width, Parent.height) : anchored;
        set => AnchoredPosition += value - LocalPosition;
    }

    public Vector2 WorldScale => Parent == null ? scale : scale * Parent.WorldScale;

    /// <summary>From a point in the node (from its upper left corner, downwards) to the world.</summary>
    public Vector2 ToWorld(Vector2 local)
    {
        var place = ToStage(local);
        return new Vector2(place.X - Stage.Size.X / 2, Stage.Size.Y / 2 - place.Y);
    }

    /// <summary>From a point in the node to the view, both counted from the upper left corner downwards.</summary>
    public Vector2 ToStage(Vector2 local)
    {
        LaidOut();
        for (var node = this; node != null; node = node.Parent)
            local = Vector2.Transform(local, node.ToParent());
        return local;
    }

    /// <summary>From a point of the view to the node, both counted from the upper left corner downwards.</summary>
    public Vector2 FromStage(Vector2 place)
    {
        LaidOut();
        return Matrix3x2.Invert(StageMatrix(), out var inverse) ? Vector2.Transform(place, inverse) : new Vector2(Unset);
    }

    /// <summary>Whether a point of the node, from its upper left corner, takes part in taps. Shapes that are not boxes say so here.</summary>
    protected internal virtual bool Contains(Vector2 local)
    {
        var side = SpansWindow ? Stage.Side : 0;
        return local.X >= -side && local.Y >= 0 && local.X <= width + side && local.Y <= height;
    }

    internal Matrix3x2 StageMatrix()
    {
        var matrix = ToParent();
        for (var node = Parent; node != null; node = node.Parent)
            matrix *= node.ToParent();
        return matrix;
    }

    internal Matrix3x2 ToParent()
    {
        var place = new Vector2(x + shift.X, y - shift.Y);
        if (scale == Vector2.One && rotation == 0)
            return Matrix3x2.CreateTranslation(place);
        var middle = new Vector2(pivot.X * width, (1 - pivot.Y) * height);
        return Matrix3x2.CreateTranslation(-middle)
            * Matrix3x2.CreateScale(scale)
            * Matrix3x2.CreateRotation(-rotation * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(place + middle);
    }

    private void Show<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        InvalidateView();
        field = value;
        InvalidateView();
    }

    /// <summary>A node that moves calls it before and after, for both places look different.</summary>
    internal void InvalidateView() => stage?.ViewChanged(this);
}
