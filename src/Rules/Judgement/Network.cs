using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ruzizezare.Rules.Judgement;

/// <summary>
/// A small neural network: what is seen of a board, one layer of units, and the five chances of an <see cref="Outlook"/>. The weights of an
/// input lie side by side, so that only the few inputs that are not zero cost time. Products are added by estimate: a published program runs on
/// processors that cannot add them exactly in one step, and would take five times as long.
/// </summary>
internal sealed class Network
{
    /// <summary>Room for the chances in whole vectors of any machine.</summary>
    private const int OutputRoom = 16;

    private readonly float[] inputWeights; // one row an input, and one for the bias
    private readonly float[] outputWeights; // one row an output
    private readonly float[] outputBias = new float[OutputRoom];

    public Network(int inputs, int units)
    {
        Inputs = inputs;
        Units = units;
        // Whole groups of vectors, see AddInputs. The units that fill them up have no weight.
        Stride = (units + Group - 1) / Group * Group;
        inputWeights = new float[(inputs + 1) * Stride];
        outputWeights = new float[Outlook.Count * Stride];
    }

    public int Inputs { get; }
    public int Units { get; }
    public int Stride { get; }

    /// <summary>All that it has learned.</summary>
    public IReadOnlyList<float[]> Weights => [inputWeights, outputWeights, outputBias];

    private static int Group => 10 * Vector<float>.Count;

    public Span<float> GetInputWeights(int input) => inputWeights.AsSpan(input * Stride, Stride);

    public Span<float> GetBias() => GetInputWeights(Inputs);

    public Span<float> GetOutputWeights(int output) => outputWeights.AsSpan(output * Stride, Stride);

    public Span<float> GetOutputBias() => outputBias.AsSpan(0, Outlook.Count);

    /// <summary>Adds the weights of some inputs to the sums of the units.</summary>
    public void AddInputs(ReadOnlySpan<float> sums, in InputList inputs, Span<float> result)
    {
        ref float weights = ref MemoryMarshal.GetArrayDataReference(inputWeights);
        ref float source = ref MemoryMarshal.GetReference(sums[..Stride]);
        ref float target = ref MemoryMarshal.GetReference(result[..Stride]);
        var indices = inputs.Indices;
        var values = inputs.Values;
        nuint width = (nuint)Vector<float>.Count;
        // Each step waits for the one before it, so ten sums go on side by side.
        for (nuint unit = 0; unit < (nuint)Stride; unit += 10 * width)
        {
            ref float column = ref Unsafe.Add(ref weights, unit);
            ref float start = ref Unsafe.Add(ref source, unit);
            ref float end = ref Unsafe.Add(ref target, unit);
            var sum0 = Vector.LoadUnsafe(ref start);
            var sum1 = Vector.LoadUnsafe(ref start, width);
            var sum2 = Vector.LoadUnsafe(ref start, 2 * width);
            var sum3 = Vector.LoadUnsafe(ref start, 3 * width);
            var sum4 = Vector.LoadUnsafe(ref start, 4 * width);
            var sum5 = Vector.LoadUnsafe(ref start, 5 * width);
            var sum6 = Vector.LoadUnsafe(ref start, 6 * width);
            var sum7 = Vector.LoadUnsafe(ref start, 7 * width);
            var sum8 = Vector.LoadUnsafe(ref start, 8 * width);
            var sum9 = Vector.LoadUnsafe(ref start, 9 * width);
            for (int i = 0; i < indices.Length; i++)
            {
                ref float row = ref Unsafe.Add(ref column, indices[i] * Stride);
                var value = new Vector<float>(values[i]);
                sum0 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row), sum0);
                sum1 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, width), sum1);
                sum2 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, 2 * width), sum2);
                sum3 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, 3 * width), sum3);
                sum4 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, 4 * width), sum4);
                sum5 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, 5 * width), sum5);
                sum6 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, 6 * width), sum6);
                sum7 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, 7 * width), sum7);
                sum8 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, 8 * width), sum8);
                sum9 = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref row, 9 * width), sum9);
            }
            sum0.StoreUnsafe(ref end);
            sum1.StoreUnsafe(ref end, width);
            sum2.StoreUnsafe(ref end, 2 * width);
            sum3.StoreUnsafe(ref end, 3 * width);
            sum4.StoreUnsafe(ref end, 4 * width);
            sum5.StoreUnsafe(ref end, 5 * width);
            sum6.StoreUnsafe(ref end, 6 * width);
            sum7.StoreUnsafe(ref end, 7 * width);
            sum8.StoreUnsafe(ref end, 8 * width);
            sum9.StoreUnsafe(ref end, 9 * width);
        }
    }

    /// <summary>Turns the sums into what the units say, and gives what follows from that.</summary>
    /// <param name="guess">What is known beforehand, as the logarithm of the odds.</param>
    public Outlook GetOutlook(Span<float> units, in Outlook guess)
    {
        ref float unit = ref MemoryMarshal.GetReference(units[..Stride]);
        ref float weights = ref MemoryMarshal.GetArrayDataReference(outputWeights);
        Vector<float> win = default, winDouble = default, winTriple = default, loseDouble = default, loseTriple = default;
        for (int i = 0; i < Stride; i += Vector<float>.Count)
        {
            var value = Sigmoid.Of(Vector.LoadUnsafe(ref unit, (nuint)i));
            value.StoreUnsafe(ref unit, (nuint)i);
            win = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref weights, (nuint)i), win);
            winDouble = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref weights, (nuint)(i + Stride)), winDouble);
            winTriple = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref weights, (nuint)(i + 2 * Stride)), winTriple);
            loseDouble = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref weights, (nuint)(i + 3 * Stride)), loseDouble);
            loseTriple = Vector.MultiplyAddEstimate(value, Vector.LoadUnsafe(ref weights, (nuint)(i + 4 * Stride)), loseTriple);
        }
        Span<float> chances =
        [
            Vector.Sum(win) + guess.Win + outputBias[0],
            Vector.Sum(winDouble) + guess.WinDouble + outputBias[1],
            Vector.Sum(winTriple) + guess.WinTriple + outputBias[2],
            Vector.Sum(loseDouble) + guess.LoseDouble + outputBias[3],
            Vector.Sum(loseTriple) + guess.LoseTriple + outputBias[4],
            0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
        ];
        for (int i = 0; i < Outlook.Count; i += Vector<float>.Count)
            Sigmoid.Of(new Vector<float>(chances[i..])).CopyTo(chances[i..]);
        return new Outlook(chances[0], chances[1], chances[2], chances[3], chances[4]);
    }
}
