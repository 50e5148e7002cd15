/*
 * Checks that an announcement written to a file in the server's data folder reaches a player who
 * could not hear of it at that moment. One test silences his line, the other stops the server and
 * starts it again while his client stays open. The folder belongs to one test case and is deleted
 * after it.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Play.Table;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Platform;

public sealed class MissedAnnouncementTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("server").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>His window was minimised when the keeper wrote, or the line had just gone dead, which the server did not know yet.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(1)]
    public async Task WhoeverWasAwayReadsItWhenHeIsBack(double secondsBefore)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, DataFolder = folder });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.Live(5);
        // The silence lasts a minute, so both cases, 30 seconds and 1 second, write the file in
        // the midst of it.
        cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromMinutes(1);
        player.Live(secondsBefore);
        await File.WriteAllTextAsync(Path.Combine(folder, "announcement.txt"), "At noon\nThe server rests.");
        player.WaitFor(static () => Stage.Current.Root.Find<AnnouncementModal>() is { IsActive: true }, "for the keeper's word");
        Assert.Empty(player.Problems);
    }

    /// <summary>He has left the game open meanwhile.</summary>
    [Fact]
    public async Task WhatTheKeeperWritesWhileTheServerRestsIsReadWhenItIsBack()
    {
        var settings = new ServerSettings { Seed = 1, DataFolder = folder };
        var world = World.Of(await World.StartAsync(settings));
        using (var player = new TablePlayer(world.Server, seed: 1))
        {
            player.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
            player.Live(5);
            await world.EndAsync();
            player.Live(5);
            await File.WriteAllTextAsync(Path.Combine(folder, "announcement.txt"), "Welcome back\nThe server is new.");
            // The same settings lead the new server to the same folder, where the file already
            // lies when it starts.
            await world.RestartAsync(settings);
            player.WaitToRead("Welcome back");
        }
        await world.EndAsync();
    }
}
