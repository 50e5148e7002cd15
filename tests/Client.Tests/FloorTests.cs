/*
 * Reads the source files of client and server as text and checks by their using lines which folder
 * depends on which. Houses gives both tests the floors of a house and the services that its
 * features may share. Each test gathers the offending files in a query and expects none, so a
 * failure lists each file with the folder it names.
 */
using System.Text.RegularExpressions;

namespace Ruzizezare.Client.Tests;

/// <summary>The folders of client and server stand on each other, and the features on all of them: none names what stands above it.</summary>
public sealed partial class FloorTests
{
    /// <summary>
    /// The order is the rule: a floor may name itself and those before it. Services stand outside
    /// the floors; features may use them, floors may not. A new folder that is in neither list
    /// counts as a feature.
    /// </summary>
    private static readonly string[] client = ["Core", "Ui", "Session", "Game", "Table", "Lobby"], clientServices = ["Debugging", "Friends", "Platform", "Store", "Vip"];
    private static readonly string[] server = ["Accounts", "Connections", "Tables", "Periods", "Rewards", "Users", "Games", "Rooms", "Store", "Platform", "Friends", "Companions", "Vip"];

    public static TheoryData<string, string[], string[]> Houses => new() { { "Client", client, clientServices }, { "Server", server, [] } };

    [Theory]
    [MemberData(nameof(Houses))]
    public void NoFloorNamesWhatStandsAboveIt(string house, string[] floors, string[] services)
    {
        // Ui (1) naming Session (2) is reported, while Game (3) naming Ui (1) is not.
        var upwards =
            from floor in floors.Except(services)
            from file in Directory.EnumerateFiles(Path.Combine(Source, house, floor), "*.cs", SearchOption.AllDirectories)
            from used in GetUsed(house, file)
                // A feature is no floor, and so above them all.
            where !floors.Contains(used) || Array.IndexOf(floors, used) > Array.IndexOf(floors, floor)
            select $"{Path.GetRelativePath(Source, file)}: {used}";
        Assert.Equal([], upwards);
    }

    [Theory]
    [MemberData(nameof(Houses))]
    public void AFeatureKnowsOfNoOtherButThoseThatServeAll(string house, string[] floors, string[] services)
    {
        // Folders left behind by a build are passed over, as they are no features.
        var sideways =
            from folder in Directory.GetDirectories(Path.Combine(Source, house))
            let feature = Path.GetFileName(folder)
            where !floors.Contains(feature) && feature is not ("bin" or "obj")
            from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            from used in GetUsed(house, file)
            where used != feature && !floors.Contains(used) && !services.Contains(used)
            select $"{Path.GetRelativePath(Source, file)}: {used}";
        Assert.Equal([], sideways);
    }

    internal static string ClientFolder => Path.Combine(Source, "Client");

    private static string Source
    {
        get
        {
            // Climbs from the test's own output to the folder that holds the solution file, so the
            // tests must run from somewhere below it.
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (!File.Exists(Path.Combine(folder.FullName, "Ruzizezare.slnx")))
                folder = folder.Parent!;
            return Path.Combine(folder.FullName, "src");
        }
    }

    /// <summary>
    /// Only usings at the beginning of a line count, static ones too; a name written out in full
    /// within the code is not seen. "using Ruzizezare.Client.Ui.Components;" gives house Client and
    /// folder Ui.
    /// </summary>
    private static IEnumerable<string> GetUsed(string house, string file) =>
        Use().Matches(File.ReadAllText(file)).Where(use => use.Groups["house"].Value == house).Select(static use => use.Groups["folder"].Value);

    [GeneratedRegex(@"^using (static )?Ruzizezare\.(?<house>\w+)\.(?<folder>\w+)", RegexOptions.Multiline)]
    private static partial Regex Use();
}
