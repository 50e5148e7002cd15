/*
 * Saves a network as two 16-bit sizes followed by half-precision weights, and loads it back; both
 * directions walk the rows through ForEachRow, so their order matches.
 */
using System.IO;

namespace Ruzizezare.Rules.Judgement;

/// <summary>What a network has learned, as the trainer writes it: 16 bits a weight.</summary>
internal static class WeightFile
{
    public static Network Read(Stream stream)
    {
        // Disposing the reader also closes the caller's stream.
        using var reader = new BinaryReader(stream);
        // Arguments evaluate left to right: inputs first, then units, as Write puts them.
        var network = new Network(reader.ReadUInt16(), reader.ReadUInt16());
        ForEachRow(network, row =>
        {
            foreach (ref float weight in row)
                weight = (float)reader.ReadHalf();
        });
        return network;
    }

    public static void Write(Network network, Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write((ushort)network.Inputs);
        writer.Write((ushort)network.Units);
        ForEachRow(network, row =>
        {
            foreach (float weight in row)
                writer.Write((Half)weight);
        });
    }

    /// <summary>
    /// This order is the file format; changing it would load existing files into the wrong weights.
    /// </summary>
    private static void ForEachRow(Network network, Action<Span<float>> action)
    {
        // Inclusive bound: 2 inputs give three rows, 0 to 2.
        for (int input = 0; input <= network.Inputs; input++)
            action(network.GetInputWeights(input)[..network.Units]);
        for (int output = 0; output < Outlook.Count; output++)
            action(network.GetOutputWeights(output)[..network.Units]);
        action(network.GetOutputBias());
    }
}
