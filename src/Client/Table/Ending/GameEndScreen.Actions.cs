using System.Collections;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// What next: the same opponent once more, another one, or home. The server hears of each choice, and so does the opponent.
public sealed partial class GameEndScreen
{
    private const float MessageStays = 4, NoticeStays = 2, TipSeconds = .3f;

    /// <summary>So long a new player can think before the next game begins by itself.</summary>
    private const int CountdownAfter = 3, ShortCountdown = 2, LongCountdown = 4;

    /// <summary>Whether he wants another game. He may say so before the result shows, for one of the two may have an advert to watch.</summary>
    private Rematch? opponentsAnswer;

    private Sequence? tooltipSeq;
    private Button mainButton = null!;

    private GameKind Kind => GameKinds.Of(gameConfiguration);

    private bool IsPrivate => gameConfiguration is { isRemoteGame: true, gameMode: GameMode.Private };

    /// <summary>The opponent wants another game, or does not.</summary>
    public void OnRematchResponse(Rematch answer)
    {
        opponentsAnswer = answer;
        if (!initialized || IsCallPlanned(nameof(Present)))
            return;
        if (answer.accepted)
            // He may have had no gold for it when the user asked him.
            (rematchButton.Kind, rematchButton.Interactable) = (ButtonKind.Price, true);
        else
        {
            nextButton.Interactable = true;
            rematchButton.Waits = rematchButton.Interactable = false;
        }
        // What he has to say of the last game no longer matters.
        CancelCalls(nameof(LetOpponentSpeak));
        ShowMessage(answer.message ?? "", closes: answer.accepted);
    }

    public void OnLineBack()
    {
        if (rematchButton.Waits)
            SendRematchMessage(true);
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        // Of a series he sees the end when he is back, also if he is out.
        if (!paused || !initialized || Manager.series != null)
            return;
        SendRematchMessage(false);
        rematchButton.Waits = rematchButton.Interactable = false;
        nextButton.Interactable = true;
        CancelAutoNextMatch();
    }

    /// <summary>One button leads on: into the next game, or where there is none to the same opponent, or else home.</summary>
    private void ChooseButtons(bool isTournament)
    {
        controls.Active = !isTournament;
        shareBtn.Active = !isTournament;
        closeBtn.Text = Kind.WayBack ?? (IsOwn && !IsPrivate ? "LOBBY" : "BACK");
        closeBtn.Icon = Kind.WayBack != null ? null : IsOwn && !IsPrivate ? Icons.Home : Icons.ArrowLeft;
        nextButton.Text = Kind.NextGame ?? "";
        nextButton.Active = Kind.NextGame != null && !IsWatched && (Kind.HasNextGameAfterWin || !selfWon);
        rematchButton.Active = IsOwn && gameEnd.isRematchEnabled;
        nextButton.Interactable = rematchButton.Interactable = true;
        rematchButton.Waits = false;
        offer?.Destroy();
        // Who is led on would have no time for it.
        offer = IsOwn && !IsLedOn ? GameEnding.FindOffer(Stage, Outcome) : null;
        // Friends would rather play each other again.
        mainButton = nextButton.Active && !(IsPrivate && rematchButton.Active) ? nextButton : rematchButton.Active ? rematchButton : closeBtn;
        foreach (var button in new[] { closeBtn, nextButton, rematchButton })
            (button.Kind, button.Glows) = (button == mainButton ? ButtonKind.Main : ButtonKind.Second, button == mainButton);
        offer?.Kind = ButtonKind.Second;
        nextStep.Buttons.Clear();
        // The key has just ended turns, and would put down all that the player has.
        if (!gameConfiguration.isAllInBet)
            nextStep.Buttons.Add(mainButton);
    }

    /// <summary>Whoever has the next game of a series before him is asked for none, and would leave that one by saying no.</summary>
    private void SendRematchMessage(bool accepted)
    {
        if (!IsWatched && Kind.IsAgainstPeople && Manager.series is not { MustStay: true })
            Manager.SendMessageToRouter(new RematchMessage { Payload = new Rematch { accepted = accepted, message = accepted ? "WANT_REMATCH" : "OPPONENT_LEFT" } }, GamePayloadURI.Rematch);
    }

    private void OnClickRematch()
    {
        CancelAutoNextMatch();
        if (ModalManager.I.CanShowNetworkError(checkRouter: true) || !Kind.MayPlayAgain() || !GameKind.CanPay(gameConfiguration, "game_end", isRematch: true))
            return;
        FirebaseManager.LogEvent("rematch_button");
        Tell(opponentsAnswer is { accepted: true } ? "REQUEST_ACCEPT_SUCCESS" : "REQUEST_SENT");
        SendRematchMessage(true);
        rematchButton.Waits = true;
        nextButton.Interactable = false;
    }

    private void OnClickNextMatch()
    {
        CancelAutoNextMatch();
        // Among his friends the user can still think better of it.
        if (gameConfiguration.isRemoteGame && !IsPrivate)
        {
            SendRematchMessage(false);
            rematchButton.Interactable = false;
            if (!Network.IsConnected)
            {
                Manager.MoveToLobby();
                return;
            }
        }
        var next = FindNextGame();
        GameKinds.Of(next).PlayNext(next);
    }

    /// <summary>One like the last. But for a user who had no gold left a clip may have paid, and that is enough for the cheapest table.</summary>
    private GameConfiguration FindNextGame()
    {
        if (!hasClipPaid || gameConfiguration is not ({ gameMode: GameMode.Public, suiteType: SuiteType.Regular } or { gameMode: GameMode.ZidaVuva or GameMode.Puzzles })
            || User?.gold >= gameConfiguration.GetBetOption().betAmount)
            return gameConfiguration;
        var next = new GameConfiguration { gameMode = GameMode.Public, gameType = gameConfiguration.gameType, roomType = gameConfiguration.roomType, isRemoteGame = true };
        next.roomCost = next.GetBetConfig().GetBetOptions()[0].betAmount;
        return next;
    }

    /// <summary>The key for it works as soon as the button does; before that it shows all at once, like a click.</summary>
    private void GoBack()
    {
        if (controls is { Active: true, TakesInput: true })
            OnClickClose();
        else
            ShowAll();
    }

    private void OnClickClose()
    {
        CancelAutoNextMatch();
        FirebaseManager.LogEvent("game_end_close");
        SendRematchMessage(false);
        Kind.GoBack();
    }

    private void Tell(string text)
    {
        noticeText.SetLocaleText(text);
        notice.FadeInAndActivate(TipSeconds).OnDone(() => notice.FadeTo(0, TipSeconds).Delay(NoticeStays));
    }

    /// <summary>
    /// In the first session a new player is led from game to game, unless he presses something, or could mend something only here. Who has just given up has had enough, and who
    /// has let his time or a question run out is not there: every further game would cost him its stake. After going all in it would cost all that he has.
    /// </summary>
    private bool IsLedOn
    {
        get
        {
            var hasLeft = !selfWon && (gameEnd.IsGivenUp || IsTimeUpFor(selfPlayer) || HasGivenNoAnswer);
            return !hasLeft && !news.Exists(static one => one.State == NewsState.Lost) && gameConfiguration is { isRemoteGame: true, isSpectator: false, isAllInBet: false, gameMode: GameMode.Public, suiteType: SuiteType.Regular }
                // With a person one may want to play once more, and he with the user.
                && opponentPlayer.isBot && User is { isFirstSession: true } user && user.gold >= gameConfiguration.GetBetConfig().GetBetOptions().FirstOrDefault()?.betAmount;
        }
    }

    private void StartCountdown()
    {
        if (IsLedOn)
            StartRoutine(TextCounter(User!.gameStat.gamesPlayed < 2 ? ShortCountdown : LongCountdown), nameof(TextCounter));
    }

    private IEnumerator TextCounter(int seconds)
    {
        yield return Wait.Seconds(CountdownAfter);
        for (var left = seconds; left > 0; left--)
        {
            nextButton.Text = $"{LocaleManager.I.GetLocaleString("NEXT")} ({left})";
            yield return Wait.Seconds(1);
            if (LooksOn())
                continue;
            yield return Wait.Until(LooksOn);
            left = seconds + 1;
        }
        FirebaseManager.LogEvent("play_bet_screen");
        OnClickNextMatch();
    }

    /// <summary>Whoever reads a page, or has turned to another window, would lose the stake without knowing of it.</summary>
    private bool LooksOn() => Stage.Machine.HasFocus && !ModalManager.I.IsModalOpen();

    private void OnAnyClick(Node node) => CancelAutoNextMatch();

    private void CancelAutoNextMatch()
    {
        StopRoutine(nameof(TextCounter));
        if (gameConfiguration is { isRemoteGame: true })
            nextButton.Text = GameKinds.Of(FindNextGame()).NextGame ?? "";
    }

    private void LetOpponentSpeak()
    {
        CancelCalls(nameof(LetOpponentSpeak));
        if (opponentsAnswer is { } answer)
            After(WordsAt, () => OnRematchResponse(answer), nameof(LetOpponentSpeak));
        else if (gameEnd.gameEndMessage is { Length: > 0 } words && IsOwn && (selfWon || !gameEnd.IsGivenUp))
            // He has left a rematch that was to begin, which is why there is no button for another.
            After(WordsAt, () => ShowMessage(words, closes: words != "OPPONENT_LEFT"), nameof(LetOpponentSpeak));
    }

    /// <summary>Lets the opponent say something.</summary>
    private void ShowMessage(string text, bool closes)
    {
        tooltipSeq?.Kill();
        message.Text = LocaleManager.I.GetLocaleString(text);
        message.Active = text != "";
        message.Scale = Vector2.Zero;
        tooltipSeq = new Sequence().Append(message.ScaleTo(1, TipSeconds).With(Eases.OutBack));
        if (closes)
            tooltipSeq.Wait(MessageStays).Append(message.ScaleTo(0, TipSeconds).With(Eases.InBack));
        tooltipSeq.For(this);
    }
}
