/*
 * Passes the offer of another roll on to actions.undoHandler, and keeps its visibility and count
 * in line with the game.
 */
namespace Ruzizezare.Client.Table;

// Another roll in place of the one that was made.
public sealed partial class GameBoard
{
    public bool IsUndoActive => actions.undoHandler.timerRunning;

    public void EnableUndo(int cost, float seconds)
    {
        var player = Game!.GetSelfPlayer();
        actions.undoHandler.EnableForTime(cost, seconds, player is { showRerollNudge: true }, player is { CanShowAdBasedReRoll: true });
    }

    public void StopUndo()
    {
        actions.undoHandler.CheckForDoubleDicesXP();
        actions.undoHandler.Stop();
    }

    public void UpdateUndoLeft(int count) => actions.undoHandler.SetUndoLeft(count);

    public void UndoDice(int index)
    {
        // The shown first move was chosen for the dice that now go. IsFirstMove turns false with
        // this, so all checkers count as marked again.
        tossJustEnded = false;
        GetPlayerHandler(index).UndoRoll();
    }

    public void UpdateUndoHandler(bool activate)
    {
        UpdateUndoHandlerData();
        // Needs a game with an active player; without activate only the offer and its count are
        // refreshed.
        if (activate)
            GetPlayerHandler(ActiveIndex).OnNewDice(Game!.GetActivePlayer()!.rolledDices);
    }

    private void UpdateUndoHandlerData()
    {
        actions.undoHandler.ShowUndoHandler(IsRemoteGame && Config is { isSpectator: false } && Manager.HasReRolls);
        UpdateUndoLeft(Game?.GetUndoLeft() ?? 0);
    }
}
