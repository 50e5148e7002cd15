/*
 * Counts a player's reserve down frame by frame and calls TimeUp when it is spent. InitializeTimer
 * sets the amount and leaves it paused; StartTimer takes new values and runs, while ResumeTimer
 * goes on with those it has. Update takes the frame's time off both stateTime and fill, then has
 * Beep and ShowTime act on the result. A dummy counts and shows its time in the same way, but
 * without clocks, ring or beeps.
 */
namespace Ruzizezare.Client.Table;

/// <summary>A player's reserve for the whole game. It runs down while the time of a turn is over, and a player who has used it up loses the turn.</summary>
public partial class PenaltyTimer : Column, IClickable
{
    private const int StartBeeps = 3;

    public float timeDuration = 180;

    /// <summary>Seconds left.</summary>
    public float stateTime;

    /// <summary>Below it every second is heard.</summary>
    public float warningTime = 30;
    public bool isRunning;

    /// <summary>Only mirrors another one, in its explanation.</summary>
    public bool isDummy;

    /// <summary>
    /// The counter falls from 1 between the opening beeps and rises to 1 between the warning ones;
    /// fill is the share left, from 0 to 1.
    /// </summary>
    private float timeCounter, fill;
    private int beeps;
    private bool timerStartWarning;

    public Action? TimeUp { get; set; }

    /// <param name="timeLeft">-1 for all of it.</param>
    public void InitializeTimer(float totalTime, float warningTime, float timeLeft, bool dummy)
    {
        this.warningTime = warningTime;
        timeDuration = totalTime;
        stateTime = timeLeft == -1 ? totalTime : timeLeft;
        isDummy = dummy;
        ShowFullTime();
        // Clears the clocks before PauseTimer, which lights the paused one again if part of the
        // reserve is gone: 45 of 180 seconds shows it, 180 of 180 does not.
        if (!dummy)
            DeactivateAll();
        PauseTimer();
    }

    /// <summary>While it stands.</summary>
    public void SetTimeLeft(float timeLeft)
    {
        // Clocks and running state stay as they are.
        stateTime = timeLeft;
        ShowFullTime();
    }

    public void StartTimer(float timeLeft, float totalTime, float warningTime)
    {
        timeDuration = totalTime;
        stateTime = timeLeft;
        this.warningTime = warningTime;
        ShowFullTime();
        ResumeTimer();
    }

    public void PauseTimer()
    {
        isRunning = false;
        selfImage.Active = false;
        if (isDummy)
            return;
        if (timeDuration > stateTime)
            deactivatedClock.Active = true;
        activatedClock.Active = false;
    }

    public void ResumeTimer()
    {
        isRunning = true;
        if (isDummy)
            return;
        selfImage.Active = true;
        deactivatedClock.Active = false;
        activatedClock.Active = true;
        timerStartWarning = true;
        beeps = 0;
        timeCounter = 0;
        // An open explanation may hold an older time, so its copy starts again from the present
        // one.
        if (IsTooltipOpen)
            dummyTimer!.StartTimer(stateTime, timeDuration, 0);
    }

    /// <summary>Only stops: what is shown stays.</summary>
    public void EndTimer() => isRunning = false;

    public void DeactivateAll()
    {
        activatedClock.Active = false;
        deactivatedClock.Active = false;
    }

    public float GetTimeElapsed() => timeDuration - stateTime;

    public float GetTimeLeft() => stateTime;

    public bool IsTimerRunning() => isRunning;

    protected override void Update()
    {
        if (!isRunning)
            return;
        stateTime -= Stage.Delta;
        // Without a duration this makes fill exactly 0, which does not end the count; stateTime
        // alone decides then.
        fill -= timeDuration > 0 ? Stage.Delta / timeDuration : fill;
        if (stateTime < 0 || fill < 0)
        {
            stateTime = 0;
            fill = 0;
            // Stopped and zeroed before TimeUp is called, so that a handler can start the timer
            // again without being undone here.
            isRunning = false;
            ShowTime(0);
            TimeUp?.Invoke();
            return;
        }
        Beep();
        // Rounded, so 0:00 can stand for the last half second before TimeUp.
        ShowTime((int)MathF.Round(stateTime));
    }

    private void Beep()
    {
        // The counter is near 1 after the opening beeps, so the first warning follows almost at
        // once; resumed below the limit, it comes after a second.
        if (stateTime < warningTime)
        {
            timeCounter += Stage.Delta;
            if (timeCounter <= 1)
                return;
            timeCounter = 0;
            AudioManager.I.PlayEffect(AudioClipNames.lastSec);
        }
        else if (timerStartWarning)
        {
            // ResumeTimer has set the counter to 0, so the first beep sounds in the first frame
            // and the others about one and two seconds later.
            if (timeCounter <= 0)
            {
                timeCounter = 1;
                beeps++;
                AudioManager.I.PlayEffect(AudioClipNames.lastSec);
            }
            if (beeps == StartBeeps)
                timerStartWarning = false;
            timeCounter -= Stage.Delta;
        }
    }

    private void ShowFullTime()
    {
        // Clamped: 200 seconds left of 180 show a full ring, and Update then ends the count after
        // about 180.
        fill = timeDuration > 0 ? Math.Clamp(stateTime / timeDuration, 0, 1) : 0;
        ShowTime((int)stateTime);
    }
}
