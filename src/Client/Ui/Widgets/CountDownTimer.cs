namespace Ruzizezare.Client.Ui;

/// <summary>How a countdown is written.</summary>
public sealed record TimerParameters
{
    /// <summary>The key of a phrase before the time, such as "ENDS_IN". A translation that wants the time elsewhere says TIME there.</summary>
    public string phrase { get; init; } = "";

    /// <summary>A clock below a day, days and hours from there on. The other settings count only without it.</summary>
    public bool autoFormat { get; init; } = true;

    /// <summary>The most units that show.</summary>
    public int unitCounts { get; init; } = 3;

    /// <summary>"2d 3h" in place of "2 days 3 hours".</summary>
    public bool shortFormat { get; init; }

    /// <summary>"01:02:05".</summary>
    public bool shortestFormat { get; init; }
}

/// <summary>
/// The time that is left, counted by the real clock: neither a pause, nor a hidden screen, nor the game's own speed holds it up.
/// </summary>
public class CountDownTimer : Label
{
    private double endsAt, heldLeft, pausedAt;
    private long shownSeconds = -1;

    public CountDownTimer() => FormatTimeLeft();

    public TimerParameters timerParameters
    {
        get;
        set
        {
            field = value;
            FormatTimeLeft();
        }
    } = new();

    /// <summary>Once, when the time has run out.</summary>
    public Action? TimeUp { get; set; }
    public bool isRunning { get; private set; }

    /// <summary>In seconds.</summary>
    public double TimeLeft
    {
        get => isRunning ? Math.Max(0, endsAt - Stage.RealTime) : heldLeft;
        set
        {
            heldLeft = Math.Max(0, value);
            endsAt = Stage.RealTime + heldLeft;
            FormatTimeLeft();
        }
    }

    /// <summary>Shows the timer and lets it run; without any time it hides.</summary>
    public void StartTimer(double seconds)
    {
        TimeLeft = seconds;
        Active = isRunning = seconds > 0;
    }

    /// <summary>Ends it at zero, without telling the listeners.</summary>
    public void EndTimer()
    {
        isRunning = false;
        TimeLeft = 0;
    }

    public void PauseTimer()
    {
        heldLeft = TimeLeft;
        isRunning = false;
    }

    public void ResumeTimer()
    {
        TimeLeft = heldLeft;
        isRunning = true;
    }

    protected override void Update()
    {
        if (!isRunning)
            return;
        if (TimeLeft > 0)
        {
            if (WholeSeconds != shownSeconds)
                FormatTimeLeft();
            return;
        }
        EndTimer();
        TimeUp?.Invoke();
    }

    // Time goes on for a held timer too while the program is away: only the player can hold it, not his absence.
    protected override void OnPause(bool paused)
    {
        if (paused)
            pausedAt = Stage.RealTime;
        else if (!isRunning)
            TimeLeft = heldLeft - (Stage.RealTime - pausedAt);
    }

    // A second shows until it is over.
    private long WholeSeconds => (long)Math.Ceiling(TimeLeft - 1e-6);

    private void FormatTimeLeft()
    {
        shownSeconds = WholeSeconds;
        var seconds = (int)Math.Min(shownSeconds, int.MaxValue);
        var form = timerParameters;
        var time = form.autoFormat ? ClockTime.GetAutoFormattedTime(seconds)
            : form.shortestFormat ? ClockTime.FormatCountDownTime(seconds, form.unitCounts)
            : ClockTime.FormatTime(seconds, form.unitCounts, form.shortFormat);
        var phrase = form.phrase == "" ? "TIME" : LocaleManager.I.GetLocaleString(form.phrase);
        Text = phrase.Contains("TIME", StringComparison.Ordinal) ? phrase.Replace("TIME", time.TrimEnd(), StringComparison.Ordinal) : $"{phrase} {time.TrimEnd()}";
    }
}
