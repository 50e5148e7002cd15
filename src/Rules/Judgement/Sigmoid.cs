using System.Numerics;

namespace Ruzizezare.Rules.Judgement;

/// <summary>1 / (1 + exp(−x)) for a whole vector, to seven digits less one or two. The library's own exponential takes five times as long.</summary>
internal static class Sigmoid
{
    private const float Limit = 60;

    public static Vector<float> Of(Vector<float> x)
    {
        var power = Vector.Min(Vector.Max(x, new Vector<float>(-Limit)), new Vector<float>(Limit)) * -1.44269504f;
        var whole = Vector.Floor(power + new Vector<float>(.5f));
        var rest = power - whole;

        // 2^rest by its series, 2^whole by the exponent of the float.
        var exp = new Vector<float>(.00133336f);
        exp = Vector.MultiplyAddEstimate(exp, rest, new Vector<float>(.00961813f));
        exp = Vector.MultiplyAddEstimate(exp, rest, new Vector<float>(.0555041f));
        exp = Vector.MultiplyAddEstimate(exp, rest, new Vector<float>(.24022651f));
        exp = Vector.MultiplyAddEstimate(exp, rest, new Vector<float>(.69314718f));
        exp = Vector.MultiplyAddEstimate(exp, rest, Vector<float>.One);
        var scale = Vector.AsVectorSingle(Vector.ShiftLeft(Vector.ConvertToInt32(whole) + new Vector<int>(127), 23));
        return Vector<float>.One / Vector.MultiplyAddEstimate(exp, scale, Vector<float>.One);
    }
}
