using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Session;

/// <summary>The client on the server that comes with it.</summary>
[Collection(RealTime.Name)]
public sealed class LocalServerTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task WhoeverComesBackIsTheSamePlayerWithTheSamePurse()
    {
        (string? id, string? gameCode, long gold, long gems) first = default, second = default;
        await Play(new ServerSettings(), _ => first = Look(isNew: true));
        await Play(new ServerSettings(), _ => second = Look(isNew: false));
        Assert.True(first.gold > 0 && !string.IsNullOrEmpty(first.gameCode));
        Assert.Equal(first, second);

        static (string?, string?, long, long) Look(bool isNew)
        {
            var user = UserManager.I.userData!;
            Assert.Equal(isNew, user.newlyCreated);
            return (user.id, user.gameCode, user.gold, user.gems);
        }
    }

    [Fact]
    public async Task ATableThatHasChangedIsThereBeforeTheLobby()
    {
        await Play(new ServerSettings { Tables = [Levels(version: 100, span: 10)] }, static driver => driver.WaitFor(static () => LevelOfTen() == 2));
        await Play(new ServerSettings { Tables = [Levels(version: 101, span: 5)] }, static _ => Assert.Equal(3, LevelOfTen()));

        static int LevelOfTen() => ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(10);

        static LevelConfig Levels(int version, int span) => new() { version = version, levels = [.. Enumerable.Repeat(new Level { max = span }, 5)] };
    }

    /// <summary>Starts server and client on the same folder, signs in, and ends both.</summary>
    private async Task Play(ServerSettings settings, Action<StageDriver> look)
    {
        await using var server = await GameServer.StartAsync(settings with { DataFolder = folder.File("server") });
        await Task.Run(() =>
        {
            using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
            Launch.Current = new Launch { DataFolder = folder.Path, Server = Task.FromResult(server.Address) };
            var isLoaded = false;
            EventManager.I.StartListening(EventType.UserGet, _ => isLoaded = true);
            Network.Connect();
            driver.WaitFor(() => isLoaded);
            look(driver);
            Assert.Empty(driver.Problems);
        });
    }
}
