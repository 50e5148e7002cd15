using System.Globalization;

namespace Ruzizezare.Trainer;

/// <summary>What stands on the command line: a word, and numbers with their names.</summary>
internal sealed class Options(string[] args)
{
    public string Command => args.FirstOrDefault() ?? "";

    public long Get(string name, long usual) =>
        Array.IndexOf(args, "--" + name) is >= 0 and var i && i + 1 < args.Length ? long.Parse(args[i + 1], CultureInfo.InvariantCulture) : usual;
}
