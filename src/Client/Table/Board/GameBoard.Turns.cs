using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// Turns, and the buttons that end them or take them back.
public sealed partial class GameBoard
{
    private const float BlockedTime = 1.2f, ReadingTime = 2, AutoDoneTime = 1;

    private TimedCall? triggerAutoDone;

    /// <summary>The player was done before his last checker had landed.</summary>
    private bool isDoneEarly;

    public void StartGame(int index)
    {
        foreach (var player in playerHandlers)
            player.StartGame();
        StartTurn(index, firstRoll: true);
    }

    public void SwitchTurn(int index, int lastIndex)
    {
        actions.undoHandler.rerollNudgeShown = false;
        // Dice that left no move stay on the table until they were read. A server does not wait for that.
        if (!IsRemoteGame && Game is { previousMovesData.Count: 0 } && Game.GetPlayer(lastIndex) is { playerState: PlayerState.TokenMove })
        {
            PauseTimer(lastIndex);
            Manager.Later(ReadingTime, Switch);
        }
        else
            Switch();

        void Switch()
        {
            EndTurn(lastIndex, onRoomCheck: false);
            StartTurn(index, firstRoll: false);
        }
    }

    public void SetReserve(int index, float timeLeft) => GetPlayerHandler(index).SetReserve(timeLeft);

    public void EnableDiceRoll(int index) => StartTurn(index, firstRoll: false);

    public void EndTurn(int index, bool onRoomCheck)
    {
        triggerAutoDone?.Cancel();
        nextClicks.Clear();
        // The checker that it waited for is taken down with the board.
        if (isDoneEarly && onRoomCheck)
            Manager.SendDone();
        isDoneEarly = false;
        actions.undoHandler.Stop();
        ToggleRedoDoneButtons(false, turnSwitch: true);
        DeActivateTokens(index);
        GetPlayerHandler(index).EndTurn();
        if (onRoomCheck)
            GetPlayerHandler(index).ForgetRoll();
        else if (index == Game!.selfIndex)
            RewardTurn();
    }

    /// <summary>A person at this board has seen his dice roll already.</summary>
    public void RollDice(int index, List<int> dices)
    {
        if (Game!.GetPlayer(index) is { playerType: PlayerType.Self })
            GetPlayerHandler(index).TakeDealtDice(dices);
        else
            GetPlayerHandler(index).RollDice(dices, useTestNums: false);
    }

    /// <summary>What the clock of the user shows, or of whoever shares this device with him; null while it stands, and for a watcher, who has none.</summary>
    internal (float Seconds, bool IsReserve)? ClockOfUser => Config is not { isSpectator: false } ? null
        : playerHandlers.Where(handler => Game?.GetPlayer(handler.m_index) is { playerType: PlayerType.Self }).Select(static handler => handler.ClockShown).FirstOrDefault(static clock => clock != null);

    public void PauseTimer(int index) => GetPlayerHandler(index).PauseTimer();

    public void OnGameEnd()
    {
        foreach (var player in playerHandlers)
        {
            player.PauseTimer();
            // The opponent may have given up when the player was about to roll.
            player.ToggleRollButton(false);
        }
        ToggleRedoButton(false);
        DeActivateTokens(pivotIndex);
        meters?.OnGameEnd();
    }

    /// <summary>Offers to take a move back, or not. Done waits.</summary>
    public void ToggleRedoButton(bool enable)
    {
        actions.redoButton.Interactable = enable && Config is { isSpectator: false, isTutorial: false };
        actions.doneButton.Interactable = false;
    }

    /// <param name="turnSwitch">The turn may end by itself.</param>
    public void ToggleRedoDoneButtons(bool enable, bool turnSwitch)
    {
        triggerAutoDone?.Cancel();
        if (enable && turnSwitch && UserManager.I.userData is { autoDone: true } && Config is { isSpectator: false })
        {
            triggerAutoDone = After(AutoDoneTime, OnClickOnDone);
            return;
        }
        enable &= Config is { isSpectator: false };
        actions.redoButton.Interactable = enable && Config is { isTutorial: false } && Game is { previousMovesData.Count: > 0 };
        actions.doneButton.Interactable = enable;
        if (!enable)
            return;
        EventManager.I.TriggerEvent(EventType.TriggerGuide);
        Lesson?.HandleGuideHandler();
    }

    private void StartTurn(int index, bool firstRoll)
    {
        var game = Game!;
        isTurnRewarded = false;
        game.IsUndoClickedInTurn = false;
        ShowAllTokens(true);
        var player = game.GetPlayer(index)!;
        if (game.IsPlayerBlocked(index))
        {
            SayBlocked(game, index);
            Manager.gameEngine!.PassTurnIn(BlockedTime, player);
            return;
        }
        if (!ExplainTurn(player, firstRoll, Begin))
            Begin();

        void Begin() => GetPlayerHandler(index).StartTurn(game.timeLeft, game.turnTime, player.EnableRoll(), firstRoll);
    }

    /// <summary>Checkers that cannot enter shake their heads.</summary>
    private void ShakeBar(int index)
    {
        foreach (var token in GetBarHandler(index).tokens)
            token.Shake(new Vector2(5, 0), BlockedTime / 2);
    }

    /// <summary>The turn waits until this was seen.</summary>
    private void SayBlocked(GameData game, int index)
    {
        ShakeBar(index);
        if (Config!.isSpectator || !IsRemoteGame && !Config.againstAI)
            Say(LocaleManager.I.GetLocaleString("X_BLOCKED", ("XYZ_NAME", game.GetPlayer(index)?.name ?? "")), isOfTurn: true);
        else
            Say(index == game.GetSelfIndex() ? "UR_BLOCKED" : "OPP_BLOCKED", isOfTurn: true);
    }

    /// <summary>For what needs the server's answer at once: without a connection the player hears of it and the button stays.</summary>
    internal static bool TellIfCutOff()
    {
        if (!IsRemoteGame || !Network.IsCutOff)
            return TellIfCatchingUp();
        Say("NO_INTERNET");
        return true;
    }

    /// <summary>What is pressed before the server has said how the game stands would be undone by that.</summary>
    private static bool TellIfCatchingUp()
    {
        if (!IsRemoteGame || Manager.gameState != GameState.Reconnecting)
            return false;
        Say("NO_INTERNET");
        return true;
    }

    private void OnClickOnRedo()
    {
        var engine = Manager.gameEngine!;
        // A key can ask for it while the player holds a checker.
        if (TellIfCatchingUp() || isTokenMoving || selectedToken is { IsInHand: true } || engine.autoMoving && !moveReversed)
            return;
        triggerAutoDone?.Cancel();
        // The dice may have left no move for a checker that was clicked ahead. It is not to go now.
        nextClicks.Clear();
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
        tossJustEnded = false;
        if (!engine.TakeBack())
            ToggleRedoButton(false);
    }

    /// <summary>With the last die played there is nothing more to wait for but the checker.</summary>
    private void OfferDoneEarly()
    {
        if (Game is { } game && game.GetActivePlayer() is { playerState: PlayerState.TokenMove, rolledDices.Count: 0 } player && IsPlayedHere(player)
            && !game.IsGameOver() && !Manager.gameEngine!.autoMoving && Config is { isSpectator: false })
            actions.doneButton.Interactable = true;
    }

    private void EndWhenLanded()
    {
        if (isTokenMoving)
            After(0, EndWhenLanded);
        else if (isDoneEarly)
            OnClickOnDone();
    }

    private void OnClickOnDone()
    {
        if (isTokenMoving && actions.doneButton.Interactable)
        {
            isDoneEarly = true;
            actions.doneButton.Interactable = false;
            EndWhenLanded();
            return;
        }
        isDoneEarly = false;
        // On the way home the game is gone a moment before its table.
        if (TellIfCatchingUp() || isTokenMoving || Manager.gameEngine?.CanSwitchTurn() != true || Game?.GetActivePlayer() is not { } player || !IsPlayedHere(player))
            return;
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
        if (IsUndoActive)
        {
            actions.undoHandler.KeepDice();
            return;
        }
        CheckFreezeOnRepeat();
        tossJustEnded = false;
        ToggleRedoDoneButtons(false, turnSwitch: false);
        GetPlayerHandler(player.index).PauseTimer();
        TurnReports.TurnDone(player, Config!, CountOwnMoves().BorneOff, GetBearingSlotHandler(player.index).tokens.Count);
        RewardTurn();
        Manager.OnTurnEnd();
        Lesson?.HandleDoneClick();
    }
}
