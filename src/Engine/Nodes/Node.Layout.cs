using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>
/// Where a node lies. Positions count upwards, as the game's own figures do. A node keeps a size that was set and otherwise takes that of
/// its content; it is placed by distances from the edges of its parent, by an anchored position, or by a row, column or grid.
/// </summary>
public partial class Node
{
    private const float Unset = float.NaN;

    private float wantedWidth = Unset, wantedHeight = Unset;
    private float left = Unset, top = Unset, right = Unset, bottom = Unset;
    private bool mirrors;
    private Vector2 anchorMin = Vector2.Zero, anchorMax = Vector2.One, pivot = new(.5f), anchored;
    private bool layoutDirty = true;
    private float measuredFor = Unset;
    private Vector2 measured;
    private float x, y, width, height;

    /// <summary>The width as laid out. Setting it fixes it; <see cref="float.NaN"/> lets the content decide again.</summary>
    public float Width
    {
        get => LaidOut() ? width : Wanted().X;
        set => Set(ref wantedWidth, value);
    }

    public float Height
    {
        get => LaidOut() ? height : Wanted().Y;
        set => Set(ref wantedHeight, value);
    }

    public Vector2 Size
    {
        get => new(Width, Height);
        set
        {
            Width = value.X;
            Height = value.Y;
        }
    }

    public float MinWidth { get; set => Set(ref field, value); }
    public float MinHeight { get; set => Set(ref field, value); }
    public float MaxWidth { get; set => Set(ref field, value); } = float.PositiveInfinity;

    /// <summary>Distance from the parent's left edge. With <see cref="Right"/> set too, the node stretches between them.</summary>
    public float Left { get => left; set => Set(ref left, value); }
    public float Top { get => top; set => Set(ref top, value); }
    public float Right { get => right; set => Set(ref right, value); }
    public float Bottom { get => bottom; set => Set(ref bottom, value); }

    /// <summary>Distance from the edge where reading begins: the left one, or the right one in Arabic.</summary>
    public float Start { get => left; set => SetMirrored(ref left, value); }
    public float End { get => right; set => SetMirrored(ref right, value); }

    /// <summary>One distance from all four edges of the parent.</summary>
    public float Inset
    {
        set
        {
            Left = Right = value;
            Top = Bottom = value;
        }
    }

    /// <summary>The part of the parent that edges and positions refer to: shares of its size, counted from the lower left.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>Sets both anchors to one point.</summary>
    public Vector2 Anchor
    {
        set
        {
            AnchorMin = value;
            AnchorMax = value;
        }
    }

    /// <summary>The point of the node that is placed, and round which it turns and grows: shares of its size from the lower left.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>The pivot's distance from the anchor, rightwards and upwards.</summary>
    public Vector2 AnchoredPosition
    {
        get => LaidOut() ? PivotInParent() - AnchorPoint() : anchored;
        set
        {
            var step = value - AnchoredPosition;
            if (step == Vector2.Zero)
                return;
            InvalidateView();
            var forward = mirrors && Parent is { IsMirrored: true } ? -step.X : step.X;
            anchored += step with { X = forward };
            left += forward;
            right -= forward;
            top -= step.Y;
            bottom += step.Y;
            if (!LaidOut())
                return;
            // Moving changes no size, so no other node has to be laid out again.
            x += step.X;
            y -= step.Y;
            InvalidateView();
        }
    }

    /// <summary>Leaves the row, column or grid it stands in to itself: the node is placed by its own edges and position.</summary>
    public bool IgnoreLayout
    {
        get;
        set
        {
            field = value;
            Parent?.InvalidateLayout();
        }
    }

    /// <summary>Its share of the space that is left over in a row or column.</summary>
    public float Grow { get; set => Set(ref field, value); }

    /// <summary>Gets what the others in its row leave, and no more than it needs: a name gives way before the figures beside it do.</summary>
    public bool GivesWay
    {
        get;
        set
        {
            field = value;
            InvalidateLayout();
        }
    }

    /// <summary>Keeps this part of the screen unmirrored in languages that run from the right: boards, scenes, clocks.</summary>
    public bool KeepsDirection { get; set; }

    /// <summary>Reading runs from right to left here.</summary>
    protected bool IsMirrored { get; private set; }

    public void InvalidateLayout()
    {
        measuredFor = Unset;
        for (var node = this; node is { layoutDirty: false }; node = node.Parent)
        {
            node.layoutDirty = true;
            node.measuredFor = Unset;
        }
        // A parent that is dirty already may still hold a measure taken while this node was being built.
        for (var node = Parent; node != null && !float.IsNaN(node.measuredFor); node = node.Parent)
            node.measuredFor = Unset;
        stage?.LayoutChanged();
    }

    /// <summary>The size that the node wants when it may be this wide.</summary>
    public Vector2 Measure(float available)
    {
        if (measuredFor == available)
            return measured;
        var w = wantedWidth;
        var room = Math.Min(float.IsNaN(w) ? available : w, MaxWidth);
        var content = float.IsNaN(w) || float.IsNaN(wantedHeight) ? MeasureContent(room) : Vector2.Zero;
        measured = new Vector2(
            Math.Clamp(float.IsNaN(w) ? content.X : w, MinWidth, Math.Max(MinWidth, MaxWidth)),
            Math.Max(float.IsNaN(wantedHeight) ? content.Y : wantedHeight, MinHeight));
        measuredFor = available;
        return measured;
    }

    /// <summary>The size of what the node shows. A plain node encloses its children.</summary>
    protected virtual Vector2 MeasureContent(float available)
    {
        var size = Vector2.Zero;
        foreach (var child in Children)
        {
            if (!child.active)
                continue;
            var edges = new Vector2(Known(child.left) + Known(child.right), Known(child.top) + Known(child.bottom));
            size = Vector2.Max(size, child.Measure(available - edges.X) + edges);
        }
        return size;
    }

    /// <summary>Places the children inside the node's present size. Plain nodes let each child follow its own edges and position.</summary>
    protected virtual void ArrangeChildren()
    {
        // By number: what is measured may be the first to need a service, which joins the stage at that moment.
        for (var i = 0; i < Children.Count; i++)
            Children[i].PlaceByItself();
    }

    /// <summary>Gives a child its box, in units from this node's upper left corner.</summary>
    protected static void Place(Node child, float x, float y, float width, float height) => child.SetBox(x, y, width, height);

    internal void SetBox(float newX, float newY, float newWidth, float newHeight)
    {
        var sizeChanged = newWidth != width || newHeight != height;
        var moved = sizeChanged || newX != x || newY != y;
        if (moved)
            InvalidateView();
        x = newX;
        y = newY;
        width = newWidth;
        height = newHeight;
        if (moved)
            InvalidateView();
        var mirrored = !KeepsDirection && (Parent == null ? Stage.IsRightToLeft : Parent.IsMirrored);
        if (mirrored != IsMirrored)
        {
            IsMirrored = mirrored;
            layoutDirty = true;
            InvalidateDrawing();
        }
        if (sizeChanged)
            DropDrawing();
        if (!layoutDirty && !sizeChanged)
            return;
        layoutDirty = false;
        ArrangeChildren();
        if (sizeChanged)
            OnResize();
    }

    /// <summary>The node was given another size.</summary>
    protected virtual void OnResize()
    {
    }

    /// <summary>Lets a child follow its own edges and position.</summary>
    protected static void PlaceFree(Node child) => child.PlaceByItself();

    internal void PlaceByItself()
    {
        var parent = Parent!;
        var flip = mirrors && parent.IsMirrored;
        var l = flip ? right : left;
        var r = flip ? left : right;
        var anchorLeft = anchorMin.X * parent.width;
        var anchorRight = anchorMax.X * parent.width;
        var anchorTop = (1 - anchorMax.Y) * parent.height;
        var anchorBottom = (1 - anchorMin.Y) * parent.height;
        var stretchX = !float.IsNaN(l) && !float.IsNaN(r);
        var stretchY = !float.IsNaN(top) && !float.IsNaN(bottom);
        // A point has no width to fit into: what hangs on one may be as wide as the parent.
        var room = Math.Max(0, (anchorMin.X == anchorMax.X ? parent.width : anchorRight - anchorLeft) - Known(l) - Known(r));
        var size = stretchX ? new Vector2(room, stretchY || !float.IsNaN(wantedHeight) ? wantedHeight : MeasureContent(room).Y) : Measure(room);
        var w = size.X;
        var h = stretchY ? Math.Max(0, anchorBottom - anchorTop - top - bottom) : Math.Max(MinHeight, size.Y);
        var newX = !float.IsNaN(l) ? anchorLeft + l
            : !float.IsNaN(r) ? anchorRight - r - w
            : anchorLeft + (anchorRight - anchorLeft) * pivot.X + (flip ? -anchored.X : anchored.X) - pivot.X * w;
        var newY = !float.IsNaN(top) ? anchorTop + top
            : !float.IsNaN(bottom) ? anchorBottom - bottom - h
            : anchorBottom + (anchorTop - anchorBottom) * pivot.Y - anchored.Y - (1 - pivot.Y) * h;
        SetBox(newX, newY, w, h);
    }

    private static float Known(float edge) => float.IsNaN(edge) ? 0 : edge;

    private Vector2 Wanted() => Measure(float.IsNaN(wantedWidth) ? float.PositiveInfinity : wantedWidth);

    /// <summary>Makes sure of the present layout; false while the node is on no stage.</summary>
    private bool LaidOut()
    {
        if (stage == null)
            return false;
        stage.EnsureLayout();
        return true;
    }

    private Vector2 PivotInParent() => new(x + pivot.X * width, Parent!.height - (y + (1 - pivot.Y) * height));

    private Vector2 AnchorPoint() => (anchorMin + (anchorMax - anchorMin) * pivot) * new Vector2(Parent!.width, Parent.height);

    private void SetMirrored(ref float edge, float value)
    {
        mirrors = true;
        Set(ref edge, value);
    }

    private void Set(ref float field, float value)
    {
        if (field.Equals(value))
            return;
        field = value;
        InvalidateLayout();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        InvalidateLayout();
    }
}
