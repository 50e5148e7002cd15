using System.Text;

namespace Ruzizezare.Client.Core;

/// <summary>
/// The client's own files, by their path inside its data folder. They are written whole, or grow by whole lines: whatever happens meanwhile, the old
/// or the new content is there, never a part.
/// </summary>
public static class LocalFile
{
    private const int MostTries = 200;
    private const string Unfinished = ".new";

    private static readonly StageLocal<bool> refused = new(static () => false);

    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(10);
    private static readonly TimeSpan longestWrite = TimeSpan.FromHours(1);

    /// <summary>Some of the player's data may not be read. They are left as they are, and this time nothing is kept.</summary>
    public static bool IsRefused { get => refused.Value; private set => refused.Value = value; }

    /// <summary>What a reader brings, or this in its place where the machine refuses.</summary>
    public static T ReadOr<T>(T inItsPlace, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsRefused = true;
            Stage.Current.Log.Write(LogLevel.Error, $"The player's data cannot be read: {error.Message}");
            return inItsPlace;
        }
    }

    /// <summary>Null where nothing is kept.</summary>
    public static string? PathOf(string name) => Launch.Current.DataFolder is { } folder ? Path.Combine(folder, name) : null;

    /// <summary>Null if there is none.</summary>
    public static string? Read(string name) => PathOf(name) is { } path && Path.Exists(path) ? File.ReadAllText(path) : null;

    public static void Write(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    public static void Write(string name, byte[] content)
    {
        if (PathOf(name) is not { } path)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The program may run twice on the same folder.
        var unfinished = FormattableString.Invariant($"{path}.{Environment.ProcessId}{Unfinished}");
        using (var file = OpenAlone(unfinished, FileMode.Create))
            Fill(file, content);
        File.Move(unfinished, path, overwrite: true);
    }

    /// <summary>Adds a line at the end. A reader must be able to do without one that was cut off.</summary>
    public static void Append(string name, string line)
    {
        if (PathOf(name) is not { } path)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = OpenAlone(path, FileMode.OpenOrCreate);
        file.Seek(0, SeekOrigin.End);
        // What was cut off last time must not spoil this one.
        Fill(file, Encoding.UTF8.GetBytes($"\n{line}\n"));
    }

    /// <summary>For what is written once and for ever: the file's text, or this one if there was none. Programs that start together agree on it.</summary>
    /// <param name="copy">A second file. It helps out where a full disk or a crash has spoilt the first; a caller that removes that wants another text.</param>
    /// <param name="isWhole">Tells such a text from what is left of one.</param>
    public static string ReadOrWrite(string name, string text, string copy, Func<string, bool> isWhole)
    {
        if (PathOf(name) is not { } path)
            return text;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var isThere = File.Exists(path);
        using var file = OpenInTurn(path);
        var (known, saved) = (new StreamReader(file).ReadToEnd().Trim(), Read(copy)?.Trim());
        if (!isWhole(known))
        {
            known = isThere && saved != null && isWhole(saved) ? saved : text;
            file.SetLength(0);
            Fill(file, Encoding.UTF8.GetBytes(known));
        }
        if (saved != known)
            Write(copy, known);
        return known;
    }

    /// <summary>Removes what programs that were killed had begun to write.</summary>
    public static void Tidy()
    {
        if (!Directory.Exists(Launch.Current.DataFolder))
            return;
        foreach (var file in Directory.EnumerateFiles(Launch.Current.DataFolder, "*" + Unfinished, SearchOption.AllDirectories))
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > longestWrite)
                File.Delete(file);
    }

    /// <summary>Puts a file out of the way of the next write, for an expert may still be able to rescue what is in it.</summary>
    public static void SetAside(string name)
    {
        if (PathOf(name) is { } path)
            File.Move(path, path + ".bad", overwrite: true);
    }

    /// <summary>One that is not there is gone already.</summary>
    public static void DeleteFolder(string name)
    {
        if (PathOf(name) is { } path && Directory.Exists(path))
            Directory.Delete(path, recursive: true);
    }

    private static void Fill(FileStream file, byte[] content)
    {
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    /// <summary>Waits while another program has the file.</summary>
    private static FileStream OpenInTurn(string path)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                return OpenAlone(path, FileMode.OpenOrCreate);
            }
            catch (IOException) when (tries < MostTries)
            {
                Thread.Sleep(pause);
            }
        }
    }

    // The device's identity and sign-in tokens are among what is kept, so only the player may read it.
    private static FileStream OpenAlone(string path, FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }
}
