using System.Text;

namespace Ruzizezare.Server;

/// <summary>Writes to the terminal that the program was started from, as long as it is there. Whoever closes it may well play or serve on.</summary>
public sealed class TerminalWriter(TextWriter terminal) : TextWriter
{
    public override Encoding Encoding => terminal.Encoding;

    public override void Write(char value) => Write([value], 0, 1);

    public override void Write(char[] buffer, int index, int count)
    {
        try
        {
            terminal.Write(buffer, index, count);
        }
        catch (IOException)
        {
            // Nobody reads it any more, or the disk is full on which the desktop keeps it.
        }
    }
}
