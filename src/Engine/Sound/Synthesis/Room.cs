namespace Ruzizezare.Engine.Synthesis;

/// <summary>Eight ways between the walls. What comes back on one goes out again on all of them, a little softer and duller.</summary>
internal sealed class Room
{
    private const float Dullness = .35f;
    private static readonly int[] Ways = [491, 617, 743, 887, 1049, 1213, 1399, 1571];
    private readonly float[][] air = [.. Ways.Select(way => new float[way])];
    private readonly int[] places = new int[Ways.Length];
    private readonly float[] back = new float[Ways.Length];
    private readonly float[] dull = new float[Ways.Length];
    private readonly float[] losses;

    public Room(float seconds) => losses = [.. Ways.Select(way => MathF.Exp(-6.908f * way / (seconds * Tone.Rate)))];

    public void Fill(float[] left, float[] right, float share)
    {
        for (var i = 0; i < left.Length; i++)
        {
            var (wetLeft, wetRight) = Step(left[i], right[i]);
            left[i] += share * wetLeft;
            right[i] += share * wetRight;
        }
    }

    private (float Left, float Right) Step(float left, float right)
    {
        var sum = 0f;
        for (var i = 0; i < back.Length; i++)
        {
            dull[i] += (1 - Dullness) * (air[i][places[i]] - dull[i]);
            sum += back[i] = dull[i] * losses[i];
        }
        var spread = sum * 2 / back.Length;
        float toLeft = 0, toRight = 0;
        for (var i = 0; i < back.Length; i++)
        {
            var even = i % 2 == 0;
            air[i][places[i]] = (even ? left : right) + back[i] - spread;
            places[i] = places[i] + 1 == air[i].Length ? 0 : places[i] + 1;
            // Alternating signs keep the walls from agreeing on one tone.
            var heard = i / 2 % 2 == 0 ? back[i] : -back[i];
            if (even)
                toLeft += heard;
            else
                toRight += heard;
        }
        return (toLeft / 2, toRight / 2);
    }
}
