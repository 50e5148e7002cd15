namespace Ruzizezare.Client.Tests.Core;

/// <summary>A folder on the disk that several runs of the program can share, one after the other.</summary>
public sealed class DataFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("client").FullName;

    public string File(string name) => System.IO.Path.Combine(Path, name);

    /// <summary>Starts the program on this folder.</summary>
    public StageDriver Start(Launch? options = null)
    {
        var driver = new StageDriver();
        Launch.Current = (options ?? new Launch()) with { DataFolder = Path };
        return driver;
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
