using Ruzizezare.Client.Core;
using Ruzizezare.Engine;
using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Tests.Core;

public class CommonSoundsTests
{
    [Fact]
    public void EverySoundIsHeardWithoutClippingAndEndsWithoutAClick()
    {
        foreach (var (name, patch) in Catalog.From(typeof(Launch).Assembly).All<Patch>())
        {
            var samples = patch.Samples.Values;
            var peak = samples.Max(sample => Math.Abs((int)sample));
            Assert.True(peak is > 1500 and < 30000, $"{name} has its peak at {peak}.");
            var seam = Math.Abs(samples[^2] - (patch.Loops ? samples[0] : 0));
            var roughest = Enumerable.Range(1, samples.Length / 2 - 1).Max(i => Math.Abs(samples[2 * i] - samples[2 * i - 2]));
            Assert.True(seam <= (patch.Loops ? roughest : 1), $"{name} ends with a jump of {seam}.");
        }
    }
}
