using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>The two ways to change one's luck in a game on a server: another roll for gems, and a double of the stake.</summary>
internal sealed class Stakes(GameSession game)
{
    public bool HasReRolls => !game.Data.undoDisabled
        && (game.Configuration.IsOnboardingMode || FeatureManager.I.IsFeatureVisible(FeatureType.REROLL) && FeatureManager.I.IsFeatureUnlocked(FeatureType.REROLL));

    /// <summary>Whether the user cannot buy another roll in this game, or for this one roll.</summary>
    public bool IsUndoDisabled() => !HasReRolls || game.Data.isFirstRoll && !game.Configuration.IsOnboardingMode;

    public void OnOtherDice(UndoAck answer)
    {
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.UndoTime);
        game.Line.Read(false);
        if (game.Data.GetPlayer(answer.activeIndex) is not { } player)
            return;
        bool isOwn = !game.Configuration.isSpectator && answer.activeIndex == game.Data.selfIndex;
        if (isOwn)
            Purse.NoteReRoll();
        EventManager.I.TriggerEvent(EventType.UpdateUndoCount);
        player.Undo(answer);
        game.Data.UpdateOnUndoAck(answer);
        player.RollDices(player.canUndo);
        game.Board.UpdateUndoHandler(true);
    }

    public void UpdateDice(UpdateDice update)
    {
        bool isAnotherRoll = game.Data.GetPlayer(update.activeIndex)?.HasDices(2) == true;
        game.Data.UpdateDice(update.activeIndex, update.dices);
        game.Data.nextUndoCost = update.nextUndoCost;
        if (!update.rollDice)
        {
            if (HasReRolls)
                game.Board.ShowChoiceOfDice(update.activeIndex, isAnotherRoll);
            return;
        }
        game.Line.Read(false);
        game.Board.RollDice(update.activeIndex, game.Data.RollDice(update.activeIndex));
    }

    public void OnDiceDealt(FetchDiceAck answer)
    {
        // Dice that are dealt once more must not undo what was played with them.
        if (game.Data.GetPlayer(answer.activeIndex) is not { playerState: PlayerState.DiceRoll } player)
            return;
        game.Line.Read(false);
        player.showRerollNudge = answer.rerollNudge;
        game.Board.RollDice(answer.activeIndex, game.Data.RollExtraDice(answer.activeIndex, answer.dices ?? []));
    }

    public void SendDouble(bool offered, bool accepted)
    {
        if (offered)
            game.Data.isDoubleActive = true;
        game.Line.Send(new DoubleOfferedMessage
        {
            Payload = new DoubleOffered { offered = offered, accepted = accepted, senderIndex = game.Data.selfIndex },
        }, GamePayloadURI.DoubleOffered);
    }

    public void OnDouble(DoubleOffered record)
    {
        if (game.State != GameState.Active)
            return;
        if (record.offered)
        {
            game.Data.isDoubleActive = true;
            game.Data.doubleOfferTimeLeft = game.Data.doubleOfferTime - game.Line.Late;
            game.Board.PauseTimer(game.Data.activeIndex);
            ModalManager.I.OpenModal(ModalNames.DoublingOffer, new DoublingModalData
            {
                isUserGoldZero = record.isUserGoldZero,
                isSpectator = game.Configuration.isSpectator,
                receiverName = game.Data.GetPlayer(1 - record.senderIndex)?.name,
            });
        }
        else if (record.accepted || record.doubleComplete)
            Double(record);
        game.Data.isUserGoldZero |= record.isUserGoldZero || UserManager.I.userData is { gold: 0 };
    }

    private void Double(DoubleOffered record)
    {
        var data = game.Data;
        var raise = data.nextDoubleBet - data.betPool;
        foreach (var player in data.GetPlayers())
        {
            player.coins = Math.Max(0, player.coins - raise);
            if (player.playerStat is { } stat)
                stat.coins = player.coins;
        }
        data.isDoubleActive = false;
        data.betPool = data.nextDoubleBet;
        data.curDoubleValue *= 2;
        data.curDoubleUser = 1 - data.activeIndex;
        EventManager.I.TriggerEvent(EventType.ConsumableUpdated); // also who watches sees that the pot has grown
        // The offer may have been long on its way, and the server's clock ran until it came.
        game.Board.ResumeTimer(data.activeIndex, record.timeLeft - game.Line.Late);
        game.Board.UpdateDoublingDice(hide: false);
        ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
        if (!record.accepted)
            return;
        ModalManager.I.OpenFloatMessage("DOUBLE_ACCEPT");
        game.Board.ToggleDoubleButton(false);
        game.Board.RollSoon(data.activeIndex);
    }

    public void OnPurchase(RoomPurchaseAck purchase)
    {
        if (game.Data.GetPlayer(purchase.index) is not { } player)
            return;
        player.coins = purchase.coins;
        if (player.playerStat is { } stat)
            stat.coins = purchase.coins;
        game.Board.UpdateProfileCoins();
    }

    /// <summary>Free public games have no meter.</summary>
    public void ShowWinProbability(ProbabilityMeterData? data)
    {
        if (data != null && game.Configuration is { roomCost: > 0 } or { gameMode: GameMode.Private })
            game.Table.Board?.SetProbabilityMeter(data!);
    }
}

/// <summary>What the doubling dialog is opened with.</summary>
public sealed class DoublingModalData : ModalData
{
    public bool offered;   // the user has made the offer and waits
    public bool confirmed;   // the user is asked whether to offer
    public bool isUserGoldZero;
    public bool isSpectator;
    public string? receiverName;   // who has to answer
}
