using System.Text;

namespace Ruzizezare.Client.Core;

/// <summary>
/// The client's own files, by their path inside its data folder. They are written whole: whatever happens meanwhile, the old or the new
/// content is there, never a part.
/// </summary>
public static class LocalFile
{
    /// <summary>Null if there is none.</summary>
    public static string? Read(string name) => PathOf(name) is { } path && File.Exists(path) ? File.ReadAllText(path) : null;

    public static void Write(string name, string text)
    {
        if (PathOf(name) is not { } path)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = path + ".new";
        using (var file = new FileStream(unfinished, ForThePlayerOnly()))
        {
            file.Write(Encoding.UTF8.GetBytes(text));
            file.Flush(flushToDisk: true);
        }
        File.Move(unfinished, path, overwrite: true);
    }

    /// <summary>Puts a file out of the way of the next write, for somebody may still be able to rescue what is in it.</summary>
    public static void SetAside(string name)
    {
        if (PathOf(name) is { } path)
            File.Move(path, path + ".bad", overwrite: true);
    }

    // The device's identity and sign-in tokens are among what is kept.
    private static FileStreamOptions ForThePlayerOnly()
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }

    private static string? PathOf(string name) => Launch.Current.DataFolder is { } folder ? Path.Combine(folder, name) : null;
}
