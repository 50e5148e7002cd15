using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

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
        Table.Children.Add([new GameHud().At(14, .08f), Board.probabilityMeter.At(20, .08f), new TableGifts(Board), .. TableFeatures.MakeParts(Stage)]);
        Table.Children.Add([chat, new InGamePromptsHandler(), new GuideHandler(), new WinLossIndicator().At(520, .5f)]);
        Children.Add(new KindScreens<IGameEndScreen>(new GameEndScreen(), static kind => kind.MakeEndScreen()));
        Children.Add(new GameBackHandler(chat, search));
        Children.Add(new KindScreens<IMatchingScreen>(search, kind => kind.MakeMatchingScreen(Board)));
    }
}
