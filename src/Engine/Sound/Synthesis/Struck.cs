namespace Ruzizezare.Engine.Synthesis;

/// <summary>An overtone of a struck body: its pitch against the lowest one, its strength, and how long it rings.</summary>
public readonly record struct Overtone(float Ratio, float Level, float Seconds);

/// <summary>What a struck thing is made of. Contact is the bare noise of the touch.</summary>
public sealed record Body(float Contact, params Overtone[] Overtones)
{
    /// <summary>A thick board, as under checkers.</summary>
    public static readonly Body Board = new(
        .35f, new(1, 1, .11f), new(2.27f, .7f, .07f), new(4.05f, .5f, .045f), new(6.9f, .4f, .03f), new(10.6f, .25f, .018f));

    /// <summary>Small and hard: dice, checkers against each other.</summary>
    public static readonly Body Ivory = new(.35f, new(1, 1, .03f), new(1.53f, .8f, .026f), new(2.31f, .5f, .016f), new(3.2f, .35f, .012f));

    /// <summary>A tuned wooden bar over a tube.</summary>
    public static readonly Body Marimba = new(.08f, new(1, 1, .9f), new(3.93f, .28f, .22f), new(9.2f, .1f, .07f));

    /// <summary>A plucked metal tongue on a wooden box.</summary>
    public static readonly Body Kalimba = new(.1f, new(1, 1, 1.3f), new(2.02f, .12f, .5f), new(5.4f, .16f, .16f), new(8.9f, .07f, .08f));

    public static readonly Body Bell = new(
        .02f, new(1, 1, 1.8f), new(2, .5f, 1.3f), new(2.76f, .28f, .8f), new(4.07f, .2f, .5f), new(5.43f, .14f, .35f), new(8.2f, .06f, .2f));

    /// <summary>Thin discs of metal: coins.</summary>
    public static readonly Body Coin = new(
        .12f, new(1, .8f, .22f), new(1.47f, 1, .3f), new(2.09f, .6f, .24f), new(2.56f, .5f, .16f), new(3.4f, .3f, .1f));
}

/// <summary>A body that is hit once and rings out.</summary>
/// <param name="hardness">1 hits hard; .5 takes half of the strength off every further octave of overtones.</param>
public sealed class Struck(Body body, float pitch, float hardness = 1) : Tone
{
    private const float HighestPitch = 19000, ContactSeconds = .005f, ContactEdge = .35f;

    public override float Seconds => Math.Max(ContactSeconds, body.Overtones.Max(overtone => overtone.Seconds));

    protected internal override void Play(Span<float> samples, Random chance)
    {
        var loudness = body.Overtones.Sum(overtone => overtone.Level);
        foreach (var overtone in body.Overtones)
            Ring(samples, pitch * overtone.Ratio, overtone.Level / loudness * MathF.Pow(hardness, MathF.Log2(overtone.Ratio)), overtone.Seconds);
        Touch(samples, chance);
    }

    /// <summary>A wave that dies away, each sample made from the two before it.</summary>
    private static void Ring(Span<float> samples, float pitch, float level, float seconds)
    {
        if (pitch > HighestPitch)
            return;
        var angle = MathF.Tau * pitch / Rate;
        var fall = FallOver(seconds);
        var (turn, loss) = (2 * fall * MathF.Cos(angle), fall * fall);
        var (before, now) = (0f, level * fall * MathF.Sin(angle));
        var length = Math.Min(samples.Length, (int)(seconds * Rate));
        for (var i = 0; i < length; i++)
        {
            samples[i] += now;
            (before, now) = (now, turn * now - loss * before);
        }
    }

    private void Touch(Span<float> samples, Random chance)
    {
        var level = body.Contact * hardness;
        var fall = FallOver(ContactSeconds);
        var length = Math.Min(samples.Length, (int)(ContactSeconds * Rate));
        var smooth = 0f;
        for (var i = 0; i < length; i++, level *= fall)
            samples[i] += level * (smooth += ContactEdge * (chance.NextSingle() * 2 - 1 - smooth));
    }
}
