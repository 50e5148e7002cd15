using System.Text.RegularExpressions;

namespace Ruzizezare.Client.Tests;

/// <summary>The client's folders stand on each other, and the features on all of them: nobody names what stands above him.</summary>
public sealed partial class FloorTests
{
    private static readonly string[] floors = ["Core", "Ui", "Session", "Game", "Table", "Lobby"], services = ["Debugging", "Friends", "Platform", "Store", "Vip"];

    [Fact]
    public void NobodyNamesWhatStandsAboveHim()
    {
        var client = ClientFolder;
        var upwards =
            from floor in floors.Index()
            from file in Directory.EnumerateFiles(Path.Combine(client, floor.Item), "*.cs", SearchOption.AllDirectories)
            from Match use in Use().Matches(File.ReadAllText(file))
                // A feature is no floor, and so above them all.
            let used = Array.IndexOf(floors, use.Groups["folder"].Value)
            where used < 0 || used > floor.Index
            select Path.GetRelativePath(client, file).Replace('\\', '/');
        Assert.Equal([], upwards.Distinct());
    }

    [Fact]
    public void AFeatureKnowsOfNoOtherButThoseThatServeAll()
    {
        var client = ClientFolder;
        var sideways =
            from folder in Directory.GetDirectories(client)
            let feature = Path.GetFileName(folder)
            where !floors.Contains(feature) && feature is not ("bin" or "obj")
            from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            from Match use in Use().Matches(File.ReadAllText(file))
            let used = use.Groups["folder"].Value
            where used != feature && !floors.Contains(used) && !services.Contains(used)
            select $"{Path.GetRelativePath(client, file)}: {used}";
        Assert.Equal([], sideways);
    }

    internal static string ClientFolder
    {
        get
        {
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (!File.Exists(Path.Combine(folder.FullName, "Ruzizezare.slnx")))
                folder = folder.Parent!;
            return Path.Combine(folder.FullName, "src", "Client");
        }
    }

    [GeneratedRegex(@"^using (static )?Ruzizezare\.Client\.(?<folder>\w+)", RegexOptions.Multiline)]
    private static partial Regex Use();
}
