using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// Looks now and then whether a game on a server still offers a way to go on, and otherwise offers to catch up with the server.
public sealed partial class GameBoard
{
    private const float CheckInterval = .5f;

    /// <summary>Much ends by itself: dice and checkers on their way, a turn that waits for the next one.</summary>
    private const float Patience = 5;

    private double? stuckSince;

    /// <summary>Begins a new interval: something has just happened.</summary>
    public void CheckFreezeOnRepeat()
    {
        CancelCalls(nameof(CheckAndHandleFreeze));
        stuckSince = null;
        if (UserManager.I.userData is { disableFreezePopup: false }
            && Config is { isRemoteGame: true, isSpectator: false, isTutorial: false, IsZidaVuvaMode: false })
            Every(CheckInterval, CheckAndHandleFreeze, name: nameof(CheckAndHandleFreeze));
    }

    private void CheckAndHandleFreeze()
    {
        if (Network.IsCutOff || IsBoardValidForGamePlay())
        {
            stuckSince = null;
            return;
        }
        stuckSince ??= Stage.Time;
        // While the server is silent the game waits for the line, and may go on with the next word.
        if (Network.HeardAt - stuckSince < Patience)
            return;
        CancelCalls(nameof(CheckAndHandleFreeze));
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = "OOPS",
            message = "SOMETHING_WENT_WRONG",
            stubborn = true,
            greenBtnName = "TRY_AGAIN",
            greenBtnAction = _ =>
            {
                ModalManager.I.CloseCommonModal();
                Manager.Reconnect();
            },
        });
    }

    /// <summary>Whether the player to move can do something.</summary>
    private bool IsBoardValidForGamePlay()
    {
        if (Manager.gameState != GameState.Active || ScreenState.I.IsAdOpen || IsUndoActive || ModalManager.I.IsModalOpenByName(ModalNames.DoublingOffer))
            return true;
        if (ScreenState.I.IsMatching || Game?.GetActivePlayer() is not { } player)
            return false;
        var panel = GetPlayerHandler(player.index);
        return player switch
        {
            { playerType: not PlayerType.Self } => panel.IsTimerRunning(),
            { playerState: PlayerState.TokenMove } => panel.IsTimerRunning() && (actions.doneButton.Interactable || Game.HasMoves(player.index) && IsAnyTokenActive()),
            { playerState: PlayerState.DiceRoll } => panel.RollButton.Active || panel.IsRollAnimationRunning(),
            _ => true,
        };
    }

    private bool IsAnyTokenActive() => currentActivatedTokens?.Exists(token => token.IsMovable) ?? false;
}
