using System.ComponentModel;
using System.Diagnostics;

namespace Ruzizezare.Engine;

/// <summary>The desktop's own place for short news. Systems without one that a program can call from here show nothing.</summary>
internal static class DesktopNotice
{
    public static void Show(string title, string text)
    {
        if (Prepare(title, text) is not { } call)
            return;
        try
        {
            using var shown = Process.Start(call);
        }
        catch (Win32Exception)
        {
            // This desktop lacks the program; nobody is to be troubled for that.
        }
    }

    // Every text is an argument of its own, so that nothing in it is taken for a command.
    private static ProcessStartInfo? Prepare(string title, string text) =>
        OperatingSystem.IsLinux() ? new ProcessStartInfo("notify-send", ["--app-name=ruzizezare", "--", title, text])
        : OperatingSystem.IsMacOS() ? new ProcessStartInfo("osascript", ["-e", "on run {title, message}", "-e", "display notification message with title title", "-e", "end run", title, text])
        : null;
}
