namespace Ruzizezare.Server.Accounts;

/// <summary>Files that only the system's user who runs the server can read.</summary>
internal static class PrivateFile
{
    private const UnixFileMode OwnFile = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    private const UnixFileMode OwnFolder = OwnFile | UnixFileMode.UserExecute;

    /// <summary>Makes sure that the file is there and private, with its folder. What a database writes beside it takes after it.</summary>
    public static string Claim(string path)
    {
        var folder = Path.GetDirectoryName(path)!;
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder); // inside the user's own
            File.Open(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.ReadWrite).Dispose();
            return path;
        }
        Directory.CreateDirectory(folder, OwnFolder);
        if (File.Exists(path))
            File.SetUnixFileMode(path, OwnFile);
        else
            new FileStream(path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = OwnFile }).Dispose();
        return path;
    }
}
