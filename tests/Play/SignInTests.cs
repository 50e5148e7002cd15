using Ruzizezare.Server;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

public sealed class SignInTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("play").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task AGuestIsTheSamePlayerWhenEverythingWasStartedAgain()
    {
        var first = await StartAndSignIn();
        Assert.NotEqual("", first.Id);
        Assert.True(first.Purse.Gold > 0);
        Assert.Equal(first, await StartAndSignIn());
    }

    /// <summary>The server names the pictures of its guests and bots, and clients draw them.</summary>
    [Fact]
    public void ClientsKnowEveryFaceOfTheServer()
    {
        using var player = new OnlinePlayer(new Uri("ws://localhost"), seed: 1);
        Assert.All(Portraits.All, static face => Assert.NotNull(Pictures.Find(Addresses.GetAvatarAddress(face))));
    }

    private async Task<(string Id, string Name, Purse Purse)> StartAndSignIn()
    {
        await using var server = await World.StartAsync(new ServerSettings { DataFolder = Path.Combine(folder, "server") });
        return await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server, seed: 1, dataFolder: Path.Combine(folder, "client"));
            player.SignIn();
            return (player.User.id!, player.User.name!, player.Purse);
        }, TaskCreationOptions.LongRunning);
    }
}
