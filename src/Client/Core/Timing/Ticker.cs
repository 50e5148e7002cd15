namespace Ruzizezare.Client.Core;

/// <summary>A countdown by the second over remaining seconds that its owner keeps. At 0 it rests until the owner writes a new time.</summary>
public sealed class Ticker
{
    private Func<float>? getTimeLeft;
    private Action<float>? setTimeLeft;
    private bool paused;

    /// <summary>After every second that was taken off.</summary>
    public Action? tickerUpdateCallback;

    /// <summary>Once, when the time has run out.</summary>
    public Action? tickerEndCallback;

    /// <summary>Its name in the log.</summary>
    public string? Id { get; init; }

    /// <summary>Does not count; time that the program is away is taken off all the same.</summary>
    public bool Paused
    {
        get => paused;
        set
        {
            Debug.Log($"Setting Pause for ticker {Id} - {value}. Existing value: {paused}");
            paused = value;
        }
    }

    /// <summary>Time that the program is away is not taken off.</summary>
    public bool StopTimeUpdateOnAppPaused { get; set; }

    public float TimeLeft
    {
        get => getTimeLeft?.Invoke() ?? 0;
        set => setTimeLeft?.Invoke(value);
    }

    public void SetTimeLeft(Func<float>? getter, Action<float>? setter)
    {
        getTimeLeft = getter;
        setTimeLeft = setter;
    }

    public void UpdateTime(float delta)
    {
        if (!Paused && TakeOff(delta))
            tickerUpdateCallback?.Invoke();
    }

    internal void ComeBack(float secondsAway)
    {
        if (!StopTimeUpdateOnAppPaused)
            TakeOff(secondsAway);
    }

    /// <summary>False when there was nothing left to take from.</summary>
    private bool TakeOff(float seconds)
    {
        var left = TimeLeft;
        if (setTimeLeft == null || !(left > 0))
            return false;
        // Written before the listeners are told, so that they may set a new time.
        TimeLeft = Math.Max(0, left - seconds);
        if (left <= seconds)
            tickerEndCallback?.Invoke();
        return true;
    }
}
