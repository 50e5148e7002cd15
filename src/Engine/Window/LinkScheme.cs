using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.Versioning;
using Microsoft.Win32;

namespace Ruzizezare.Engine;

/// <summary>
/// Has the system open links of one kind with a program, for this user alone. The program is started with the link as its only word.
/// </summary>
/// <param name="scheme">What the links begin with, before the colon.</param>
/// <param name="entries">On Linux the folder of this user's desktop entries, if it is not the usual one.</param>
public sealed class LinkScheme(string scheme, string? entries = null)
{
    private readonly string entries = entries ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "applications");

    private string Entry => Path.Combine(entries, $"{scheme}-links.desktop");
    private string Key => $@"Software\Classes\{scheme}";

    /// <exception cref="IOException">It cannot be written.</exception>
    /// <exception cref="UnauthorizedAccessException">This user may not.</exception>
    public void OpenWith(string program)
    {
        if (OperatingSystem.IsWindows())
            WriteKey(program);
        else if (OperatingSystem.IsLinux())
            WriteEntry(program);
    }

    /// <summary>Leaves nothing behind.</summary>
    public void Forget()
    {
        if (OperatingSystem.IsWindows())
            Registry.CurrentUser.DeleteSubKeyTree(Key, throwOnMissingSubKey: false);
        else if (File.Exists(Entry))
        {
            File.Delete(Entry);
            Run("update-desktop-database", entries);
        }
    }

    private void WriteEntry(string program)
    {
        Directory.CreateDirectory(entries);
        File.WriteAllText(Entry, $"""
            [Desktop Entry]
            Type=Application
            Name={scheme}
            Exec={Quote(program)} %u
            MimeType=x-scheme-handler/{scheme};
            NoDisplay=true

            """);
        // Each desktop reads one of two lists. A desktop that lacks the first program has the second.
        if (!Run("update-desktop-database", entries))
            Run("xdg-mime", "default", Path.GetFileName(Entry), $"x-scheme-handler/{scheme}");
    }

    /// <summary>A word of a command line, and that as a text in the entry: each has signs of its own that need a backslash.</summary>
    private static string Quote(string program)
    {
        // Small desktops start programs by a script that knows no quotation marks.
        if (program.All(static sign => char.IsAsciiLetterOrDigit(sign) || sign is '/' or '.' or '-' or '_' or '+'))
            return program;
        var word = string.Concat(program.Select(static sign => sign is '"' or '`' or '$' or '\\' ? $"\\{sign}" : $"{sign}"));
        return $"\"{word.Replace("%", "%%", StringComparison.Ordinal).Replace(@"\", @"\\", StringComparison.Ordinal)}\"";
    }

    [SupportedOSPlatform("windows")]
    private void WriteKey(string program)
    {
        using var links = Registry.CurrentUser.CreateSubKey(Key);
        links.SetValue("", $"URL:{scheme}");
        links.SetValue("URL Protocol", "");
        using var command = links.CreateSubKey(@"shell\open\command");
        command.SetValue("", $"\"{program}\" \"%1\"");
    }

    /// <summary>False if the program is not there.</summary>
    private static bool Run(string program, params string[] words)
    {
        try
        {
            using var run = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true });
            run?.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
