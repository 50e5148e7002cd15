/*
 * Builds on the ordinary table, adding a guide, explanations and ways out, then hands board and
 * explanations to the tutorial manager at start.
 */
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>The table at which a new player plays his first, scripted game.</summary>
public sealed class FtueScene : TableScene
{
    private readonly FtueScreen screen = new();

    protected override void Build()
    {
        base.Build();
        // The prompts move with the board; a null plan gives them their fixed places.
        Table.Adjusted += screen.TakePlace;
        Table.Children.Add(new GuideHandler());
        Children.Add(screen);
        Children.Add(new LoginBackHandler());
        Children.Add(new MatchingScreen { Board = Board });
    }

    protected override void OnStart()
    {
        base.OnStart();
        WaitlistManager.I.Resume();
        TutorialManager.I.Init(Board, screen);
    }
}
