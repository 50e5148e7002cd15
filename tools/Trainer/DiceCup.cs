namespace Ruzizezare.Trainer;

/// <summary>Dice from a seed. Neighbouring seeds of the library's generator give dice that resemble each other; these don't.</summary>
internal sealed class DiceCup(long seed)
{
    private ulong state = Mix(Mix((ulong)seed + 0x632BE59BD9B4E019));

    public int Next(int count) => (int)((Next() >> 32) * (ulong)count >> 32);

    public float NextSingle() => (Next() >> 40) / (float)(1 << 24);

    public (int Die, int Other) Roll() => (1 + Next(6), 1 + Next(6));

    /// <summary>The first roll of a game, which is never a double.</summary>
    public (int Die, int Other) Toss()
    {
        while (true)
            if (Roll() is var roll && roll.Die != roll.Other)
                return roll;
    }

    private ulong Next() => Mix(state += 0x9E3779B97F4A7C15);

    private static ulong Mix(ulong value)
    {
        value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
        value = (value ^ value >> 27) * 0x94D049BB133111EB;
        return value ^ value >> 31;
    }
}
