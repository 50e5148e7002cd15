namespace Ruzizezare.Rules.Judgement;

/// <summary>How far a checker gets with one roll past the points that the opponent holds in front of it, as a share of what it could.</summary>
internal static class Mobility
{
    private const int Reach = 12;
    private const float PipsOfRoll = 294 / 36f;

    private static readonly float[] shares = [.. Enumerable.Range(0, 1 << Reach).Select(Measure)];

    public static float Of(int place, uint blocked) =>
        shares[(place > Reach ? blocked >> place - Reach : blocked << Reach - place) & (1 << Reach) - 1];

    /// <param name="blocked">The points in front, the nearest one as the highest bit.</param>
    private static float Measure(int blocked)
    {
        int pips = 0;
        for (int die = 1; die <= 6; die++)
        {
            for (int other = 1; other < die; other++)
                pips += 2 * (IsOpen(die) || IsOpen(other) ? IsOpen(die + other) ? die + other : IsOpen(die) ? die : other : 0);
            for (int steps = 1; steps <= 4 && IsOpen(steps * die); steps++)
                pips += die;
        }
        return pips / 36f / PipsOfRoll;

        bool IsOpen(int distance) => distance > Reach || (blocked >> Reach - distance & 1) == 0;
    }
}
