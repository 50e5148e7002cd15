using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

/// <summary>Some sequences of a widget that end together, mostly when it is hidden.</summary>
public sealed class TweenSequenceTracker
{
    private readonly List<Sequence> activeSequences = [];

    public void StartNewSequence(Sequence sequence)
    {
        activeSequences.Add(sequence);
        sequence.OnKill(() => activeSequences.Remove(sequence)).Play();
    }

    public void KillAllSequences()
    {
        foreach (var sequence in activeSequences.ToArray())
            sequence.Kill();
    }
}
