/*
 * Run trains three networks in turn and stores each in its own weight file in the source tree.
 * Train scatters a new network, lets the school teach it through the lessons that enroll makes,
 * and writes it once the school returns. The finished race network goes into the contact lessons
 * as their judge of races.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>Trains all networks, the race first: games of contact end where it begins. The same options give the same weights on machines with
/// vectors of the same width.</summary>
internal sealed class Training(Options options)
{
    private readonly int seed = (int)options.Get("seed", 1);
    private readonly School school = new((int)options.Get("cores", 2), (int)options.Get("seed", 1));
    private readonly Stopwatch watch = Stopwatch.StartNew();

    private static string Folder => Path.Combine(GetSourceFolder(), "../../src/Rules/Judgement/Weights");

    public void Run()
    {
        var race = Train("race", RaceInputs.Count, 80, options.Get("races", 300_000), .4f, .01f, (pupil, dice) => new RaceLessons(pupil, dice).Study);
        Train("contact", ContactView.InputCount, 160, options.Get("games", 6_000_000), .2f, .001f,
            (pupil, dice) => new SelfPlay(pupil, race, Starts.Get(RoomType.Classic), dice).Play);
        Train("short", ContactView.InputCount, 80, options.Get("short", 600_000), .2f, .001f,
            (pupil, dice) => new SelfPlay(pupil, race: null, Starts.Get(RoomType.Hypergammon), dice).Play);
    }

    private Network Train(string name, int inputs, int units, long lessons, float firstRate, float lastRate, Func<Network, DiceCup, Lesson> enroll)
    {
        var path = Path.Combine(Folder, name + ".weights");
        // A count of 0 skips training and loads the stored weights, so contact can be trained
        // alone against an earlier race network; the file must then exist.
        if (lessons == 0)
            return WeightFile.Read(File.OpenRead(path));
        var network = new Network(inputs, units);
        Networks.Scatter(network, new DiceCup(seed));
        double next = 0;
        school.Train(network, lessons, firstRate, lastRate, enroll, progress =>
        {
            if (progress < next)
                return;
            // Rises one step per line printed: after a jump from 0 to .12, the next two calls may
            // print too.
            next += .05;
            Console.WriteLine($"{name}: {progress:0 %} after {watch.Elapsed:hh\\:mm\\:ss}");
        });
        Directory.CreateDirectory(Folder);
        using var file = File.Create(path);
        WeightFile.Write(network, file);
        return network;
    }

    /// <summary>
    /// The compiler fills in the path of this source file when the argument is left out, so Folder
    /// doesn't depend on the working directory.
    /// </summary>
    private static string GetSourceFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
