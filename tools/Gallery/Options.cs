/*
 * Turns the words of the command line into settings for the gallery program. Read starts from the
 * defaults and goes through the words once, taking the word after most switches as their value. It
 * returns null for words it does not know, and the program then prints Help and ends with code 2.
 */
using System.Globalization;

namespace Ruzizezare.Gallery;

/// <summary>What the command line asks for.</summary>
internal sealed class Options
{
    public const string Help = """
        Gallery                              lists what there is to see
        Gallery NAME --out picture.png       renders it to a picture
        Gallery NAME                         shows it in a window
        Gallery --sounds                     lists the sounds, each with its loudest .4 s and .06 s in LUFS
        Gallery NAME --out sound.wav         records a sound, or what is heard while a page lives, and measures it

          --height H     height of the view in units, 1136 to 1422
          --width W      width of the window in units, 640 and more (the view in its middle is always 640 wide)
          --scale S      pixels per unit (default 2)
          --lang CODE    language of the texts, for instance AR
          --after S      lets it live for so many seconds first (default 1)
          --crop X,Y,W,H only this part, in units
        """;

    public string? Name { get; private set; }
    public string? Out { get; private set; }
    public float Height { get; private set; } = 1136;
    public float Width { get; private set; } = 640;
    public float Scale { get; private set; } = 2;
    public string? Language { get; private set; }
    public double After { get; private set; } = 1;
    /// <summary>
    /// Null stands for the whole picture. Read keeps however many numbers were given; the program
    /// crops only when there are exactly four.
    /// </summary>
    public float[]? Crop { get; private set; }

    public bool ListsSounds { get; private set; }

    /// <summary>
    /// A number that cannot be read does not lead to null: float.Parse throws a FormatException,
    /// which goes on to the caller.
    /// </summary>
    public static Options? Read(string[] words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            var value = i + 1 < words.Length ? words[i + 1] : "";
            switch (words[i])
            {
                case "--out":
                    options.Out = value;
                    break;
                case "--height":
                    options.Height = Number(value);
                    break;
                case "--width":
                    options.Width = Number(value);
                    break;
                case "--scale":
                    options.Scale = Number(value);
                    break;
                case "--lang":
                    options.Language = value;
                    break;
                case "--after":
                    options.After = Number(value);
                    break;
                case "--crop":
                    options.Crop = Array.ConvertAll(value.Split(','), Number);
                    break;
                case "--sounds":
                    options.ListsSounds = true;
                    // A switch without a value, like the name below, must skip the extra step
                    // after the switch statement, or the next word would be lost.
                    continue;
                // Only the first word without a dash becomes the name. A second one falls through
                // to the default case and makes the whole line invalid.
                case var name when !name.StartsWith('-') && options.Name == null:
                    options.Name = name;
                    continue;
                default:
                    return null;
            }
            // Steps over the value just taken. In "table/game --width 800" the name is read at 0
            // and the width at 1, and word 2 is not looked at as a switch.
            i++;
        }
        return options;
    }

    /// <summary>
    /// The invariant culture keeps "1.5" one and a half on machines that write a decimal comma.
    /// </summary>
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
