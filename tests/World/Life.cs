namespace Ruzizezare.Worlds;

/// <summary>What a client lives in a world.</summary>
public sealed class Life(World world, Action<double> live) : IDisposable
{
    /// <summary>Where the client is led by a story of its own.</summary>
    internal Stories.Story? Story { get; } = Stories.Current;

    /// <summary>Up to which moment the client has lived.</summary>
    public TimeSpan Lived { get; internal set; }

    /// <summary>The client has lived a frame.</summary>
    public void OnLived(double seconds)
    {
        Lived += TimeSpan.FromSeconds(seconds);
        world.OnLived(this);
    }

    public void Dispose() => world.Leave(this);

    internal void Live(TimeSpan time) => live(time.TotalSeconds);
}
