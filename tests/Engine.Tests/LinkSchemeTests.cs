/*
 * Checks on Linux, in a temporary folder of its own, that LinkScheme writes a single desktop entry
 * for a scheme, replaces it and removes it.
 */
namespace Ruzizezare.Engine.Tests;

public sealed class LinkSchemeTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AProgramIsFoundWhateverItsFolderIsCalledAndForgottenWithoutATrace()
    {
        if (!OperatingSystem.IsLinux())
            return; // elsewhere it does not lie in files
        var links = new LinkScheme("made-up-game", folder);
        links.OpenWith(@"/home/ann/100% ""fun"" $HOME\game");
        var entry = File.ReadAllLines(Directory.GetFiles(folder, "*.desktop").Single());
        // Two escapes lie over each other: quoting puts a backslash before quotes, dollars and
        // backslashes, then each backslash is doubled. A percent sign is doubled because %u stands
        // for the link.
        Assert.Contains(@"Exec=""/home/ann/100%% \\""fun\\"" \\$HOME\\\\game"" %u", entry);
        Assert.Contains("MimeType=x-scheme-handler/made-up-game;", entry);
        links.OpenWith("/opt/game");
        Assert.Contains("Exec=/opt/game %u", File.ReadAllLines(Directory.GetFiles(folder, "*.desktop").Single()));
        links.Forget();
        Assert.Empty(Directory.GetFiles(folder, "*.desktop"));
    }
}
