using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What the player can do now, always in the same place below the board: roll, or else Redo and Done. Buttons that make no sense at the
/// moment stay where they are and go dim, so nothing jumps under the finger.
/// </summary>
public sealed class ActionBar : Row
{
    public const float BarHeight = 92;

    public readonly Button redoButton = new("REDO") { Kind = ButtonKind.Second, Format = ButtonSize.Large, LetterSize = 23, Icon = Icons.UndoVariant, Height = BarHeight, Grow = 1, Interactable = false };
    public readonly Button doneButton = new("DONE") { Format = ButtonSize.Large, Icon = Icons.CheckBold, Height = BarHeight, Grow = 1.25f, Glows = true, Interactable = false };

    /// <summary>Offers to double the stake. Its cube shows what it would stand at.</summary>
    public readonly ToolButton doublingButton;
    public readonly DoublingCube doublingCube = new() { Size = new Vector2(42) };

    /// <summary>Sells another roll.</summary>
    public readonly UndoHandler undoHandler = new() { Active = false };

    private readonly Row moves;
    private readonly Stack steps;

    public ActionBar()
    {
        Left = 16;
        Right = 16;
        Height = BarHeight;
        Gap = 12;
        moves = new Row { Inset = 0, Gap = 12, Children = { redoButton, doneButton } };
        steps = new Stack(moves) { Grow = 1, Height = BarHeight, Children = { moves } };
        Children.Add(doublingButton = new ToolButton("DOUBLE", doublingCube) { Active = false });
        Children.Add(undoHandler);
        Children.Add(steps);
        Children.Add(undoHandler.tooltip);
    }

    /// <summary>Takes the place of Redo and Done while it shows.</summary>
    public void AddRollButton(Button rollButton)
    {
        rollButton.Inset = 0;
        steps.Children.Add(rollButton);
    }

    /// <summary>Shows the moves' buttons only while no other child is there.</summary>
    private sealed class Stack(Row moves) : Node
    {
        protected override void ArrangeChildren()
        {
            base.ArrangeChildren();
            var covered = Children.Any(child => child != moves && child.Active);
            moves.Alpha = covered ? 0 : 1;
            moves.TakesInput = !covered;
        }
    }
}
