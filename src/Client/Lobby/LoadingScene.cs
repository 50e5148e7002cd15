/*
 * Shows the first screen and leads from it to an offline game or the rules. Build creates the
 * nodes, and OnStart then animates them, so the three node fields are null until Build has run.
 * The buttons open modals over this scene, and LoginBackHandler, added as a child, turns the back
 * action into the question about quitting.
 */
using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

/// <summary>The first thing that a player sees: a lamplit table, the game's name, and the way to a game.</summary>
public sealed class LoadingScene : Scene
{
    /// <summary>
    /// Serves both as the length of the entry tweens and as the delay before GameScene.DrawAhead,
    /// so a change moves both.
    /// </summary>
    private const float EntrySeconds = .6f;

    private static readonly TextStyle wordmark = Styles.Display with { Size = 74, LineHeight = 84, Cut = FontCut.Condensed, Spacing = 5 };

    private Sprite mark = null!;
    private Label name = null!;
    private Column offlineNode = null!;

    protected override void Build()
    {
        base.Build();
        Surface = new HarbourTable();
        Children.Add((mark = new Sprite("mark") { Size = new Vector2(236) }).At(56, .25f));
        Children.Add((name = new Label("RUZIZEZARE") { Style = wordmark }).At(308, .3f));
        Children.Add((offlineNode = new Column
        {
            Left = 72,
            Right = 72,
            Gap = 14,
            Align = Align.Stretch,
            Children =
            {
                new Button("PLAY_OFFLINE", PlayOffline) { Name = "PlayOffline", Format = ButtonSize.Large, Icon = Icons.DiceMultiple, Glows = true },
                new Button("GAME_RULES", ModalManager.I.OpenRulesModal) { Name = "Rules", Kind = ButtonKind.Second, Height = 64, Icon = Icons.BookOpenVariant },
            },
        }).At(868, .85f));
        Children.Add(new LoginBackHandler());
    }

    protected override void OnStart()
    {
        base.OnStart();
        // The time scale belongs to the stage and not to this scene, so a value set elsewhere
        // would otherwise carry over.
        Stage.TimeScale = 1;
        AudioManager.I.PlayLobbyBGM();
        mark.Scale = new Vector2(.9f);
        mark.ScaleTo(1, EntrySeconds).With(Eases.Spring);
        // Waits until the entry has run its length, so that this work does not fall into the
        // animation.
        After(EntrySeconds, () => GameScene.DrawAhead(Stage));
        foreach (var thing in new Node[] { name, offlineNode })
        {
            thing.Alpha = 0;
            thing.FadeTo(1, EntrySeconds);
        }
    }

    /// <summary>
    /// Passes isLogin as true, whereas the lobby's own offline tile opens the same dialog with
    /// false.
    /// </summary>
    private static void PlayOffline() => ModalManager.I.OpenBetScreenOfflineModal(GameMode.Public, isLogin: true);
}

/// <summary>Escape on the first screen asks whether to end the program.</summary>
public sealed class LoginBackHandler : BackHandler
{
    protected override void GoBack() => ModalManager.I.OpenGameQuit();
}
