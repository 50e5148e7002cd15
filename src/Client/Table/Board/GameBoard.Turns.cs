using Ruzizezare.Client.Core;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// Turns, and the buttons that end them or take them back.
public sealed partial class GameBoard
{
    public void StartGame(int index) => StartTurn(index, extraTurn: false, firstRoll: true);

    public void SwitchTurn(int index, int lastIndex)
    {
        EndTurn(lastIndex, onRoomCheck: false);
        StartTurn(index, extraTurn: false, firstRoll: false);
    }

    public void EnableDiceRoll(int index) => StartTurn(index, extraTurn: true, firstRoll: false);

    public void EndTurn(int index, bool onRoomCheck)
    {
        ToggleRedoDoneButtons(false, turnSwitch: true);
        DeActivateTokens(index);
        GetPlayerHandler(index).EndTurn(onRoomCheck);
    }

    /// <summary>A person at this board has seen his dice roll already.</summary>
    public void RollDice(int index, List<int> dices)
    {
        if (Game!.GetPlayer(index) is { playerType: PlayerType.Self })
            GetPlayerHandler(index).SetDices(dices);
        else
            GetPlayerHandler(index).RollDice(dices, useTestNums: false);
    }

    public void PauseTimer(int index) => GetPlayerHandler(index).PauseTimer();

    public void OnGameEnd()
    {
        foreach (var player in playerHandlers)
            player.PauseTimer();
        ToggleRedoButton(false);
    }

    /// <summary>Offers to take a move back, or not. Done waits.</summary>
    public void ToggleRedoButton(bool enable)
    {
        redoButton.Interactable = enable && Config is { isSpectator: false, isTutorial: false };
        doneButton.Interactable = false;
    }

    /// <param name="turnSwitch">Part of a switch of turns, not of a player's choice.</param>
    public void ToggleRedoDoneButtons(bool enable, bool turnSwitch)
    {
        enable &= Config is { isSpectator: false };
        redoButton.Interactable = enable && Config is { isTutorial: false } && Game is { previousMovesData.Count: > 0 };
        doneButton.Interactable = enable;
        if (enable)
            EventManager.I.TriggerEvent(EventType.TriggerGuide);
    }

    private void StartTurn(int index, bool extraTurn, bool firstRoll)
    {
        var game = Game!;
        game.IsUndoClickedInTurn = false;
        if (game.IsPlayerBlocked(index))
        {
            SayBlocked(game, index);
            Manager.gameEngine!.SwitchTurn();
            return;
        }
        GetPlayerHandler(index).StartTurn(extraTurn ? game.turnTime : game.timeLeft, game.turnTime, game.GetPlayer(index)!.EnableRoll(), firstRoll);
        ShowAllTokens(true);
    }

    private static void SayBlocked(GameData game, int index)
    {
        if (Config!.isSpectator || !IsRemoteGame && !Config.againstAI)
            Say(LocaleManager.I.GetLocaleString("X_BLOCKED", ("XYZ_NAME", game.GetPlayer(index)?.name ?? "")));
        else
            Say(index == game.GetSelfIndex() ? "UR_BLOCKED" : "OPP_BLOCKED");
    }

    private void OnClickOnRedo()
    {
        var engine = Manager.gameEngine!;
        if (isTokenMoving || engine.autoMoving && !moveReversed)
            return;
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
        if (!engine.TakeBack())
            ToggleRedoButton(false);
    }

    private void OnClickOnDone()
    {
        if (isTokenMoving || !Manager.gameEngine!.CanSwitchTurn() || Game?.GetActivePlayer() is not { } player || !IsPlayedHere(player))
            return;
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
        ToggleRedoDoneButtons(false, turnSwitch: false);
        GetPlayerHandler(player.index).PauseTimer();
        Manager.OnTurnEnd();
    }
}
