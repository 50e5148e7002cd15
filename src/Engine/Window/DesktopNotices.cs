using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ruzizezare.Engine;

/// <summary>
/// The desktop's own place for short news. Systems without one that a program can call from here show nothing. On Linux a program of its own
/// waits for the click on each notice, so none of them may stay behind.
/// </summary>
internal sealed partial class DesktopNotices : IDisposable
{
    private const int MostOpen = 5, Interrupt = 2;
    private const string Clicked = "default", LongestWait = "3600"; // seconds; the notice stays after that, but leads nowhere

    private static readonly TimeSpan timeToGo = TimeSpan.FromMilliseconds(300);

    private readonly List<Process> open = []; // the oldest first
    private readonly IconNotices? icon = OperatingSystem.IsWindows() ? new() : null;

    /// <param name="clicked">Runs on a thread of its own.</param>
    public void Show(string title, string text, string channel, Action clicked)
    {
        if (OperatingSystem.IsLinux())
            _ = WaitForClickAsync(title, text, channel, clicked);
        else if (icon != null)
        {
            icon.Show(title, text, clicked);
            StageWindow.AskForAttention();
        }
        else if (OperatingSystem.IsMacOS())
            // Options end with the first word that is none. After that no name of a friend can be taken for one.
            Start("osascript", "-e", "on run {game, title, message}", "-e", "display notification message with title title", "-e", "end run", "ruzizezare", title, text)?.Dispose();
    }

    /// <summary>Takes the notices away that the owner has not answered.</summary>
    public void Close()
    {
        icon?.Close();
        lock (open)
        {
            foreach (var notice in open)
                Close(notice);
            open.Clear();
        }
    }

    public void Dispose()
    {
        Close();
        icon?.Dispose();
    }

    private async Task WaitForClickAsync(string title, string text, string channel, Action clicked)
    {
        string[] call = ["notify-send", "--app-name=ruzizezare", $"--category=x-ruzizezare.{channel}"];
        if (Start("timeout", ["-s", "KILL", LongestWait, .. call, $"--action={Clicked}=ruzizezare", "--", title, text]) is not { } notice)
            return;
        lock (open)
        {
            if (open.Count == MostOpen)
            {
                Close(open[0]);
                open.RemoveAt(0);
            }
            open.Add(notice);
        }
        var answer = await notice.StandardOutput.ReadToEndAsync().ConfigureAwait(false);
        await notice.WaitForExitAsync().ConfigureAwait(false);
        bool wasOpen;
        lock (open)
            wasOpen = open.Remove(notice);
        if (answer.Trim() == Clicked)
            clicked();
        else if (wasOpen && notice.ExitCode == 1)
            // Older ones know of no clicks.
            Start("timeout", [LongestWait, .. call, "--", title, text])?.Dispose();
        notice.Dispose();
    }

    /// <summary>Every text is an argument of its own, so that nothing in it is taken for a command.</summary>
    private static Process? Start(string program, params string[] words)
    {
        try
        {
            return Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true });
        }
        catch (Win32Exception)
        {
            // This desktop lacks the program; the player is not to be troubled for that.
            return null;
        }
    }

    /// <summary>Interrupted, it takes its notice along.</summary>
    private static void Close(Process notice)
    {
        if (notice.HasExited)
            return;
        _ = Signal(notice.Id, Interrupt);
        if (!notice.WaitForExit(timeToGo))
            notice.Kill(entireProcessTree: true);
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Signal(int process, int signal);
}
