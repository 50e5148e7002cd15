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
        stage.Backdrops.DrawAhead(DeskCloth.For(DeskPlan.Now));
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
        var chat = new ChatUI { Middle = Middle };
        var search = new MatchingScreen { Board = Board };
        Board.probabilityMeter.Active = false;
        var hud = new GameHud { Middle = Middle, Chance = Board.probabilityMeter, Counter = Board.markCounter };
        Board.StakeAbove = hud.Stake;
        Board.Prepared += hud.Initialize;
        // Whoever has played in a tournament may only look on at its next game.
        Board.Prepared += chat.ShowButtons;
        Front.Children.Add([hud, Board.probabilityMeter, chat]);
        // An open menu hides them.
        Table.Children.Insert(Table.Children.IndexOf(Front), new TableGifts(Board));
        Table.Children.Add([.. TableFeatures.MakeParts(Stage), new InGamePromptsHandler(), new GuideHandler(), new WinLossIndicator().At(520, .5f)]);
        Children.Add(new KindScreens<IGameEndScreen>(new GameEndScreen(), static kind => kind.MakeEndScreen()));
        Children.Add(new GameBackHandler(hud, chat, search));
        Children.Add(new ClockInSight(Board));
        Children.Add(new KindScreens<IMatchingScreen>(search, kind => kind.MakeMatchingScreen(Board)));
    }
}
