/*
 * Turns the words of the command line into ServerSettings, or into a sentence that says which word
 * was wrong. Read walks through the words in order and hands each option with its value to Take,
 * which returns a changed copy of the settings, or null if it cannot use them. ChooseFolder
 * settles where the accounts lie when --data does not, and Help shows that same choice. Nothing is
 * kept between calls, and folders are only looked for here, not made.
 */
using System.Globalization;
using System.Net;

namespace Ruzizezare.Server;

/// <summary>What the command line asks for.</summary>
internal static class Options
{
    /// <summary>
    /// Put together anew at each read, since the default folder depends on the machine and on where
    /// the server was started. The other defaults are typed out by hand, so a change of DefaultPort
    /// or of a default in the settings has to be repeated here.
    /// </summary>
    public static string Help => $"""
        The game server of ruzizezare. Only this machine reaches it, unless it is given another address.

          --address IP        lets others in, always enciphered: 0.0.0.0 on all networks of this machine (127.0.0.1)
          --certificate FILE  serves the name that this certificate is for, PEM or PFX, with its key; without one that
                              an authority has signed friends need the whole line that the server prints
          --proxy             takes the callers' addresses from the headers of a program on this machine that enciphers for it
          --port N            listens there; 0 takes a free port (7724)
          --data FOLDER       keeps the accounts there ({FindFolder()})
          --bots BOOL         gives a bot to whoever finds no opponent (true)
          --companions BOOL   keeps people whom players can befriend (true)
          --contact NAME,TEL  names a person whom VIP members may write to on WhatsApp
          --first-games BOOL  lets new players begin with three simplified games (false)
          --adverts BOOL      shows adverts between turns and games to whoever has bought nothing (false)
          --haste N           makes the pauses N times shorter (1)
          --period-speed N    makes events, leagues and seasons N times shorter, for testers (1)
          --report            prints what players reported of each other and how VIP members want to be reached, and ends
          --development BOOL  takes the wishes of testers (false)
          --help              prints this

        What stands in announcement.txt in that folder is told to all players, with the first line as its heading.
        """;

    private const int DefaultPort = 7724;
    /// <summary>
    /// The highest --haste that ReadFactor lets through, itself included.
    /// </summary>
    private const double MostHaste = 10_000;

    private static readonly string ownFolder = Path.Combine("ruzizezare", "server");

    /// <summary>Null, with the reason, if the words make no sense.</summary>
    public static ServerSettings? Read(string[] words, out string problem)
    {
        // Only defaults that differ from those of ServerSettings itself need to stand here.
        var settings = new ServerSettings
        {
            Port = DefaultPort,
            HasCompanions = true,
            DataFolder = FindFolder(),
        };
        problem = "";
        // Both --port=80 and --port 80 become two words. The split stops after the first equals
        // sign, so --data=/a=b keeps /a=b whole, and words without leading dashes are not split.
        var left = new Queue<string>(words.SelectMany(static word => word.StartsWith("--", StringComparison.Ordinal) ? word.Split('=', 2) : [word]));
        while (left.TryDequeue(out var word))
        {
            // The two switches without a value come first, before the next word is taken as one.
            // So --report=true fails: its second half is read as an option of its own. An option
            // given twice counts as it was given last.
            if (word == "--proxy")
                settings = settings with { IsBehindProxy = true };
            else if (word == "--report")
                settings = settings with { OnlyReports = true };
            else if (!left.TryDequeue(out var value))
                problem = $"{word} is not known, or lacks its value.";
            else if (Take(settings, word, value) is { } changed)
                settings = changed;
            else
                problem = $"{word} {value} makes no sense.";
            // Stops at the first problem, so that a later word cannot overwrite the reason.
            if (problem != "")
                return null;
        }
        // Checked after the loop, because the options may come in any order and only the finished
        // settings show which of them meet.
        if (settings is { IsDevelopment: true } and ({ IsOpen: true } or { IsBehindProxy: true }))
            problem = "--development takes the wishes of anybody, so such a server is for this machine only.";
        return problem == "" ? settings : null;
    }

    /// <summary>
    /// DoNotVerify gives the path even if the folder does not exist yet; without it a new home
    /// would come back as an empty string.
    /// </summary>
    private static string FindFolder() =>
        ChooseFolder(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), Environment.CurrentDirectory);

    /// <summary>The accounts belong into the keeper's home, also if that is still empty. A server that found it so used to keep them where it was started; they
    /// stay there.</summary>
    internal static string ChooseFolder(string home, string start)
    {
        // The former folder wins only if it exists and the usual one does not. Once both exist,
        // the usual one is taken.
        var (usual, former) = (Path.Combine(home, ownFolder), Path.Combine(start, ownFolder));
        return Directory.Exists(former) && !Directory.Exists(usual) ? former : usual;
    }

    /// <summary>
    /// An unknown option and a value that cannot be read both end in null, and Read words the
    /// problem. Ports run from 0 to 65535 without sign or blanks, switches take true or false but
    /// not 1 or yes, and paths are made absolute against the folder of the start. A contact needs
    /// exactly two parts that are not empty: Ann,123 passes, Ann,Lee,123 does not.
    /// </summary>
    private static ServerSettings? Take(ServerSettings settings, string word, string value) => word switch
    {
        "--address" when IPAddress.TryParse(value, out var address) => settings with { Address = address },
        "--certificate" when value != "" => settings with { Certificate = Path.GetFullPath(value) },
        "--port" when ushort.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var port) => settings with { Port = port },
        "--data" when value != "" => settings with { DataFolder = Path.GetFullPath(value) },
        "--bots" when bool.TryParse(value, out var isOn) => settings with { HasBots = isOn },
        "--companions" when bool.TryParse(value, out var isOn) => settings with { HasCompanions = isOn },
        "--contact" when value.Split(',') is [{ Length: > 0 } name, { Length: > 0 } number] =>
            settings with { PersonalContact = new() { RmId = name, RmName = name, WhatsappContact = number } },
        "--first-games" when bool.TryParse(value, out var isOn) => settings with { HasFirstGames = isOn },
        "--adverts" when bool.TryParse(value, out var isOn) => settings with { HasAdverts = isOn },
        "--development" when bool.TryParse(value, out var isOn) => settings with { IsDevelopment = isOn },
        "--haste" when ReadFactor(value, MostHaste) is { } haste => settings with { Haste = haste },
        "--period-speed" when ReadFactor(value, ServerSettings.MostPeriodSpeed) is { } speed => settings with { PeriodSpeed = speed },
        _ => null,
    };

    /// <summary>
    /// Reads a point as the decimal sign whatever the machine's language: 2.5 passes, while 2,5 and
    /// 1e3 and -1 do not. Zero is refused, fractions below 1 are not.
    /// </summary>
    private static double? ReadFactor(string text, double most) =>
        double.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var factor) && factor > 0 && factor <= most ? factor : null;
}
