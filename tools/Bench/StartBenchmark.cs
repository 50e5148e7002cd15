using System.Diagnostics;

namespace Ruzizezare.Bench;

/// <summary>
/// From the start of the process to the first screen in the window, and to the lobby of a player who was signed in, against an empty window with
/// one frame.
/// </summary>
internal sealed class StartBenchmark : IBenchmark
{
    private const int Rounds = 15;

    /// <summary>By then the lobby has drawn what it shows later, and the next pages beside it.</summary>
    private static readonly TimeSpan untilItStands = TimeSpan.FromSeconds(6);

    public void Run()
    {
        var place = Directory.CreateTempSubdirectory("ruzizezare-").FullName;
        try
        {
            Publish(place);
            Compare(Path.Combine(place, "Ruzizezare.Desktop"), Path.Combine(place, "data"));
        }
        finally
        {
            Directory.Delete(place, recursive: true);
        }
    }

    private static void Compare(string game, string data)
    {
        var (full, player, empty) = (Best.Nothing, Best.Nothing, Best.Nothing);
        string[] arguments = ["--narrate", "--size", EmptyWindow.Size, "--data", data];
        Start(game, "scene FtueScene", arguments);
        EndLesson(data);
        for (var i = 0; i < Rounds; i++)
        {
            full = full.Or(Start(game, "scene LoadingScene", arguments));
            player = player.Or(Start(game, "scene HomeScene", arguments));
            empty = empty.Or(Start(Environment.ProcessPath!, EmptyWindow.Shown, [EmptyWindow.Word]));
        }
        Timing.Print("The published game, from process start to its first screen", full.Time, "ms");
        Timing.Print("The same, to the lobby of a player who is signed in", player.Time, "ms");
        Timing.Print("An empty window with one frame", empty.Time, "ms");
        Timing.Print("The first screen against the empty window", full.Time / empty.Time, "times (at most 2)");
        Timing.Print("The lobby against the empty window", player.Time / empty.Time, "times (at most 3)");
        Timing.Print("Memory in the lobby's first frame", player.Memory, "MiB");
        Timing.Print("Memory once the lobby stands", Start(game, "scene HomeScene", arguments, untilItStands).Memory, "MiB (at most 200)");
        Timing.Print("Memory of the empty window", empty.Memory, "MiB");
    }

    /// <summary>The way the game is given to players.</summary>
    private static void Publish(string place)
    {
        var project = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../../src/Desktop"));
        using var dotnet = Process.Start("dotnet", ["publish", project, "-o", place, "-v", "quiet", "--nologo"]);
        dotnet.WaitForExit();
        if (dotnet.ExitCode != 0)
            throw new InvalidOperationException("The game cannot be published.");
    }

    /// <summary>New players are led into a lesson. This one has seen it, as nearly all have who start the game.</summary>
    private static void EndLesson(string data)
    {
        using var stage = new Stage();
        Launch.Current = new() { DataFolder = data };
        GamePrefs.SetBool(Prefs.SkippedGamePlayFTUE, true);
        GamePrefs.Flush();
    }

    /// <summary>Waits until the program says that this is on the screen.</summary>
    private static Best Start(string program, string screen, string[] arguments, TimeSpan rest = default)
    {
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        process.BeginErrorReadLine();
        while (process.StandardOutput.ReadLine() is var line && line != screen)
            if (line == null)
                throw new InvalidOperationException($"{program} ended before its time.");
        var time = watch.Elapsed.TotalMilliseconds;
        Thread.Sleep(rest);
        process.Refresh();
        var memory = process.WorkingSet64 / 1024.0 / 1024;
        process.Kill();
        process.WaitForExit();
        return new(time, memory);
    }

    private readonly record struct Best(double Time, double Memory)
    {
        public static readonly Best Nothing = new(double.MaxValue, double.MaxValue);

        public Best Or(Best other) => new(Math.Min(Time, other.Time), Math.Min(Memory, other.Memory));
    }
}
