namespace Ruzizezare.Engine.Synthesis;

/// <summary>A plucked string of gut or nylon.</summary>
/// <param name="softness">0 is plucked with a nail, 1 with the flesh of the thumb.</param>
public sealed class Plucked(float pitch, float seconds = 2.5f, float softness = .5f) : Tone
{
    private const float PluckedAt = .18f;

    public override float Seconds => seconds;

    protected internal override void Play(Span<float> samples, Random chance)
    {
        // A wave runs round the string and loses its edges on the way: each round is the mean of neighbours of the last one.
        var round = Rate / pitch - .5f;
        var whole = (int)round;
        var part = round - whole;
        var wave = Pluck(whole + 1, chance);
        var loss = MathF.Pow(FallOver(seconds), round);
        var (place, last) = (0, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            var next = place + 1 == wave.Length ? 0 : place + 1;
            // Between two samples, or high strings would be out of tune.
            var now = wave[next] * (1 - part) + wave[place] * part;
            samples[i] += now;
            wave[place] = loss * (now + last) / 2;
            last = now;
            place = next;
        }
    }

    private float[] Pluck(int length, Random chance)
    {
        var noise = new float[length];
        var smooth = 0f;
        var keep = .2f + .72f * softness;
        for (var round = 0; round < 2; round++)
            for (var i = 0; i < length; i++)
                noise[i] = smooth += (1 - keep) * (chance.NextSingle() * 2 - 1 - smooth);
        // Overtones that stand still where the finger is stay silent.
        var finger = (int)(length * PluckedAt);
        var wave = new float[length];
        for (var i = 0; i < length; i++)
            wave[i] = noise[i] - noise[(i + finger) % length];
        var loudest = wave.Max(MathF.Abs);
        for (var i = 0; i < length; i++)
            wave[i] /= loudest;
        return wave;
    }
}
