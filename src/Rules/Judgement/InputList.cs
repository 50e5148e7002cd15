namespace Ruzizezare.Rules.Judgement;

/// <summary>What a network is told of a board, or of what changes on it: the inputs that are not zero.</summary>
internal ref struct InputList(Span<int> indices, Span<float> values)
{
    /// <summary>More than any two boards differ in: thirty inputs for the checkers of each, and what follows from them.</summary>
    public const int Capacity = 100;

    private readonly Span<int> indices = indices;
    private readonly Span<float> values = values;

    public int Count { get; private set; }

    public readonly ReadOnlySpan<int> Indices => indices[..Count];

    public readonly ReadOnlySpan<float> Values => values[..Count];

    public void Clear() => Count = 0;

    public void Add(int index, float value)
    {
        indices[Count] = index;
        values[Count++] = value;
    }

    public void AddUnlessZero(int index, float value)
    {
        // Without a branch that the processor would have to guess.
        indices[Count] = index;
        values[Count] = value;
        Count += value != 0 ? 1 : 0;
    }
}
