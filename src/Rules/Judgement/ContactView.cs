namespace Ruzizezare.Rules.Judgement;

/// <summary>
/// Looks at boards with contact. The boards that a roll leads to resemble each other, so the network's sums are kept for one of them, and for
/// the others only what differs is added.
/// </summary>
/// <param name="seesShots">A beginner doesn't think of the rolls that hit.</param>
internal sealed class ContactView(Network network, bool seesShots)
{
    public const int InputCount = PlaceInputs.Count + ContactSigns.Count;

    private readonly float[] knownSums = network.GetBias().ToArray();
    private readonly float[] knownSigns = new float[ContactSigns.Count];
    private Board known;

    // Room for one look. On the stack it would have to be cleared each time.
    private readonly int[] indices = new int[InputList.Capacity];
    private readonly float[] values = new float[InputList.Capacity];
    private readonly float[] signs = new float[ContactSigns.Count];
    private readonly float[] units = new float[network.Stride];

    /// <summary>All that is seen of a board.</summary>
    public static void AddInputs(in Board board, bool seesShots, Span<float> signs, ref InputList inputs)
    {
        PlaceInputs.Add(default, in board, ref inputs);
        ContactSigns.Read(in board, seesShots, signs);
        for (int i = 0; i < signs.Length; i++)
            inputs.AddUnlessZero(PlaceInputs.Count + i, signs[i]);
    }

    /// <summary>Takes a board as the one that the next ones are compared with.</summary>
    public void Know(in Board board)
    {
        var inputs = new InputList(indices, values);
        AddInputs(in board, seesShots, knownSigns, ref inputs);
        network.AddInputs(network.GetBias(), in inputs, knownSums);
        known = board;
    }

    public Outlook Judge(in Board board)
    {
        var inputs = new InputList(indices, values);
        PlaceInputs.Add(in known, in board, ref inputs);
        ContactSigns.Read(in board, seesShots, signs);
        for (int i = 0; i < signs.Length; i++)
            inputs.AddUnlessZero(PlaceInputs.Count + i, signs[i] - knownSigns[i]);

        network.AddInputs(knownSums, in inputs, units);
        return network.GetOutlook(units, default);
    }
}
