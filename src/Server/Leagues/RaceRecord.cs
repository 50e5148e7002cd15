namespace Ruzizezare.Server.Leagues;

/// <summary>A race that a player has started.</summary>
internal abstract class RaceRecord
{
    public DateTimeOffset Began;

    /// <summary>By a clock that was later than it is now. If that was the right one, it comes to this time again.</summary>
    public DateTimeOffset? BeganLater;

    /// <summary>The player's own when the race began. No rival has it, and they stay who they are when he takes another one.</summary>
    public string? Face;

    /// <summary>A race that begins in the future would last until then, so it begins now. True if that has changed.</summary>
    public bool Mend(DateTimeOffset now)
    {
        if (Began > now)
            (Began, BeganLater) = (now, BeganLater ?? Began);
        else if (BeganLater <= now)
            (Began, BeganLater) = (BeganLater.Value, null);
        else
            return false;
        return true;
    }
}

/// <summary>How an invented player collects points.</summary>
internal static class RacePace
{
    /// <param name="end">What he has when the race is over.</param>
    /// <param name="luck">From 0 to 1: the last point comes by chance, and not always in the last moment, when nobody can answer it.</param>
    /// <param name="progress">From 0 at the start of the race to 1 at its end.</param>
    public static int GetScore(int end, double luck, double pace, double progress) => (int)((end + luck) * Math.Pow(progress, pace));
}
