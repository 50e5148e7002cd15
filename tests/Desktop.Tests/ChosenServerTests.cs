/*
 * Checks how the desktop program reads the line that names a server, remembers it for the next
 * start and picks the folder for the accounts there. `Read` turns a line into a server or a
 * problem, `Remember` and `Recall` store it in the player's folder, and `FolderIn` derives the
 * account folder from it. Each test has a temporary folder of its own.
 */
using System.Net;
using Ruzizezare.Server;

namespace Ruzizezare.Desktop.Tests;

public sealed class ChosenServerTests : IDisposable
{
    /// <summary>
    /// Begins with the # that parts it from the address, so the cases can append it as it is.
    /// Attributes accept only constants.
    /// </summary>
    private const string Key = "#AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA";

    private readonly string folder = Directory.CreateTempSubdirectory("player").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("wss://play.example")]
    [InlineData("wss://play.example:7724")]
    [InlineData("wss://192.168.1.5:7724" + Key)]
    public void TheServerOfAFriendIsThereTheNextEvening(string line)
    {
        var chosen = ChosenServer.Read(line, out _);
        ChosenServer.Remember(folder, chosen);
        Assert.NotNull(chosen);
        Assert.Equal(chosen, ChosenServer.Recall(folder));
        // Remembering null forgets the choice, so that nothing is recalled afterwards.
        ChosenServer.Remember(folder, null);
        Assert.Null(ChosenServer.Recall(folder));
    }

    [Fact]
    public async Task WhoeverOpensHisOwnAccountsToFriendsStaysWhoHeIs()
    {
        await using var server = await GameServer.StartAsync(new() { Address = IPAddress.Any, DataFolder = LocalServer.FolderIn(folder) });
        // The second word of the line for friends is the part that `Read` understands.
        var chosen = ChosenServer.Read(server.FriendsLine!.Split(' ')[1], out _)!;
        Assert.Equal(folder, chosen.FolderIn(folder));
        var friends = Path.Combine(folder, "two");
        // This folder holds no data of that server, so the accounts go to a subfolder named after
        // the server's key.
        var apart = Path.Combine(friends, "servers", chosen.Key!);
        Assert.Equal(apart, chosen.FolderIn(friends));
        // He used to begin anew there, and may have come far since.
        Directory.CreateDirectory(Path.Combine(folder, "servers", chosen.Key!));
        // Once a subfolder for the key exists it wins, even though the server's own data lie in
        // this folder too.
        Assert.NotEqual(folder, chosen.FolderIn(folder));
    }

    /// <summary>
    /// Refused are a # with nothing behind it, a key that is too short, an unencrypted `ws` address
    /// in spite of its key, and a scheme other than `wss`. Each must come with a problem to show.
    /// </summary>
    [Theory]
    [InlineData("wss://192.168.1.5:7724#")]
    [InlineData("wss://192.168.1.5:7724#AAAA")]
    [InlineData("ws://192.168.1.5:7724" + Key)]
    [InlineData("https://play.example")]
    public void ALineThatIsNotWholeOrNotSafeIsRefused(string line)
    {
        Assert.Null(ChosenServer.Read(line, out var problem));
        Assert.NotEqual("", problem);
    }
}
