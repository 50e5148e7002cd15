/*
 * Checks the synthesized sounds that the client's catalog holds. One test searches the client's
 * source text for names from AudioClipNames and looks each up as a Patch; the other measures the
 * samples of each take for peak, end and fading.
 */
using System.Text.RegularExpressions;
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Tests.Core;

public partial class CommonSoundsTests
{
    /// <summary>A name without a sound is silence, and nobody notices.</summary>
    [Fact]
    public void WhateverIsPlayedHasASound()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        // Works on source text, so a name in a comment counts as used too. A match that is no
        // field of AudioClipNames fails with an exception.
        var silent =
            from file in Directory.EnumerateFiles(FloorTests.ClientFolder, "*.cs", SearchOption.AllDirectories)
            from Match use in Use().Matches(File.ReadAllText(file))
            let name = (string)typeof(AudioClipNames).GetField(use.Groups["name"].Value)!.GetRawConstantValue()!
            where catalog.Find<Patch>(name) == null
            select $"{name} in {Path.GetFileName(file)}";
        Assert.Empty(silent);
    }

    [GeneratedRegex(@"\bAudioClipNames\.(?<name>\w+)")]
    private static partial Regex Use();

    [Fact]
    public void EverySoundIsHeardWithoutClippingAndRingsOut()
    {
        foreach (var (name, patch) in Catalog.From(typeof(Launch).Assembly).All<Patch>())
            foreach (var samples in patch.Takes.Select(static take => take.Value.Values))
            {
                // Widened to int first, because Math.Abs throws for the smallest short.
                var peak = samples.Max(sample => Math.Abs((int)sample));
                Assert.True(peak is > 1500 and < 30000, $"{name} has its peak at {peak}.");
                // Left and right samples alternate, so ^2 is the last left one. A loop must join
                // its own first sample, any other sound must end at 0.
                var seam = Math.Abs(samples[^2] - (patch.Loops ? samples[0] : 0));
                // The largest step between neighbouring left samples; a loop's seam may be no
                // rougher than that.
                var roughest = Enumerable.Range(1, samples.Length / 2 - 1).Max(i => Math.Abs(samples[2 * i] - samples[2 * i - 2]));
                Assert.True(seam <= (patch.Loops ? roughest : 1), $"{name} ends with a jump of {seam}.");
                Assert.True(patch.Loops || LastShare(samples) < .04, $"{name} is cut off while it rings.");
            }
    }

    /// <summary>How loud a sound still is when it is faded out, beside its loudest moment.</summary>
    private static double LastShare(short[] samples)
    {
        // A moment is 10 ms of both channels. The level is taken over the 10 ms that begin 30 ms
        // before the end.
        const int moment = 2 * Tone.Rate / 100, fade = 3 * moment;
        return Level(samples[^fade..^(fade - moment)]) / samples.Chunk(moment).Max(Level);

        static double Level(short[] part) => Math.Sqrt(part.Sum(static sample => (double)sample * sample) / part.Length);
    }
}
