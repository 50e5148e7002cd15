using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What the player can do now, always in the same place: roll, or else Redo and Done. Buttons that make no sense at the moment stay where they
/// are and go dim, so nothing jumps under the finger. Below the board it is one row, in the column beside it two.
/// </summary>
public sealed class ActionBar : Node, IFurniture
{
    public const float BarHeight = 92, RestingAlpha = .4f;

    private const float ToolWidth = 100, DeskToolHeight = 96, DeskMainHeight = 100, DeskMainTop = 108, Gap = 12;

    public readonly Button redoButton = new("REDO") { Kind = ButtonKind.Second, Format = ButtonSize.Large, Icon = Icons.UndoVariant, Grow = 1, Interactable = false };
    public readonly Button doneButton = new("DONE") { Format = ButtonSize.Large, Icon = Icons.CheckBold, Grow = 1.25f, Glows = true, Interactable = false };

    /// <summary>Offers to double the stake. Its cube shows what it would stand at.</summary>
    public readonly ToolButton doublingButton;
    public readonly DoublingCube doublingCube = new() { Size = new Vector2(42) };

    /// <summary>Sells another roll.</summary>
    public readonly UndoHandler undoHandler = new() { Active = false };

    private readonly HotKey nextStep = new(Key.Enter, Key.Space);
    private readonly Tools tools;
    private readonly Row moves;
    private readonly Stack steps;

    public ActionBar()
    {
        moves = new Row { Inset = 0, Gap = Gap };
        steps = new Stack(moves) { Children = { moves } };
        doublingButton = new ToolButton("DOUBLE", doublingCube) { Active = false };
        tools = new Tools(this) { Gap = Gap, Children = { doublingButton, undoHandler } };
        nextStep.Buttons.Add(doneButton);
        Children.Add([tools, undoHandler.tooltip, nextStep, new HotKey(Key.Z) { With = KeyModifiers.Control, Buttons = { redoButton } }]);
        KeyTip.AddTo(doneButton, "KEY_NEXT");
        KeyTip.AddTo(redoButton, "KEY_UNDO");
        TakePlace(null);
    }

    /// <summary>People play fast, and on purpose.</summary>
    public override double? TimeToNotice => 0;

    /// <summary>Takes the place of Redo and Done while it shows.</summary>
    public void AddRollButton(Button rollButton)
    {
        rollButton.Inset = 0;
        steps.Children.Add(rollButton);
        nextStep.Buttons.Add(rollButton);
        KeyTip.AddTo(rollButton, "KEY_NEXT");
    }

    /// <summary>Does what Enter does at the table: rolls, or ends the turn.</summary>
    public void GoOn() => nextStep.Press();

    /// <summary>Something else has to be decided first, and no button here does anything meanwhile.</summary>
    public bool Rests { set => tools.Alpha = steps.Alpha = value ? RestingAlpha : 1; }

    void IFurniture.TakePlace(DeskPlan? desk) => TakePlace(desk);

    private void TakePlace(DeskPlan? desk)
    {
        var isDesk = desk != null;
        (doublingButton.IsLarge, undoHandler.IsLarge) = (isDesk, isDesk);
        (doublingButton.Grow, undoHandler.Grow) = isDesk ? (1, 1) : (0, 0);
        var toolHeight = isDesk ? DeskToolHeight : BarHeight;
        doublingButton.Size = undoHandler.Size = new Vector2(ToolWidth, toolHeight);
        redoButton.Height = toolHeight;
        doneButton.Height = isDesk ? DeskMainHeight : BarHeight;
        doneButton.LetterSize = isDesk ? 34 : null;
        foreach (var roll in steps.Children.OfType<Button>())
            roll.LetterSize = doneButton.LetterSize;
        if (desk == null)
        {
            this.Across(0, BarHeight, margin: 16).At(996, .74f);
            tools.Across(0, BarHeight);
            (steps.Grow, steps.Height) = (1, BarHeight);
            tools.Children.Add(steps);
            moves.Children.Add([redoButton, doneButton]);
        }
        else
        {
            this.Across(desk.Column.Height - DeskMainTop - DeskMainHeight, DeskMainTop + DeskMainHeight);
            tools.Across(0, DeskToolHeight);
            Children.Insert(1, steps);
            steps.Across(DeskMainTop, DeskMainHeight);
            tools.Children.Add(redoButton);
        }
        tools.FitRedo();
    }

    /// <summary>Redo stands upright as long as there are other tools beside it.</summary>
    private sealed class Tools(ActionBar bar) : Row
    {
        public void FitRedo()
        {
            var isUpright = bar.redoButton.Parent == this && Children.Count(static child => child.Active) > 1;
            if (bar.redoButton.IsUpright == isUpright && bar.redoButton.LetterSize != null)
                return;
            bar.redoButton.IsUpright = isUpright;
            bar.redoButton.LetterSize = isUpright ? 20 : 23;
        }

        protected override void ArrangeChildren()
        {
            FitRedo();
            base.ArrangeChildren();
        }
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
