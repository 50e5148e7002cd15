/*
 * Does one step of gradient descent per call to Teach: a forward pass fills units, the errors move
 * the output weights, and slopes carries them back to the bias and input rows. Both buffers are
 * overwritten by each call, so calls on one Teacher must not overlap.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Moves the weights of a network so that it sees a board a little more as it should have.</summary>
internal sealed class Teacher(Network network)
{
    private readonly float[] units = new float[network.Stride];
    private readonly float[] slopes = new float[network.Stride];

    public void Teach(in InputList inputs, in Outlook guess, in Outlook target, float rate)
    {
        network.AddInputs(network.GetBias(), in inputs, units);
        var seen = network.GetOutlook(units, in guess);
        ReadOnlySpan<float> errors =
        [
            target.Win - seen.Win, target.WinDouble - seen.WinDouble, target.WinTriple - seen.WinTriple,
            target.LoseDouble - seen.LoseDouble, target.LoseTriple - seen.LoseTriple,
        ];

        var unit = Vectors(units);
        var slope = Vectors(slopes);
        slope.Clear();
        for (int output = 0; output < errors.Length; output++)
        {
            float step = rate * errors[output];
            network.GetOutputBias()[output] += step;
            var weights = Vectors(network.GetOutputWeights(output));
            for (int i = 0; i < weights.Length; i++)
            {
                // Reads the weight before the next line changes it, so the error goes back through
                // the weights that made the guess. An error of .5 at rate .1 gives a step of .05.
                slope[i] += step * weights[i];
                weights[i] += step * unit[i];
            }
        }
        // The slope of a sigmoid, from its own output: .25 at .5, near 0 at either end.
        for (int i = 0; i < slope.Length; i++)
            slope[i] *= unit[i] * (Vector<float>.One - unit[i]);
        Step(network.GetBias(), 1);
        for (int i = 0; i < inputs.Count; i++)
            Step(network.GetInputWeights(inputs.Indices[i]), inputs.Values[i]);
    }

    private void Step(Span<float> row, float value)
    {
        var weights = Vectors(row);
        var slope = Vectors(slopes);
        for (int i = 0; i < weights.Length; i++)
            weights[i] += value * slope[i];
    }

    /// <summary>
    /// The cast drops a remainder, so rows must hold a whole number of vectors.
    /// </summary>
    private static Span<Vector<float>> Vectors(Span<float> numbers) => MemoryMarshal.Cast<float, Vector<float>>(numbers);
}
