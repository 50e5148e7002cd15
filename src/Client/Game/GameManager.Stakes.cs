/*
 * Applies the server's answers about bought rolls and doubled stakes to gameData, the players'
 * purses and the board. For dice, UndoAck, UpdateDice and FetchDiceAck change the data first and
 * then let the board roll, with the reading of further records stopped. For a double, SendDouble
 * sends the user's move and DoubleOffered takes in the server's: an offer pauses the active
 * player's timer and opens the dialog, and ApplyDouble settles the stake, resumes the timer and
 * closes it. isDoubleActive is true in between.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>What the doubling dialog is opened with.</summary>
public sealed class DoublingModalData : ModalData
{
    public bool offered;   // the user has made the offer and waits
    public bool confirmed;   // the user is asked whether to offer
    public bool isUserGoldZero;
    public bool isSpectator;
    public string? receiverName;   // who has to answer
}

// The two ways to change one's luck in a game on a server: another roll for gems, and a double of the stake.
public sealed partial class GameManager
{
    /// <summary>Other dice can be bought in this game.</summary>
    public bool HasReRolls => gameData is { undoDisabled: false }
        && (gameConfiguration!.IsOnboardingMode || FeatureManager.I.IsFeatureVisible(FeatureType.REROLL) && FeatureManager.I.IsFeatureUnlocked(FeatureType.REROLL));

    /// <summary>Whether the user cannot buy another roll in this game, or for this one roll.</summary>
    public bool IsUndoDisabled() => !HasReRolls || gameData!.isFirstRoll && !gameConfiguration!.IsOnboardingMode;

    private void UndoAck(UndoAck ack)
    {
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.UndoTime);
        SetReadQueue(false);
        if (gameData!.GetPlayer(ack.activeIndex) is not { } player)
            return;
        // A spectator has not bought the roll, whatever seat he looks from, so nothing is taken
        // from him.
        bool isOwn = !gameConfiguration!.isSpectator && ack.activeIndex == gameData.selfIndex;
        // The price and the right to a roll for an advertisement are read before the answer is
        // applied to player and game below.
        if (isOwn)
            PayReRoll(gameData.nextUndoCost, player.CanShowAdBasedReRoll);
        EventManager.I.TriggerEvent(EventType.UpdateUndoCount);
        player.Undo(ack);
        gameData.UpdateOnUndoAck(ack);
        // Rolled last, since canUndo must be read after both updates.
        player.RollDices(player.canUndo);
        gameBoard!.UpdateUndoHandler(true);
    }

    private void UpdateDice(UpdateDice update)
    {
        // Must be asked before UpdateDice puts the new dice in: two dice already there mean that
        // this is a further roll. An unknown seat gives false.
        bool isAnotherRoll = gameData!.GetPlayer(update.activeIndex)?.HasDices(2) == true;
        gameData.UpdateDice(update.activeIndex, update.dices);
        gameData.nextUndoCost = update.nextUndoCost;
        // Without rollDice the dice are only offered for choice, and the queue reads on.
        if (!update.rollDice)
        {
            if (HasReRolls)
                gameBoard!.ShowChoiceOfDice(update.activeIndex, isAnotherRoll);
            return;
        }
        SetReadQueue(false);
        gameBoard!.RollDice(update.activeIndex, gameData.RollDice(update.activeIndex));
    }

    private void FetchDiceAck(FetchDiceAck answer)
    {
        SetReadQueue(false);
        // A missing row of dice is treated as an empty one.
        var dices = gameData!.RollExtraDice(answer.activeIndex, answer.dices ?? []);
        if (gameData.GetPlayer(answer.activeIndex) is { } player)
            player.showRerollNudge = answer.rerollNudge;
        gameBoard!.RollDice(answer.activeIndex, dices);
    }

    /// <summary>The user offers a double, accepts one, or refuses it with neither.</summary>
    public void SendDouble(bool offered = false, bool accepted = false)
    {
        // Set at once, without waiting for the server; ApplyDouble clears it.
        if (offered)
            gameData!.isDoubleActive = true;
        SendMessageToRouter(new DoubleOfferedMessage
        {
            Payload = new DoubleOffered { offered = offered, accepted = accepted, senderIndex = gameData!.selfIndex },
        }, GamePayloadURI.DoubleOffered);
    }

    private void DoubleOffered(DoubleOffered record)
    {
        // A record that arrives before or after play is dropped.
        if (gameState != GameState.Active)
            return;
        if (record.offered)
        {
            gameData!.isDoubleActive = true;
            gameData.doubleOfferTimeLeft = gameData.doubleOfferTime;
            gameBoard!.PauseTimer(gameData.activeIndex);
            ModalManager.I.OpenModal(ModalNames.DoublingOffer, new DoublingModalData
            {
                isUserGoldZero = record.isUserGoldZero,
                isSpectator = gameConfiguration!.isSpectator,
                receiverName = gameData.GetPlayer(1 - record.senderIndex)?.name,
            });
        }
        else if (record.accepted || record.doubleComplete)
            ApplyDouble(record.accepted);
        // Comes after ApplyDouble, so gold that the double has just used up is noticed. Once true,
        // the flag is not cleared here.
        gameData!.isUserGoldZero |= record.isUserGoldZero || UserManager.I.userData is { gold: 0 };
    }

    private void ApplyDouble(bool accepted)
    {
        var game = gameData!;
        foreach (var player in game.GetPlayers())
        {
            // Each player pays only the difference between the stakes. With 500 coins, a betPool
            // of 100 and a nextDoubleBet of 200 he keeps 400; with 50 coins he is left with 0, not
            // -50.
            player.coins = Math.Max(0, player.coins + game.betPool - game.nextDoubleBet);
            if (player.playerStat is { } stat)
                stat.coins = player.coins;
        }
        if (!gameConfiguration!.isSpectator && game.GetSelfPlayer() is { } self)
            UserManager.I.userData?.gold = self.coins;
        game.isDoubleActive = false;
        // Raised only after the loop, which needs the old stake; earlier, the difference would be
        // 0.
        game.betPool = game.nextDoubleBet;
        game.curDoubleValue *= 2;
        // The seat that is not on the move: 1 when seat 0 is active.
        game.curDoubleUser = 1 - game.activeIndex;
        EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
        gameBoard!.UpdateProfileCoins();
        gameBoard.ResumeTimer(game.activeIndex);
        gameBoard.UpdateDoublingDice(hide: false);
        ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
        // A double that is complete without accepted changes the stakes just the same, but shows
        // no message and leaves the button as it is.
        if (!accepted)
            return;
        ModalManager.I.OpenFloatMessage("DOUBLE_ACCEPT", 1.5f);
        gameBoard.ToggleDoubleButton(false);
    }

    private void RoomPurchaseAck(RoomPurchaseAck ack)
    {
        if (gameData!.GetPlayer(ack.index) is not { } player)
            return;
        // The server sends the new total, not the amount bought, so the same record twice does no
        // harm. playerStat holds a second count that must agree.
        player.coins = ack.coins;
        if (player.playerStat is { } stat)
            stat.coins = ack.coins;
    }

    /// <summary>Free public games have no meter.</summary>
    private void ShowWinProbability(ProbabilityMeterData? data)
    {
        // The pattern's "or" joins only the two kinds of game, so data must be there for both. A
        // private game with roomCost 0 has a meter; without a configuration neither kind matches.
        if (data != null && gameConfiguration is { roomCost: > 0 } or { gameMode: GameMode.Private })
            gameBoard?.SetProbabilityMeter(data!);
    }
}
