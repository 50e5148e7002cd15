using System.Diagnostics;
using System.Globalization;

namespace Ruzizezare.Bench;

internal static class Timing
{
    private static readonly TimeSpan round = TimeSpan.FromMilliseconds(20);

    /// <summary>Microseconds of each action in its quietest round. The actions take turns, so that whatever else the machine does
    /// falls on all of them alike.</summary>
    public static double[] Microseconds(params Action[] actions)
    {
        var best = new double[actions.Length];
        Array.Fill(best, double.MaxValue);
        for (var turn = 0; turn < 100; turn++)
            for (var i = 0; i < actions.Length; i++)
                best[i] = Math.Min(best[i], Round(actions[i]));
        return best;
    }

    public static void Print(string what, double figure, string unit) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {what,-58}{figure,9:0.00} {unit}"));

    private static double Round(Action action)
    {
        var watch = Stopwatch.StartNew();
        var count = 0;
        do
        {
            action();
            count++;
        }
        while (watch.Elapsed < round);
        return watch.Elapsed.TotalMicroseconds / count;
    }
}
