using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>What a pointer does to a node. Places are counted from the upper left corner of the view, downwards.</summary>
public sealed class PointerEvent
{
    public Vector2 Place { get; internal set; }
    public Vector2 PressPlace { get; internal set; }

    /// <summary>Since the last event, rightwards and downwards.</summary>
    public Vector2 Step { get; internal set; }
    public double PressTime { get; internal set; }

    /// <summary>What lies under the pointer, the dragged node left out.</summary>
    public Node? Under { get; internal set; }
    public Node? Dragged { get; internal set; }

    /// <summary>The hand has ended the drag, and not something that came between.</summary>
    public bool IsLetGo { get; internal set; }

    /// <summary>Wheel notches, upwards positive.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>The place in world terms: from the middle of the screen, upwards.</summary>
    public Vector2 World => Stage.Current is var stage ? new Vector2(Place.X - stage.Size.X / 2, stage.Size.Y / 2 - Place.Y) : default;
}

/// <summary>A press that was released over the same node, without a drag in between.</summary>
public interface IClickable
{
    void OnClick(PointerEvent pointer);

    /// <summary>Whether a click would do anything at the moment: the pointer shows it.</summary>
    bool InvitesClick => true;
}

public interface IPressable
{
    void OnPress(PointerEvent pointer);
    void OnRelease(PointerEvent pointer);
}

public interface IHoverable
{
    void OnHover(bool inside);
}

/// <summary>Gets the drags that begin on the node or on anything in it that does not drag itself.</summary>
public interface IDraggable
{
    void OnBeginDrag(PointerEvent pointer);
    void OnDrag(PointerEvent pointer);
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Something dragged was let go over the node. Runs before the dragged node's own end.</summary>
public interface IDropTarget
{
    void OnDrop(PointerEvent pointer);
}

public interface IWheelable
{
    void OnWheel(PointerEvent pointer);
}
