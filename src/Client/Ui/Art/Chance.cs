namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// Scatters the parts of a picture. The same seed gives the same picture on every machine and in every release,
/// which the runtime's own source does not promise.
/// </summary>
public struct Chance(uint seed)
{
    private uint state = seed;

    /// <summary>From 0 up to 1.</summary>
    public float Next()
    {
        state += 0x6D2B79F5;
        var t = (state ^ state >> 15) * (1 | state);
        t = t + (t ^ t >> 7) * (61 | t) ^ t;
        return (t ^ t >> 14) / 4294967296f;
    }
}
