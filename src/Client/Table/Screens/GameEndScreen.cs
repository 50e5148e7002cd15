/*
 * Runs the result screen from the end of a game to the next step. Initialize fills it through
 * ShowResult and schedules Appear, which fades it in, and the buttons after that. Hide undoes both
 * the schedule and the fade, and lets a new result in. From there the user goes to the lobby or a
 * rematch, or the bracket follows by itself.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>Lies over the table when a game has ended: who has won, and how, and what next.</summary>
public sealed partial class GameEndScreen : BaseComponent, IGameEndScreen
{
    /// <summary>The last checker should be seen to arrive.</summary>
    private const float AppearsAfter = .4f;
    /// <summary>
    /// Seconds. The first counts from Initialize, not from Appear, so the result is up for about
    /// 6.6 of the 7; the second is handed to showBracket.
    /// </summary>
    private const float BracketAfter = 7, FinalAfter = 3;
    private const float HideSeconds = .5f, ButtonsAfter = 1, ButtonSeconds = .5f;

    private Sequence? animSequence;
    private bool initialized;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.BackBtnOnGameEnd] = _ => OnClickClose();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        animSequence?.Kill();
    }

    public void Initialize(GameEnd result, Action<float>? showBracket)
    {
        if (initialized || GameManager.I is not { gameData: { } game, gameConfiguration: { } config })
            return;
        if (game.GetSelfPlayer() is not { } self || game.GetOpponentPlayer() is not { } opponent)
            return;
        // Set only once game and players are found, so a call that came too early can be repeated.
        // Later calls are ignored until Hide clears it.
        initialized = true;
        ModalManager.I.CloseAllModals(excludeStubborn: true);
        // Two people at one machine have no loser before the screen.
        var shared = !config.isRemoteGame && !config.againstAI;
        var hasWon = shared || self.rank == 1;
        ShowResult(result, game, self, opponent, hasWon, shared);
        After(AppearsAfter, () => Appear(hasWon), nameof(Appear));
        if (showBracket != null)
            After(BracketAfter, () =>
            {
                Hide();
                showBracket(FinalAfter);
            }, nameof(Appear));
    }

    /// <summary>The next game is about to begin.</summary>
    public void Hide()
    {
        initialized = false;
        // The call for the bracket bears the same name, so this drops it together with a pending
        // Appear.
        CancelCalls(nameof(Appear));
        animSequence?.Kill();
        if (!Active)
            return;
        TakesInput = false;
        // Stays active until the fade is over, but takes no more input meanwhile.
        animSequence = new Sequence().Append(this.FadeTo(0, HideSeconds)).Call(() => Active = false);
        animSequence.For(this);
    }

    private void Appear(bool hasWon)
    {
        // Hide has turned input off, so a screen shown again needs it back.
        Active = TakesInput = true;
        Alpha = 0;
        AudioManager.I.PlayEffect(hasWon ? "game_won" : "game_lost");
        title.Scale = new(.6f);
        buttons.Alpha = 0;
        animSequence = new Sequence()
            .Append(this.FadeTo(1, .24f))
            .Join(title.ScaleTo(1, .6f).With(Eases.OutBack))
            .Wait(ButtonsAfter)
            .Append(buttons.FadeTo(1, ButtonSeconds));
        animSequence.For(this);
    }

    /// <summary>The same game once more, on the same table.</summary>
    private void OnClickRematch()
    {
        if (GameManager.I.gameConfiguration is not { } config)
            return;
        // Changes the running game's own configuration, which Init then gets.
        config.matchType = MatchType.Rematch;
        Hide();
        GameManager.I.Init(config);
    }

    private void OnClickClose() => GameManager.I.MoveToLobby();
}
