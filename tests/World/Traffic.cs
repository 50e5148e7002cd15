using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Worlds;

/// <summary>Writes down all that is said in a world, and when, so that two runs can be compared. The variable WORLD_TRAFFIC names the folder.</summary>
internal sealed class Traffic(string file)
{
    private static readonly string? folder = Environment.GetEnvironmentVariable("WORLD_TRAFFIC");
    private static readonly ConcurrentDictionary<string, int> worldsOfTests = new();

    private int lines;

    /// <summary>Null unless the variable is set.</summary>
    public static Traffic? Begin()
    {
        if (folder is null)
            return null;
        Directory.CreateDirectory(folder);
        var test = FindTest();
        return new Traffic(Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{test}.{worldsOfTests.AddOrUpdate(test, 1, static (_, count) => count + 1)}.txt")));
    }

    public int NumberLine() => ++lines;

    public void Write(TimeSpan moment, int line, bool isFromServer, ReadOnlySpan<byte> frame)
    {
        var text = frame.IsEmpty ? "" : Encoding.UTF8.GetString(WireCodec.FromFrame(frame));
        lock (worldsOfTests)
            File.AppendAllText(file, string.Create(CultureInfo.InvariantCulture, $"{moment.TotalSeconds:0.0000} {line}{(isFromServer ? '<' : '>')} {text}\n"));
    }

    /// <summary>The test that the world was made for: the first class called "…Tests" that asked for it.</summary>
    private static string FindTest()
    {
        foreach (var method in new StackTrace().GetFrames().Select(static frame => frame.GetMethod()))
        {
            for (var type = method?.DeclaringType; type != null; type = type.DeclaringType)
                if (type.Name.EndsWith("Tests", StringComparison.Ordinal))
                    return $"{type.FullName}.{(method!.DeclaringType == type ? method.Name : method.DeclaringType!.Name.Split('<', '>') is [_, var name, ..] ? name : "")}";
        }
        return "world";
    }
}
