namespace Ruzizezare.Engine;

/// <summary>A value that exists once per stage. Declare it as a static readonly field where other programs would keep a mutable static.</summary>
public sealed class StageLocal<T>(Func<T> start)
{
    public T Value
    {
        get => Stage.Current.Local(this, start);
        set => Stage.Current.SetLocal(this, value);
    }

    internal sealed class Box
    {
        public required T Value { get; set; }
    }
}
