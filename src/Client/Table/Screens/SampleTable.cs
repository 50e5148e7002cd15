using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>The whole table in the middle of a game on a server, to look at what happens there.</summary>
internal sealed class SampleTable(Action<GameData, GameBoard> show) : Node
{
    private readonly GameScene scene = new() { Inset = 0 };

    protected override void Build()
    {
        Inset = 0;
        Children.Add(scene);
    }

    protected override void OnStart()
    {
        base.OnStart();
        var board = scene.Find<GameBoard>()!;
        SampleBoard.Make([24, 24, 13, 13, 13, 8, 8, 6, 6, 6], [13, 13, 13, 8, 8, 6, 6, 6], [5, 3], seat: 1, board);
        show(Game.GameManager.I.gameData!, board);
    }
}
