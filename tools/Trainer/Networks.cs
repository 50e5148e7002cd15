/*
 * Fills a network's input and output weights with random numbers from a DiceCup, so the same seed
 * gives the same start.
 */
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

internal static class Networks
{
    /// <summary>Small random weights, so that the units learn different things.</summary>
    public static void Scatter(Network network, DiceCup dice)
    {
        // The bound is inclusive: there is one more row of weights than there are inputs.
        for (int input = 0; input <= network.Inputs; input++)
            Scatter(network.GetInputWeights(input), network.Units, dice);
        for (int output = 0; output < Outlook.Count; output++)
            Scatter(network.GetOutputWeights(output), network.Units, dice);
    }

    private static void Scatter(Span<float> weights, int units, DiceCup dice)
    {
        // Draws from -0.1 up to but not including 0.1: a draw of 0.75 gives 0.05. Only the first
        // units entries are set.
        foreach (ref float weight in weights[..units])
            weight = (dice.NextSingle() - .5f) / 5;
    }
}
