/*
 * Counts a turn down and shows it on a TimeRing. StartTimer sets the time, Update takes off each
 * frame's share, and at zero the clock stops and TimeUp is called. Pausing only clears isRunning,
 * so timeCheck is kept for ResumeTimer.
 */
namespace Ruzizezare.Client.Table;

/// <summary>The time for one turn. When it is over, the player's reserve is drawn on.</summary>
public class Timer : Node
{
    public readonly TimeRing selfImage = new();
    public bool isRunning;
    public float timeDuration = 30;

    /// <summary>Seconds left.</summary>
    public float timeCheck;

    public Timer() => Children.Add(selfImage);

    public Action? TimeUp { get; set; }

    public void StartTimer(float timeLeft, float totalTime)
    {
        timeDuration = totalTime;
        timeCheck = timeLeft;
        isRunning = true;
        ShowTime();
    }

    public void EndTimer()
    {
        isRunning = false;
        selfImage.FillAmount = 0;
        // The ring is empty, but the number is the full duration, or blank if there is none.
        selfImage.Seconds = timeDuration > 0 ? (int)timeDuration : null;
    }

    /// <summary>Stands still at the time that a turn will have.</summary>
    public void Reset(float totalTime)
    {
        timeDuration = totalTime;
        EndTimer();
    }

    public void PauseTimer() => isRunning = false;

    public void ResumeTimer()
    {
        if (timeCheck > 0)
            isRunning = true;
    }

    public float GetTimeElapsed() => timeDuration - timeCheck;

    public float GetTimeLeft() => timeCheck;

    public bool IsTimerRunning() => isRunning;

    protected override void Update()
    {
        if (!isRunning)
            return;
        timeCheck -= Stage.Delta;
        ShowTime();
        if (timeCheck > 0)
            return;
        // Stopping comes first, so that a TimeUp handler may call StartTimer without having it
        // undone.
        EndTimer();
        TimeUp?.Invoke();
    }

    private void ShowTime()
    {
        selfImage.FillAmount = timeDuration > 0 ? timeCheck / timeDuration : 0;
        // Rounded up, so 12.3 shows 13 and 0 appears only when the time is over; a last frame that
        // overshoots also shows 0.
        selfImage.Seconds = (int)MathF.Ceiling(Math.Max(0, timeCheck));
    }
}
