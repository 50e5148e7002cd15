using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

/// <summary>The table: the board, the players above and below it, and what can be done at the foot. The user always sits below.</summary>
public abstract class TableScene : Scene
{
    private DeskPlan? desk;

    protected GameBoard Board { get; private set; } = null!;

    protected GameSceneAdjuster Table { get; } = new();

    /// <summary>Lies over the board and all that stands beside it.</summary>
    private protected TableColumn Front { get; } = new();

    private protected DeskMiddle Middle { get; private set; } = null!;

    /// <summary>Where features count during the game.</summary>
    protected MeterRow Meters { get; private set; } = null!;

    protected override void Build()
    {
        base.Build();
        var near = new PlayerHandler(isNear: true);
        var far = new PlayerHandler(isNear: false);
        near.Opponent = far;
        var actions = new ActionBar();
        actions.AddRollButton(near.rollButton);
        actions.AddRollButton(far.rollButton);
        Meters = new MeterRow(near);
        Middle = new DeskMiddle(far, near, Meters);
        Board = new GameBoard { actions = actions, playerHandlers = { near, far }, StakeAtDesk = Middle.Pot, meters = Meters };
        near.Board = far.Board = Board;
        Table.Children.Add([new TableColumn { Children = { Middle.PotPlace, Meters, far, near, actions } }, Board, Front]);
        Front.Children.Add(Middle);
        Table.Adjusted += now =>
        {
            desk = now;
            LayCloth();
        };
        Board.Prepared += LayCloth;
        Children.Add(Table);
    }

    /// <summary>Whoever is led back to a VIP table learns only there that it is one.</summary>
    private void LayCloth() => Surface = DeskCloth.For(desk, isVip: GameManager.I.gameConfiguration is { suiteType: SuiteType.Vip });
}
