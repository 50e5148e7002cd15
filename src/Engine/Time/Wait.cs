namespace Ruzizezare.Engine;

/// <summary>What a routine can wait for.</summary>
public abstract class Wait
{
    internal enum Moment { Frame, EndOfFrame }

    internal virtual Moment When => Moment.Frame;

    internal virtual void Begin(Stage stage)
    {
    }

    internal abstract bool IsOver(Stage stage);

    public static Wait Seconds(double seconds) => new Clock(seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    /// <summary>After all updates of this frame, before it is drawn.</summary>
    public static Wait EndOfFrame { get; } = new At(Moment.EndOfFrame);

    private sealed class Clock(double seconds) : Wait
    {
        private double end;

        internal override void Begin(Stage stage) => end = stage.Time + seconds;

        // Sums of frame times end a hair short of round figures.
        internal override bool IsOver(Stage stage) => stage.Time >= end - 1e-6;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver(Stage stage) => condition();
    }

    private sealed class At(Moment moment) : Wait
    {
        internal override Moment When => moment;

        internal override bool IsOver(Stage stage) => true;
    }
}
