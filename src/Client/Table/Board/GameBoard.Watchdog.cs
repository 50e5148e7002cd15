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
    private const float Patience = 10;

    /// <summary>A server without news speaks every 4 s, and a slow line takes a while.</summary>
    private const float LongestPause = 7;

    private double? stuckSince;
    private bool isToldOfFreeze;   // the dialog is open

    /// <summary>What the clocks show is no more than a guess then.</summary>
    internal bool IsServerSilent => Network.IsCutOff || Stage.Time - Network.HeardAt > LongestPause;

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
        // While the server is silent the game waits for the line, and goes on with what comes then.
        if (IsServerSilent || IsBoardValidForGamePlay())
        {
            stuckSince = null;
            // What was awaited has come after all, and the player's time may run.
            if (isToldOfFreeze && !IsServerSilent)
                ModalManager.I.CloseCommonModal();
            return;
        }
        stuckSince ??= Stage.Time;
        if (isToldOfFreeze || Stage.Time - stuckSince < Patience)
            return;
        isToldOfFreeze = true;
        var (heading, message) = Network.IsUnheard ? ("NO_INTERNET", "NO_INTERNET_CHECK") : ("OOPS", "SOMETHING_WENT_WRONG");
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = heading,
            message = message,
            stubborn = true,
            greenBtnName = "TRY_AGAIN",
            greenBtnAction = _ =>
            {
                ModalManager.I.CloseCommonModal();
                Manager.Reconnect();
            },
            Over = () => isToldOfFreeze = false,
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
            { playerState: PlayerState.DiceRoll } => panel.RollButton.Active,
            _ => true,
        };
    }

    private bool IsAnyTokenActive() => currentActivatedTokens?.Exists(token => token.IsMovable) ?? false;
}
