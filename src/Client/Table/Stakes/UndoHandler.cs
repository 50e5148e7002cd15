using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Sells other dice. After the user's roll it is open for some seconds: a press buys another roll, and without one the roll counts. The rules
/// engine decides when it opens and what a choice leads to.
/// </summary>
public sealed partial class UndoHandler : BaseComponent
{
    private float timeLeft, timerDuration;
    private int undoLeft;

    /// <summary>What the roll would cost that can be bought now, in gems.</summary>
    public int undoCharge { get; private set; }

    /// <summary>The roll that can be bought now costs no gems, but an advert.</summary>
    private bool isAdBasedReRoll;

    /// <summary>The user may still take other dice.</summary>
    public bool timerRunning { get; private set; }

    /// <summary>Once in a turn is enough.</summary>
    public bool rerollNudgeShown { get; set; }

    private static GameManager Manager => GameManager.I;

    private IAdvertPayment? Adverts => AdvertPayments.Find(Stage.Catalog);

    private static int FreeReRolls => Manager.gameData?.freeRerollCount ?? 0;

    public void EnableForTime(int cost, float seconds, bool showRerollNudge, bool canShowAdBasedReRoll = false)
    {
        undoCharge = cost;
        isAdBasedReRoll = canShowAdBasedReRoll && !CanPay() && !IsFirstOneFree() && Adverts != null;
        if (isAdBasedReRoll)
            Adverts!.Prepare();
        timeLeft = timerDuration = seconds;
        timerRunning = true;
        ShowOpen();
        if (showRerollNudge && !rerollNudgeShown && CanPay())
            ShowRerollNudge();
    }

    /// <summary>The user has chosen in another way: nothing is decided here any more.</summary>
    public void Stop()
    {
        if (!timerRunning)
            return;
        timerRunning = false;
        ShowClosed();
    }

    public void SetUndoLeft(int count)
    {
        undoLeft = Math.Max(0, count);
        if (!timerRunning)
            ShowFreeReRolls();
    }

    /// <summary>The user keeps a double, and earns something for it.</summary>
    public void CheckForDoubleDicesXP()
    {
        if (Manager.gameData?.GetSelfPlayer() is { rolledDices.Count: > 2 })
            Board.ShowDoubleDicesXpAnim(XpInPlay.ForDouble);
    }

    protected override void Update()
    {
        // On the way home the game is gone a moment before its table.
        if (!timerRunning || Manager.gameEngine == null)
            return;
        timeLeft -= Stage.Delta;
        timerImage.Share = timeLeft / timerDuration;
        if (timeLeft <= 0)
            KeepDice();
    }

    /// <summary>The user wants no other dice, or has thought too long.</summary>
    public void KeepDice()
    {
        Stop();
        KeepRoll();
    }

    private void KeepRoll()
    {
        CheckForDoubleDicesXP();
        Manager.gameEngine!.Undo(false);
    }

    private void OnUndoPressed()
    {
        if (!timerRunning)
        {
            ExplainReRolls();
            return;
        }
        if (GameBoard.TellIfCutOff())
            return;
        if (isAdBasedReRoll)
        {
            WatchAdvert();
            return;
        }
        Stop();
        if (CanPay() || IsFirstOneFree())
            OnUndoConfirm();
        else
            KeepRollAndOfferGems();
    }

    /// <summary>The player's time goes on, so the game does not wait for an advert that is not there yet.</summary>
    private void WatchAdvert()
    {
        if (!Adverts!.IsReady)
        {
            Adverts.Prepare();
            ModalManager.I.OpenFloatMessage("NO_AD_AVAILABLE");
            return;
        }
        Stop();
        var game = Manager.gameData;
        Adverts.Show(isWatched =>
        {
            if (!Manager.IsStillPlaying(game))
                return;
            if (isWatched)
                OnUndoConfirm();
            else
                KeepRoll();
        });
    }

    private void OnUndoConfirm()
    {
        AudioManager.I.PlayEffect(AudioClipNames.undo);
        Manager.gameEngine!.Undo(true);
        EventManager.I.TriggerEvent(EventType.HideFTUE);
    }

    private void KeepRollAndOfferGems()
    {
        Manager.gameEngine!.Undo(false);
        if (UserManager.I.isLowGemPoupEnabled)
            ModalManager.I.OpenLowGemSlidingPopup(undoCharge - (UserManager.I.userData?.gems ?? 0), "in_game");
        else
            ModalManager.I.OpenFloatMessage("NOT_ENOUGH_GEMS");
    }

    private bool CanPay() => undoCharge == 0 || UserManager.I.userData is { } user && user.IsGemSufficient(undoCharge);

    private static bool IsFirstOneFree() =>
        UserManager.I.userData is { } user && user.IsFirstRerollFree(Manager.gameConfiguration!.GetBetOption().betAmount);

    private static GameBoard Board => (GameBoard)Manager.gameBoard!;
}
