using System.Diagnostics;

namespace Ruzizezare.Bench;

/// <summary>From the start of the process to the first screen in the window, against an empty window with one frame.</summary>
internal sealed class StartBenchmark : IBenchmark
{
    private const int Rounds = 15;

    public void Run()
    {
        var place = Directory.CreateTempSubdirectory("ruzizezare-").FullName;
        try
        {
            Publish(place);
            Compare(Path.Combine(place, "Ruzizezare.Desktop"));
        }
        finally
        {
            Directory.Delete(place, recursive: true);
        }
    }

    private static void Compare(string game)
    {
        var (full, empty) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < Rounds; i++)
        {
            full = Math.Min(full, MillisecondsToFirstLine(game, "--narrate"));
            empty = Math.Min(empty, MillisecondsToFirstLine(Environment.ProcessPath!, EmptyWindow.Word));
        }
        Timing.Print("The published game, from process start to its first screen", full, "ms");
        Timing.Print("An empty window with one frame", empty, "ms");
        Timing.Print("The game against the empty window", full / empty, "times (at most 2)");
    }

    /// <summary>The way the game is given to players.</summary>
    private static void Publish(string place)
    {
        var project = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../../src/Desktop"));
        using var dotnet = Process.Start("dotnet", ["publish", project, "--use-current-runtime", "--self-contained", "false", "-o", place, "-v", "quiet", "--nologo"]);
        dotnet.WaitForExit();
        if (dotnet.ExitCode != 0)
            throw new InvalidOperationException("The game cannot be published.");
    }

    private static double MillisecondsToFirstLine(string program, string argument)
    {
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(new ProcessStartInfo(program, argument) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        process.BeginErrorReadLine();
        if (process.StandardOutput.ReadLine() == null)
            throw new InvalidOperationException($"{program} ended without a frame.");
        var time = watch.Elapsed.TotalMilliseconds;
        process.Kill();
        process.WaitForExit();
        return time;
    }
}
