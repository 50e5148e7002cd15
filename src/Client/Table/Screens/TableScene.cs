using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>The table: the board, the players above and below it, and what can be done at the foot. The user always sits below.</summary>
public abstract class TableScene : Scene
{
    protected GameBoard Board { get; private set; } = null!;

    protected GameSceneAdjuster Table { get; } = new();

    protected override void Build()
    {
        base.Build();
        Surface = new TableCloth();
        var near = new PlayerHandler(isNear: true);
        var far = new PlayerHandler(isNear: false);
        var actions = new ActionBar();
        actions.AddRollButton(near.rollButton);
        actions.AddRollButton(far.rollButton);
        Board = new GameBoard { Left = 4, actions = actions, playerHandlers = { near, far } };
        near.Board = far.Board = Board;
        Table.Children.Add([far, near, actions.At(996, .74f), Board.At(196, .4f)]);
        Children.Add(Table);
    }
}
