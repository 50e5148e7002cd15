using System.Numerics;

namespace Ruzizezare.Engine;

public sealed partial class Stage
{
    // Boxes that answer a new size with another change settle after a round or two; more is a quarrel that must not hang the frame.
    private const int MostLayoutRounds = 4;
    private const double RestAfterResizing = .15;
    private bool layoutChanged = true, layingOut;
    private double resizedAt = double.NegativeInfinity;

    /// <summary>The drawn view in units. The width is always the same, the height follows the window.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How much of the window is seen beside the view, on each side. Only what is behind a page reaches there.</summary>
    public float Side { get; private set; }

    /// <summary>Pixels per unit.</summary>
    public float PixelScale { get; private set; } = 1;

    /// <summary>The language runs from right to left, and so do screens, arrows and bars.</summary>
    public bool IsRightToLeft
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Root.InvalidateLayout();
        }
    }

    /// <summary>The user drags the window's edge: what takes long to draw waits until the edge is let go.</summary>
    public bool IsBeingResized => RealTime - resizedAt < RestAfterResizing;

    public event Action? Resized;

    public void Resize(float width, float height, float pixelScale, float side = 0)
    {
        if (Size == new Vector2(width, height) && PixelScale == pixelScale && Side == side)
            return;
        var scaled = PixelScale != pixelScale;
        Size = new Vector2(width, height);
        PixelScale = pixelScale;
        Side = side;
        if (DrawnFrames > 0)
            resizedAt = RealTime;
        if (scaled)
            Root.DropAllDrawings();
        Root.InvalidateLayout();
        ViewChanged();
        Resized?.Invoke();
    }

    internal void LayoutChanged() => layoutChanged = true;

    internal void EnsureLayout()
    {
        if (!layoutChanged || layingOut || IsQuitting)
            return;
        layingOut = true;
        try
        {
            for (var round = 0; layoutChanged && round < MostLayoutRounds; round++)
            {
                layoutChanged = false;
                Root.SetBox(0, 0, Size.X, Size.Y);
            }
        }
        finally
        {
            layingOut = false;
        }
    }
}
