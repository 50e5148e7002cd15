namespace Ruzizezare.Server.Tests.Hosting;

public class OptionsTests
{
    [Fact]
    public void TheWordsOfTheReadmeAreUnderstood()
    {
        Assert.Equal((7724, false), Options.Read(["--bots", "false"], out _) is { } plain ? (plain.Port, plain.HasBots) : default);
        var folder = Path.GetFullPath("/a b");
        Assert.Equal((0, 2.5, folder), Options.Read(["--port=0", "--haste", "2.5", "--data", folder], out _) is { } other ? (other.Port, other.Haste, other.DataFolder) : default);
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
        Assert.Contains(words[0], problem, StringComparison.Ordinal);
    }
}
