/*
 * Turns the words of the command line into one Options object, from which the program decides
 * whether to print help, register links or start the game. Read takes the words from left to
 * right: TakeSwitch tries each one alone, and if it declines, the next word becomes the value for
 * ChooseServer or TakeValue. What the game itself must know gathers in Launch, replaced by a
 * changed copy each time, and the rest lies beside it. The first mistake ends the reading with
 * null and a reason.
 */
using System.Globalization;
using Ruzizezare.Client.Platform;
using Ruzizezare.Server;

namespace Ruzizezare.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed class Options
{
    /// <summary>
    /// Goes to standard output for --help and to standard error after a mistake. Nothing ties it to
    /// the code, so a new option needs its line here as well as its case below.
    /// </summary>
    public const string Help = """
        ruzizezare: a two-player board game

          --data FOLDER     keeps the player's data there, so that several players share one machine
          --server ADDRESS  plays on this server (wss://, on this machine also ws://) in place of the program's own, from now on
          --server own      plays on the program's own server again
          --invited-by LINK follows a friend's invitation: its link, or the friend's player number
          --link ADDRESS    follows a link to the game, also if the game is open already
          --links on|off    has the system open links that begin with ruzizezare:// with this program, or takes that back
          --message MAP     opens what a notice would lead to: a map of texts in JSON, such as {"TY": "lobby-chat", …}
          --size WxH        size of the window, for instance 540x960
          --seed N          makes chance repeatable
          --dev             shows the development tools
          --period-speed N  makes events, leagues and seasons N times shorter: with 10080 a week passes in a minute
          --software        draws without the graphics card
          --narrate         prints a line for every screen that appears and every click that is answered
          --help            prints this

        RUZIZEZARE_CIPHER in the environment is the half of the key, four characters long, that local files are enciphered with.
        RUZIZEZARE_CAMPAIGN and RUZIZEZARE_NETWORK tell the server what this copy of the program was handed out for, and where.
        """;

    /// <summary>Also for a user whose folder is still empty.</summary>
    public static string UsualFolder => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "ruzizezare");

    public Launch Launch { get; private set; } = new() { DataFolder = UsualFolder };

    /// <summary>Whether a server was named, be it the program's own, for which <see cref="Server"/> is null.</summary>
    public bool ChoosesServer { get; private set; }
    /// <summary>
    /// Null both when no server was named and for "own"; ChoosesServer tells the two apart. In the
    /// first case the server of the last time is recalled, in the second it is forgotten.
    /// </summary>
    public ChosenServer? Server { get; private set; }
    public (int Width, int Height)? Size { get; private set; }
    public int? Seed { get; private set; }
    public double PeriodSpeed { get; private set; } = 1;
    public bool Software { get; private set; }
    public bool Narrate { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <summary>What to tell the system about links to the game; null to go and play.</summary>
    public bool? TakesLinks { get; private set; }

    /// <summary>Null, with the reason, if the words make no sense.</summary>
    public static Options? Read(string[] words, out string problem)
    {
        var options = new Options();
        problem = "";
        // So the system hands over a link that was clicked. Anyone can have made it, and what stands behind it could be that person's words.
        if (words is [var link] && link.StartsWith(OwnLinks.Start, StringComparison.OrdinalIgnoreCase))
        {
            // Only the link is set, so data folder, server and all else keep their defaults. A
            // lone word that begins otherwise goes through the loop below.
            options.Launch = options.Launch with { Link = link };
            return options;
        }
        var left = new Queue<string>(words);
        while (left.TryDequeue(out var word))
        {
            // Switches come first because they have no value: taken as a pair, --dev would swallow
            // the word after it.
            if (options.TakeSwitch(word))
                continue;
            // The next word is the value whatever it looks like: "--data --dev" names a folder
            // called --dev. An unknown word gets this message only at the very end; with another
            // word behind it, it gets the last one.
            if (!left.TryDequeue(out var value))
                problem = $"{word} is not known, or lacks its value.";
            else if (word == "--server")
                options.ChooseServer(value, out problem);
            else if (!options.TakeValue(word, value))
                problem = $"{word} {value} makes no sense.";
            if (problem != "")
                return null;
        }
        return options;
    }

    private void ChooseServer(string value, out string problem)
    {
        ChoosesServer = true;
        problem = "";
        Server = value == "own" ? null : ChosenServer.Read(value, out problem);
    }

    private bool TakeSwitch(string word)
    {
        switch (word)
        {
            case "--dev":
                Launch = Launch with { IsDevelopment = true };
                return true;
            case "--software":
                // The assignment is itself true, which tells Read that the word is used up.
                return Software = true;
            case "--narrate":
                return Narrate = true;
            // Reading goes on after this, so a mistake in a later word still ends in an error and
            // not in the help.
            case "--help" or "-h":
                return WantsHelp = true;
            default:
                return false;
        }
    }

    private bool TakeValue(string word, string value)
    {
        switch (word)
        {
            case "--data" when value != "":
                Launch = Launch with { DataFolder = Path.GetFullPath(value) };
                return true;
            case "--link" or "--invited-by" when ShareLink.IsIn(value):
                Launch = Launch with { Link = value };
                return true;
            // Reached only if the value holds no share link. The number is what follows the last
            // "=", unescaped: "a=b=42" gives 42, and a bare 42 stays whole.
            case "--invited-by" when value != "":
                Launch = Launch with { InvitedBy = Uri.UnescapeDataString(value.Split('=')[^1]) };
                return true;
            case "--links" when value is "on" or "off":
                TakesLinks = value == "on";
                return true;
            case "--link" when value.StartsWith(OwnLinks.Start, StringComparison.Ordinal):
                Launch = Launch with { Link = value };
                return true;
            case "--message" when PushMessages.IsMessage(value):
                Launch = Launch with { Message = value };
                return true;
            case "--size" when ReadSize(value) is { } size:
                Size = size;
                return true;
            case "--seed" when int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var seed):
                Seed = seed;
                return true;
            // Neither sign, exponent nor thousands separator is read, so "1,5" is refused and not
            // taken for 15. Zero is refused too, while .5 passes and makes periods twice as long.
            case "--period-speed" when double.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var speed) && speed is > 0 and <= ServerSettings.MostPeriodSpeed:
                PeriodSpeed = speed;
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// "540x960" gives (540, 960). A capital X, a third part or one length out of range gives null,
    /// which Read reports as a value that makes no sense.
    /// </summary>
    private static (int, int)? ReadSize(string text) =>
        text.Split('x') is [var w, var h] && ReadLength(w) is { } width && ReadLength(h) is { } height ? (width, height) : null;

    /// <summary>
    /// With NumberStyles.None only digits pass, so "+540" and " 540" are refused; 100 and 10000
    /// themselves are allowed.
    /// </summary>
    private static int? ReadLength(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var length) && length is >= 100 and <= 10000 ? length : null;
}
