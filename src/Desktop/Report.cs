using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Desktop;

/// <summary>
/// What the game has to say where it was started. Much of it quotes the server, which may be a stranger's: its words must neither command the
/// terminal nor fill the disk, for some desktops keep all that a program says.
/// </summary>
/// <param name="isWhole">Developers want to read everything.</param>
internal sealed class Report(TextWriter place, bool isWhole = false)
{
    private const int MostEntries = 1000, LongestText = 4000;

    private int entries;

    public void Write(LogEntry entry)
    {
        if (!isWhole && ++entries > MostEntries)
            return;
        var text = isWhole || entry.Text.Length <= LongestText ? entry.Text : $"{entry.Text.AsSpan(0, LongestText)}…";
        place.WriteLine($"{entry.Level}: {text.WithoutControls()}{(entry.Error == null ? "" : $"\n{entry.Error.StackTrace}")}");
    }
}
