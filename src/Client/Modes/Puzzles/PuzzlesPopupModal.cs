/*
 * Shows one dialog in two forms: an announcement while there are still pictures to free, and a
 * farewell once the event is complete. Build lays out the nodes for both, and Initialize picks the
 * form by asking PuzzlesManager. The announcement either plays a timed intro, which starts the
 * music at its end, or shows the pieces together with music at once. The button closes the dialog
 * and, unless the event is complete, goes on to the events modal.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>Announces the event, the first time with pieces that come together over a picture; and says good-bye when all pictures are free.</summary>
public sealed class PuzzlesPopupModal : BaseModal
{
    /// <summary>
    /// The button waits 1.8 s and grows for .7 s, so it has its full size at 2.5 s, which is
    /// IntroSeconds. Keep that sum when changing one of them, or the dialog stops being stubborn
    /// before or after the button is ready.
    /// </summary>
    private const float ButtonsAfter = 1.8f, IntroSeconds = 2.5f, PopSeconds = .7f;

    private readonly JigsawIntro picture = new();
    private readonly Locale title = new() { Style = Styles.Title, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Locale text = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly Locale comfort = new("PQ_EVENT_COMPLETE_2") { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly TimeChip time = new();
    private readonly Button startButton = new() { Name = "Start", Height = 68, MinWidth = 280, Glows = true };
    private readonly IconButton infoButton = new(Icons.InformationVariant, PuzzlesInfo.Open) { Name = "Info", Start = 14, Top = 14, IgnoreLayout = true };

    private static PuzzlesManager Puzzles => PuzzlesManager.Own!;

    protected override void Build()
    {
        startButton.Clicked += OnClickStart;
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children = { picture, title, text, comfort, new Row { Justify = Align.Center, Children = { time } }, new DialogButtons { Children = { startButton } }, infoButton },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnPuzzlesEventOver] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var isComplete = Puzzles.IsEventComplete();
        title.SetLocaleText(isComplete ? "PQ_AMAZING" : "PUZZLES");
        text.SetLocaleText(isComplete ? "PQ_EVENT_COMPLETE_1" : "PQ_INTRO_TEXT", ("NMBR", PuzzlesManager.Table.StageCount));
        startButton.Text = isComplete ? "CONTINUE" : "PLAY";
        (comfort.Active, infoButton.Active) = (isComplete, !isComplete);
        time.ShowTime(isComplete ? 0 : Puzzles.GetPuzzleEventEndsInForTimer());
        // PlayIntro shrinks the button to nothing and makes the dialog stubborn. Both are reset
        // here before the branches, so an intro that was cut short leaves no trace in the next
        // opening.
        startButton.Scale = Vector2.One;
        stubborn = false;
        // Stages count from 0, so StageCount - 1 is the last picture. This form starts no music.
        if (isComplete)
            picture.ShowFree(PuzzlesManager.Table.StageCount - 1);
        else if (Puzzles.CanShowPuzzlesPopupEntryAnim)
            PlayIntro();
        else
        {
            picture.ShowTogether();
            PlayMusic();
        }
    }

    /// <summary>
    /// Brings the lobby music back only on the home scene, with no game configured and PuzzlesModal
    /// not open. Without a ModalManager the comparison is null == false, which does not hold, so
    /// nothing is played.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        // The map has the same music, and a game its own.
        if (GameHelper.IsActiveScene(SceneNames.Home) && GameManager.I.gameConfiguration == null && ModalManager.Instance?.IsModalOpenByName(ModalNames.PuzzlesModal) == false)
            AudioManager.Instance?.PlayLobbyBGM();
    }

    private static void PlayMusic() => AudioManager.I.PlayMusic(AudioClipNames.puzzlesBgm, fadeIn: true);

    /// <summary>The player watches until there is something to press.</summary>
    private void PlayIntro()
    {
        Puzzles.SetShowPuzzlesPopupEntryAnimInPrefs();
        stubborn = true;
        AudioManager.I.PlayEffect(AudioClipNames.puzzlesPopupEntrySfx);
        picture.ComeTogether();
        startButton.Scale = Vector2.Zero;
        // The dialog may be gone when the callback runs, so it checks that it is still open before
        // it changes the music.
        new Sequence().Wait(ButtonsAfter).Append(startButton.ScaleTo(1, PopSeconds).With(Eases.OutBack)).CallAt(IntroSeconds, () =>
        {
            stubborn = false;
            if (ModalManager.I.IsModalOpen(this))
                PlayMusic();
        }).For(this);
    }

    private void OnClickStart()
    {
        CloseModal();
        // Asked again at the click, not remembered from Initialize. In the farewell form closing
        // is all the button does.
        if (Puzzles.IsEventComplete())
            return;
        PuzzlesLog.PopUpLaunch(byUser: true, "popUp");
        FirebaseManager.LogEvent("events_puzzle_click");
        FeatureManager.I.OpenEventsModal(FeatureEventType.Puzzles);
    }
}
