using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// An offer to double the stake, for all at the table: the player who makes it confirms it and waits, the other one accepts or refuses. The server
/// decides what follows, also when no answer comes in time; the game manager closes the dialog then.
/// </summary>
public sealed partial class DoublingDiceModal : BaseModal
{
    private const float GrowsFrom = .45f, GrowSeconds = .45f, LastSeconds = 5;

    private float timeRemaining, offerTime;
    private AnswerTime? clock;
    private bool isGoldZero;

    private static GameManager Manager => GameManager.I;
    private static GameData Game => Manager.gameData!;

    public override void Initialize(ModalData? data)
    {
        var offer = (DoublingModalData)data!;
        base.Initialize(offer);
        stubborn = !offer.confirmed;
        isGoldZero = offer.isUserGoldZero;
        ShowStake(Game.nextDoubleBet, 2 * Game.curDoubleValue);
        confirmView.Active = offer.confirmed;
        senderView.Active = !offer.confirmed && offer.offered;
        receiverView.Active = !offer.confirmed && !offer.offered;
        answers.Active = !offer.isSpectator;
        receiverView.Sentence.SetLocaleText(offer.isSpectator ? DescribeWait(offer.receiverName) : "DOUBLE_CHOICE");
        StartClock(offer);
        if (!offer.confirmed)
            AudioManager.I.PlayEffect(AudioClipNames.doublingDice);
    }

    protected override void Update()
    {
        base.Update();
        if (clock == null)
            return;
        var before = timeRemaining;
        timeRemaining = Math.Max(0, timeRemaining - Stage.Delta);
        clock.Show(timeRemaining, offerTime);
        // A player who does not answer loses the game.
        if (clock == receiverTime && answers.Active && timeRemaining is > 0 and <= LastSeconds && MathF.Ceiling(timeRemaining) < MathF.Ceiling(before))
            AudioManager.I.PlayEffect(AudioClipNames.lastSec);
        if (timeRemaining <= 0)
            WaitForServer();
    }

    private void StartClock(DoublingModalData offer)
    {
        timeRemaining = Game.doubleOfferTimeLeft;
        offerTime = Game.doubleOfferTime;
        clock = offer.confirmed ? null : offer.offered ? senderTime : receiverTime;
        clock?.Show(timeRemaining, offerTime);
        acceptButton.Interactable = rejectButton.Interactable = true;
    }

    /// <summary>There is nothing left to decide here.</summary>
    private void WaitForServer()
    {
        clock?.ShowSpinner();
        clock = null;
        acceptButton.Interactable = rejectButton.Interactable = false;
    }

    private void OnConfirmDouble()
    {
        if (GameBoard.TellIfCutOff())
            return;
        Manager.SendDouble(offered: true);
        Game.doubleOfferTimeLeft = Game.doubleOfferTime;
        Manager.gameBoard!.PauseTimer(Game.GetSelfIndex());
        Initialize(new DoublingModalData { offered = true });
        senderView.Scale = new Vector2(GrowsFrom);
        senderView.ScaleTo(1, GrowSeconds).With(Eases.OutBack);
    }

    private void OnAccept()
    {
        if (GameBoard.TellIfCutOff())
            return;
        Manager.SendDouble(accepted: true);
        Game.isUserGoldZero |= isGoldZero || UserManager.I.userData is { gold: 0 };
        WaitForServer();
    }

    private void OnReject()
    {
        if (GameBoard.TellIfCutOff())
            return;
        Manager.SendDouble();
        Game.isDoubleActive = false;
        Game.isDoubleRefused = true;
        WaitForServer();
    }

    /// <summary>Where the name is unknown, or a translation writes its place differently, the sentence goes without it.</summary>
    private static string DescribeWait(string? receiver)
    {
        const string place = "XYZ";
        var text = LocaleManager.I.GetLocaleString("WAITING_FOR_XYZ", (place, receiver ?? place));
        return text.Contains(place, StringComparison.OrdinalIgnoreCase) ? "DOUBLE_WAIT" : text;
    }
}
