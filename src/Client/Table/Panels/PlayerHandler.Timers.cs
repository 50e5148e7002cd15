using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// The time for a turn, and the reserve behind it.
public sealed partial class PlayerHandler
{
    private const float OfflineWarning = 20, RemoteWarning = 15, UntilServerEnds = 2.5f;

    /// <summary>The look of the turn's clock that this player has.</summary>
    private Timer turnTimer;

    /// <summary>What is left for the turn, in seconds.</summary>
    private float TimeLeft => turnTimer.GetTimeLeft() + penaltyTimer.stateTime;

    /// <summary>What the running clock shows: the turn's, and then the reserve's.</summary>
    internal (float Seconds, bool IsReserve)? ClockShown =>
        turnTimer.IsTimerRunning() ? (turnTimer.GetTimeLeft(), false) : penaltyTimer.IsTimerRunning() ? (penaltyTimer.GetTimeLeft(), true) : null;

    public bool IsTimerRunning() => turnTimer.IsTimerRunning() || penaltyTimer.IsTimerRunning();

    public void PauseTimer()
    {
        turnTimer.EndTimer();
        penaltyTimer.PauseTimer();
    }

    /// <summary>The turn goes on with what was left of it, or with the reserve if that was running.</summary>
    /// <param name="left">What the server counts for both. What stands here may be more by now than it allows.</param>
    public void ResumeTimer(float? left)
    {
        if (TimeLeft - left is > ServerLine.Allowance and var excess)
            DrawOnReserve(turnTimer.timeCheck -= excess);
        if (turnTimer.timeCheck > 0)
            turnTimer.ResumeTimer();
        else
            ResumePenaltyTime();
    }

    /// <param name="timeOfTurn">Below zero, so much of the reserve is gone already.</param>
    private void DrawOnReserve(float timeOfTurn)
    {
        if (timeOfTurn < 0)
            penaltyTimer.SetTimeLeft(Math.Max(0, penaltyTimer.stateTime + timeOfTurn));
    }

    public void ResumePenaltyTime()
    {
        if (Manager.gameState != GameState.InActive)
            penaltyTimer.ResumeTimer();
    }

    public void SetReserve(float timeLeft) => penaltyTimer.SetTimeLeft(timeLeft);

    public void TimeUp()
    {
        ToggleRollButton(false);
        ToggleDices(false);
        // A server gives every clock a moment more than it shows. While it is silent, the turn may long be another's. A player who is asked something is left to read that.
        if (Config is { isRemoteGame: true } && Board is { IsServerSilent: false } && !ModalManager.I.IsScreenCovered)
            ModalManager.I.OpenFloatMessage("TIME_IS_UP", UntilServerEnds);
        if (Manager.gameState != GameState.InActive)
            Manager.gameEngine!.TimeUp(m_index);
    }

    private void InitializeTimers(PlayerData player)
    {
        turnTimer = player.IsVip ? vipTurnTimer : normalTurnTimer;
        vipTurnTimer.Active = turnTimer == vipTurnTimer;
        // A player who learns has time.
        normalTurnTimer.Active = turnTimer == normalTurnTimer && Config is not { isTutorial: true };
        turnTimer.TimeUp = ResumePenaltyTime;
        turnTimer.Reset(Game!.turnTime);
        penaltyTimer.TimeUp = TimeUp;
        penaltyTimer.Active = Config is not { isTutorial: true };
        if (Config is { isRemoteGame: true } config)
            penaltyTimer.InitializeTimer(config.GetBetOption().penaltyTime, RemoteWarning, player.penaltyTimeLeft, dummy: false);
        else
            penaltyTimer.InitializeTimer(DeviceGame.Reserve, OfflineWarning, timeLeft: -1, dummy: false);
    }
}
