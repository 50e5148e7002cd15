/*
 * Checks how the words of the command line become options, how wrong words are refused, and which
 * folder is chosen for the accounts. Only the test of the folder touches the disk.
 */
namespace Ruzizezare.Server.Tests.Hosting;

public class OptionsTests
{
    [Fact]
    public void TheWordsOfTheReadmeAreUnderstood()
    {
        // A refused reading gives null and so the default pair, whose port 0 differs from the 7724
        // that holds when no port is named.
        Assert.Equal((7724, false), Options.Read(["--bots", "false"], out _) is { } plain ? (plain.Port, plain.HasBots) : default);
        var folder = Path.GetFullPath("/a b");
        // A value may follow its word after an equals sign or as a word of its own.
        Assert.Equal((0, 2.5, folder), Options.Read(["--port=0", "--haste", "2.5", "--data", folder], out _) is { } other ? (other.Port, other.Haste, other.DataFolder) : default);
    }

    /// <summary>A service's home is empty at first. Where its accounts were kept in the folder that it was started in, nobody begins anew.</summary>
    [Theory]
    [InlineData(false, false, "home")]
    [InlineData(false, true, "start")]
    [InlineData(true, true, "home")]
    public void TheAccountsLieAtHomeUnlessTheyAreElsewhereAlready(bool isAtHome, bool isAtStart, string expected)
    {
        var folder = Directory.CreateTempSubdirectory();
        var (home, start) = (Path.Combine(folder.FullName, "home"), Path.Combine(folder.FullName, "start"));
        // The folder is created where ChooseFolder itself would put it, so it counts as accounts
        // kept there.
        if (isAtHome)
            Directory.CreateDirectory(Options.ChooseFolder(home, start));
        if (isAtStart)
            Directory.CreateDirectory(Options.ChooseFolder(start, folder.FullName));
        Assert.StartsWith(Path.Combine(folder.FullName, expected), Options.ChooseFolder(home, start), StringComparison.Ordinal);
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData("--bots", "maybe")]
    [InlineData("--port", "-1")]
    [InlineData("--port", "70000")]
    [InlineData("--haste", "0")]
    [InlineData("--haste", "NaN")]
    [InlineData("--period-speed", "0")]
    [InlineData("--bot", "false")]
    [InlineData("--bots")]
    [InlineData("--development", "true", "--proxy")]
    public void WrongWordsAreNamed(params string[] words)
    {
        Assert.Null(Options.Read(words, out var problem));
        // The first word must be named, even in the last case, where the one without a value comes
        // third.
        Assert.Contains(words[0], problem, StringComparison.Ordinal);
    }
}
