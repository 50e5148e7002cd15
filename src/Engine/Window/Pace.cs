namespace Ruzizezare.Engine;

/// <summary>When the next frame is due: in step with the display where that can be waited for, by the clock otherwise.</summary>
internal sealed class Pace(Screen screen)
{
    // Where the display sets the beat, asking a little early leaves the last bit of waiting to it.
    private const double Early = .001;
    private const float CommonRefreshRate = 60;
    private const float Tolerance = .1f; // displays say 59.94 or 119.88
    private (float Refresh, int Wanted) beat;
    private double period, due;
    private Instant began;

    public bool IsDue => RealClock.Now >= due;

    public int MillisecondsLeft(int wantedRate)
    {
        var now = (screen.RefreshRate, wantedRate);
        if (beat != now)
            Change(now.RefreshRate, wantedRate);
        return (int)Math.Ceiling(Math.Max(0, due - RealClock.Now) * 1000);
    }

    /// <summary>Starts a frame. Returns the seconds since the last one started.</summary>
    public double Begin()
    {
        var now = Instant.Now;
        var passed = now.Since(began);
        began = now;
        due = Math.Max(due + period, now.Seconds);
        return passed;
    }

    /// <summary>Forgets the time before this moment.</summary>
    public void Restart()
    {
        began = Instant.Now;
        due = began.Seconds;
    }

    /// <summary>How many refreshes of the display one frame lasts: rather more frames than wanted than fewer, and all of one length.</summary>
    internal static int CountRefreshes(float display, int wanted) => Math.Max(1, (int)(display / wanted + Tolerance));

    private void Change(float refresh, int wanted)
    {
        beat = (refresh, wanted);
        var display = refresh > 0 ? refresh : CommonRefreshRate;
        var nth = CountRefreshes(display, wanted);
        period = screen.WaitForRefresh(nth) ? nth / display - Early : 1d / wanted;
    }
}
