using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>Where every real game is played, from the search for an opponent to the result.</summary>
public sealed class GameScene : TableScene
{
    private const float AfterOpening = 6;

    /// <summary>Has the large pictures of the table drawn while the player still chooses a game.</summary>
    public static void DrawAhead(Stage stage)
    {
        stage.Backdrops.DrawAhead(new TableCloth());
        BoardSkin.DrawAhead(stage, BoardSkin.Standard);
    }

    protected override void OnStart()
    {
        base.OnStart();
        After(AfterOpening, () => GameEndScreen.DrawAhead(Stage));
    }

    protected override void Build()
    {
        base.Build();
        var chat = new ChatUI();
        var search = new MatchingScreen { Board = Board };
        Board.probabilityMeter.Start = 84;
        Board.probabilityMeter.Active = false;
        Children.Add(new GameHud().At(14, .08f));
        Children.Add(Board.probabilityMeter.At(20, .08f));
        Children.Add(new TableGifts(Board));
        foreach (var part in TableFeatures.MakeParts(Stage))
            Children.Add(part);
        Children.Add(chat);
        Children.Add(new InGamePromptsHandler());
        Children.Add(new GuideHandler());
        Children.Add(new WinLossIndicator().At(520, .5f));
        Children.Add(new GameEndScreen());
        Children.Add(new GameBackHandler(chat, search));
        Children.Add(search);
        Curtains.HangOver(this, Board);
    }
}
