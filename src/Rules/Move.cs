namespace Ruzizezare.Rules;

/// <summary>One checker taken from one <see cref="Place"/> to another with some of the dice, which stand as bits of their positions in the
/// roll.</summary>
public readonly record struct Move(int From, int To, int Dice)
{
    public bool BearsOff => To == Place.Tray;

    /// <summary>The values of its dice in the roll that it was found for.</summary>
    public List<int> GetSteps(ReadOnlySpan<int> roll)
    {
        var steps = new List<int>(roll.Length);
        for (int i = 0; i < roll.Length; i++)
            if ((Dice >> i & 1) != 0)
                steps.Add(roll[i]);
        return steps;
    }
}

/// <summary>Collects moves without allocating.</summary>
public ref struct MoveList(Span<Move> buffer)
{
    private readonly Span<Move> buffer = buffer;

    public int Count { get; private set; }

    public readonly ReadOnlySpan<Move> Found => buffer[..Count];

    public void Add(Move move) => buffer[Count++] = move;
}
