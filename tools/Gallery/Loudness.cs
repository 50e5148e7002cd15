namespace Ruzizezare.Gallery;

/// <summary>How loud something is to the ear, in LUFS (ITU-R BS.1770): its loudest moment of a given length.</summary>
internal static class Loudness
{
    private const int Rate = 48000;
    private const double Step = .01, Silence = -99;

    /// <param name="samples">Left and right in turn.</param>
    public static double Loudest(float[] samples, double seconds)
    {
        var power = Power(samples);
        var window = Math.Min((int)(seconds * Rate), power.Length);
        var (sum, most) = (0d, 0d);
        for (var i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= window ? power[i - window] : 0);
            if (i >= window - 1 && i % (int)(Step * Rate) == 0 || i == power.Length - 1)
                most = Math.Max(most, sum);
        }
        return most <= 0 ? Silence : -.691 + 10 * Math.Log10(most / window);
    }

    /// <summary>Both sides together, weighed as a head in front of them does.</summary>
    private static double[] Power(float[] samples)
    {
        var power = new double[samples.Length / 2];
        for (var side = 0; side < 2; side++)
        {
            Filter head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, .73248077421585);
            Filter depth = new(1, -2, 1, -1.99004745483398, .99007225036621);
            for (var i = 0; i < power.Length; i++)
            {
                var heard = depth.Take(head.Take(samples[2 * i + side]));
                power[i] += heard * heard;
            }
        }
        return power;
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double first, second;

        public double Take(double value)
        {
            var heard = b0 * value + first;
            first = b1 * value - a1 * heard + second;
            second = b2 * value - a2 * heard;
            return heard;
        }
    }
}
