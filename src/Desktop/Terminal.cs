using System.Runtime.InteropServices;
using Ruzizezare.Server;

namespace Ruzizezare.Desktop;

/// <summary>On Windows a program either brings a console of its own, which no player wants beside a game, or has none. This one joins the terminal
/// that it was started from, so that it can answer there.</summary>
internal static class Terminal
{
    private const int OfParent = -1;

    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            _ = AttachConsole(OfParent);
        Console.SetOut(new TerminalWriter(Console.Out));
        Console.SetError(new TerminalWriter(Console.Error));
    }

    [DllImport("kernel32")]
    private static extern int AttachConsole(int process);
}
