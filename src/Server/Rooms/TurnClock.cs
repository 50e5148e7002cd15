namespace Ruzizezare.Server.Rooms;

/// <summary>The time of one turn: first the turn's own, then the player's reserve, which has to last for the whole game.</summary>
internal sealed class TurnClock(TimeProvider clock, Mailbox mailbox)
{
    /// <summary>Clients start counting when their animations are over.</summary>
    private static readonly TimeSpan grace = TimeSpan.FromSeconds(3);

    private readonly Alarm alarm = new(clock, mailbox);
    private TimeSpan left; // at the start or when it was last paused, reserve included
    private TimeSpan reserve;
    private long started;
    private bool isRunning;
    private Action onTimeUp = static () => { };

    public bool IsRunning => alarm.IsSet;

    public float ReserveLeft => (float)Math.Clamp(Left.TotalSeconds, 0, reserve.TotalSeconds);

    /// <summary>What a clock shows of the turn that starts in the middle of it. It must never promise time that the others don't see.</summary>
    public float TurnShown => (float)Math.Max(0, (Left - grace - reserve).TotalSeconds);

    public float ReserveShown => (float)Math.Clamp((Left - grace).TotalSeconds, 0, reserve.TotalSeconds);

    public float AllShown => TurnShown + ReserveShown;

    private TimeSpan Left => isRunning ? left - clock.GetElapsedTime(started) : left;

    public void Start(float turnTime, float reserveTime, Action onTimeUp)
    {
        reserve = TimeSpan.FromSeconds(reserveTime);
        left = TimeSpan.FromSeconds(turnTime) + grace + reserve;
        this.onTimeUp = onTimeUp;
        Resume();
    }

    public void Pause()
    {
        left = Left;
        isRunning = false;
        alarm.Stop();
    }

    public void Resume()
    {
        started = clock.GetTimestamp();
        isRunning = true;
        alarm.Set(left > TimeSpan.Zero ? left : TimeSpan.Zero, onTimeUp);
    }
}
