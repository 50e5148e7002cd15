using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Lies over the table when a game has ended, on the device or on a server: who has won, and how, what it has changed, and what next. It tells
/// this one after the other; a tap shows the rest at once.
/// </summary>
public sealed partial class GameEndScreen : BaseComponent, IGameEndScreen, IClickable
{
    /// <summary>The last checker should be seen to arrive.</summary>
    private const float AppearsAfter = .4f;
    private const float HideSeconds = .5f, HeaderSeconds = .8f, ButtonsAfter = .6f, ButtonSeconds = .4f;

    /// <summary>Between the two rounds of a tournament nobody has to press anything.</summary>
    private const float BracketAfter = 4, FinalAfter = 3;

    private GameConfiguration gameConfiguration = null!;
    private GameData gameData = null!;
    private GameEnd gameEnd = null!;
    private PlayerData selfPlayer = null!, opponentPlayer = null!;
    private bool selfWon;

    private Sequence? animSequence;
    private bool initialized, skipWholeAnimation;

    private static GameManager Manager => GameManager.I;
    private static UserData? User => UserManager.I.userData;

    /// <summary>Two people at one machine have no loser before the screen.</summary>
    private bool IsShared => gameConfiguration is { isRemoteGame: false, againstAI: false };

    private bool IsWatched => gameConfiguration is { isSpectator: true };

    /// <summary>Whoever sits before the screen has won, or has seen somebody win.</summary>
    private bool IsFestive => selfWon || IsShared || IsWatched;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.BackBtnOnGameEnd] = _ => OnClickClose();
        eventsToListen[EventType.OnChallengeFriend] = _ => SendRematchMessage(false);
        eventsToListen[EventType.PrivateChallengeAccepted] = _ => buttons.TakesInput = false;
    }

    public void Initialize(GameEnd result, Action<float>? showBracket = null)
    {
        if (initialized || Manager is not { gameData: { } game, gameConfiguration: { } config })
            return;
        if (game.GetSelfPlayer() is not { } self || game.GetOpponentPlayer() is not { } opponent)
            return;
        initialized = true;
        // It may still be on its way out, when the server tells of the same end again.
        animSequence?.Kill();
        (gameConfiguration, gameData, gameEnd, selfPlayer, opponentPlayer) = (config, game, result, self, opponent);
        selfWon = self.rank == 1;
        skipWholeAnimation = rematchRequestReceived = false;
        ModalManager.I.CloseAllModals(excludeStubborn: true);
        // What else there is to celebrate comes after the result.
        WaitlistManager.I.tempPause = true;
        ShowHeader();
        PrepareCards();
        ShowSummary();
        UpdateButtons();
        After(AppearsAfter, () => Present(showBracket), nameof(Present));
    }

    /// <summary>The next game is about to begin.</summary>
    public void Hide()
    {
        initialized = false;
        CancelCalls(nameof(Present));
        CancelAutoNextMatch();
        animSequence?.Kill();
        if (!Active)
            return;
        TakesInput = false;
        Manager.gameBoard?.ShowPlayerHandlers(true);
        animSequence = new Sequence().Append(this.FadeTo(0, HideSeconds)).Call(() => Active = false);
        animSequence.For(this);
    }

    /// <summary>A tap beside the buttons: the player has seen enough, or wants to look longer.</summary>
    public void OnClick(PointerEvent pointer)
    {
        CancelAutoNextMatch();
        if (skipWholeAnimation || animSequence is not { IsPlaying: true })
            return;
        skipWholeAnimation = true;
        coinLayer.Children.Clear();
        animSequence.Kill(complete: true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        animSequence?.Kill();
        message.Active = false;
        WaitlistManager.Instance?.tempPause = false;
        if (Stage.IsQuitting && initialized)
            SendRematchMessage(false);
    }

    private void Present(Action<float>? showBracket)
    {
        Active = TakesInput = true;
        Alpha = 0;
        AudioManager.I.PlayEffect(IsFestive ? "game_won" : "game_lost");
        title.Scale = new(.6f);
        buttons.Alpha = 0;
        shareBtn.Active = false;
        // Until all is told, a tap on a player hurries it on like any other.
        buttons.TakesInput = selfProfile.CatchesPointer = opponentProfile.CatchesPointer = false;
        animSequence = new Sequence()
            .Append(this.FadeTo(1, .24f))
            .Join(title.ScaleTo(1, .6f).With(Eases.OutBack))
            // What still flies to the players would cross the screen.
            .Call(() => Manager.gameBoard?.ShowPlayerHandlers(false));
        AppendCoins(animSequence);
        if (gameEnd.gameEndMessage is { Length: > 0 } words && gameConfiguration is { isRemoteGame: true, isSpectator: false } && (selfWon || words != "I_QUIT"))
            animSequence.Call(() => ShowMessage(words, closes: true));
        AppendSummary(animSequence);
        animSequence.Wait(ButtonsAfter).Call(() => tapToSkip.Active = WaitlistManager.I.tempPause = false)
            .Call(() => selfProfile.CatchesPointer = opponentProfile.CatchesPointer = PlayerProfile.CanOpen).For(this);
        if (showBracket == null)
            animSequence.Call(() => buttons.TakesInput = shareBtn.Active = true).Append(buttons.FadeTo(1, ButtonSeconds)).Call(StartCountdown);
        else
            animSequence.Call(() => After(BracketAfter, () =>
            {
                Hide();
                showBracket(FinalAfter);
            }, nameof(Present)));
    }
}
