using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>Tells how many checkers lie on a point as soon as they cover each other: then they are hard to count.</summary>
internal sealed class StackCount : Row
{
    private const float FromMiddle = 13;

    private static readonly TextStyle style = new() { Size = 15, LineHeight = 18, Weight = 800, Color = Palette.Ivory100 };

    private readonly Label number = new() { Style = style };

    public StackCount()
    {
        Height = 20;
        Padding = (7, 0);
        Surface = new ChipSurface();
        Anchor = new Vector2(0, 1);
        Active = false;
        Children.Add(number);
    }

    /// <param name="lowest">The middle of the checker at the board's edge.</param>
    /// <param name="outwards">The free side of the stack: -1 above it, 1 below.</param>
    public void Show(int count, Vector2 lowest, float outwards)
    {
        Active = count > BoardPlan.CheckersOfPoint;
        number.Text = $"{count}";
        AnchoredPosition = new Vector2(lowest.X, outwards * FromMiddle - lowest.Y);
    }
}
