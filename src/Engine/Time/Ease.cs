/*
 * Turns the share of time that has passed into the share of the way to show. Most shapes are plain
 * formulas kept in shared fields; OutBackBy and Curve build further ones from numbers, and two of
 * the fields come from them. No shape keeps state, so one can serve many tweens at once.
 */
namespace Ruzizezare.Engine;

/// <summary>How a movement spreads over its time: from 0 to 1 both ways, some of them going beyond on their way.</summary>
public delegate float Ease(float t);

public static class Eases
{
    private const float Overshoot = 1.70158f;

    public static readonly Ease Linear = t => t;
    public static readonly Ease InQuad = t => t * t;
    public static readonly Ease OutQuad = t => t * (2 - t);
    public static readonly Ease InOutQuad = t => t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
    public static readonly Ease OutCubic = t => 1 - MathF.Pow(1 - t, 3);
    public static readonly Ease OutQuart = t => 1 - MathF.Pow(1 - t, 4);
    /// <summary>
    /// The formula alone would give 2^-10, about 0.001, at the start; the test makes it exactly 0.
    /// </summary>
    public static readonly Ease InExpo = t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));
    public static readonly Ease OutExpo = t => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t);
    public static readonly Ease InCirc = t => 1 - MathF.Sqrt(1 - t * t);
    public static readonly Ease InSine = t => 1 - MathF.Cos(t * MathF.PI / 2);
    public static readonly Ease OutSine = t => MathF.Sin(t * MathF.PI / 2);
    public static readonly Ease InBack = t => t * t * ((Overshoot + 1) * t - Overshoot);
    public static readonly Ease OutBack = OutBackBy(Overshoot);

    public static readonly Ease OutBounce = Bounce;

    /// <summary>The house's own way out: quick at first, then a long settling. cubic(.2, .8, .2, 1)</summary>
    public static readonly Ease Out = Curve(.2f, .8f, .2f, 1);

    /// <summary>Arrives with an overshoot of 6 %.</summary>
    public static readonly Ease Spring = OutBackBy(1.2f);

    /// <summary>
    /// At t = 0 the last factor is -1, which gives 0; at t = 1 the square is 0, which gives 1.
    /// Between them the peak lies 4o³ / (27(o + 1)²) above 1: about 0.1 for an overshoot of
    /// 1.70158.
    /// </summary>
    public static Ease OutBackBy(float overshoot) => t => 1 + (t - 1) * (t - 1) * ((overshoot + 1) * (t - 1) + overshoot);

    /// <summary>A cubic curve from (0,0) to (1,1) with two control points.</summary>
    public static Ease Curve(float x1, float y1, float x2, float y2) => t =>
    {
        if (t is <= 0 or >= 1)
            return Math.Clamp(t, 0, 1);
        // Time is the curve's x, so the s that belongs to it is searched by halving. That needs x
        // to rise with s, which holds while x1 and x2 lie within 0 to 1. Sixteen rounds bring s to
        // within 1/65536.
        float low = 0, high = 1, s = t;
        for (var i = 0; i < 16; i++)
        {
            if (Bezier(s, x1, x2) < t)
                low = s;
            else
                high = s;
            s = (low + high) / 2;
        }
        return Bezier(s, y1, y2);
    };

    private static float Bezier(float s, float a, float b) => 3 * (1 - s) * (1 - s) * s * a + 3 * (1 - s) * s * s * b + s * s * s;

    /// <summary>
    /// Four parabolas, each moved so that its lowest point lies inside its piece and raised so that
    /// neighbours meet at 1. For t = 0.5 the second applies: 7.5625 * (0.5 - 0.5455)² + 0.75 is
    /// about 0.766.
    /// </summary>
    private static float Bounce(float t)
    {
        const float strength = 7.5625f;
        switch (t)
        {
            case < 1 / 2.75f:
                return strength * t * t;
            case < 2 / 2.75f:
                t -= 1.5f / 2.75f;
                return strength * t * t + .75f;
            case < 2.5f / 2.75f:
                t -= 2.25f / 2.75f;
                return strength * t * t + .9375f;
            default:
                t -= 2.625f / 2.75f;
                return strength * t * t + .984375f;
        }
    }
}
