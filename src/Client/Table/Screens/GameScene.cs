using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The table of every game: the board, the players above and below it, and what can be done at the foot. The user always sits below.
/// </summary>
public sealed class GameScene : Scene
{
    private const float AfterOpening = 6;

    /// <summary>Has the large pictures of the table drawn while the player still chooses a game.</summary>
    public static void DrawAhead(Stage stage)
    {
        stage.Images.DrawAhead(stage.Images.Get(new TableCloth(), stage.Size));
        BoardSkin.DrawAhead(stage);
    }

    protected override void OnStart()
    {
        base.OnStart();
        After(AfterOpening, () => GameEndScreen.DrawAhead(Stage));
    }

    protected override void Build()
    {
        base.Build();
        Surface = new TableCloth();
        var near = new PlayerHandler(isNear: true);
        var far = new PlayerHandler(isNear: false);
        var actions = new ActionBar();
        actions.AddRollButton(near.rollButton);
        actions.AddRollButton(far.rollButton);
        var chat = new ChatUI();
        var chance = new ProbabilityMeter { Start = 84, Active = false };
        var board = new GameBoard { Left = 4, actions = actions, probabilityMeter = chance, playerHandlers = { near, far } };
        near.Board = far.Board = board;
        Children.Add(far);
        Children.Add(near);
        Children.Add(actions.At(996, .74f));
        Children.Add(board.At(196, .4f));
        Children.Add(new GameHud().At(14, .08f));
        Children.Add(chance.At(20, .08f));
        Children.Add(new TableGifts(board));
        Children.Add(chat);
        Children.Add(new InGamePromptsHandler());
        Children.Add(new WinLossIndicator().At(520, .5f));
        Children.Add(new GameEndScreen());
        Children.Add(new GameBackHandler(chat));
        Children.Add(new MatchingScreen { Board = board });
    }
}
