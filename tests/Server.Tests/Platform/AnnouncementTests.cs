/*
 * Puts an announcement into the server's data folder, or sends one as a player, and checks who
 * gets to read it and how often. ExpectAsync waits for an announcement that must come, while
 * HearsMoreAsync finds out whether one comes at all. Each test has its own folder, made with the
 * instance and deleted after the test, when the server has already stopped.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Platform;

/// <summary>What the server's keeper, and nobody else, tells all players.</summary>
public sealed class AnnouncementTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task EverybodyReadsTheKeepersWordOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings with { DataFolder = folder });
        using var present = await Player.EnterAsync(server, "present");
        // Written while the server runs and the player is connected, so it must reach him without
        // a new sign-in. The first line becomes the title and the rest the message, without the
        // last line break.
        await File.WriteAllTextAsync(Path.Combine(folder, "announcement.txt"), "At noon\nThe server rests\nfor an hour.\n");
        await ExpectAsync(present);
        await present.SignInAsync();
        using var late = await Player.EnterAsync(server, "late");
        await ExpectAsync(late);

        // Asked last, so that neither his second sign-in nor the arrival of the other player may
        // have brought him the word again.
        Assert.False(await HearsMoreAsync(present));

        static async Task ExpectAsync(Player player)
        {
            var word = (await player.ExpectAsync<AnnouncementDataMessage>()).Payload!;
            Assert.Equal(("At noon", "The server rests\nfor an hour.", true), (word.Title, word.Message, word.CanClose));
        }
    }

    /// <summary>Which is what the word is mostly about.</summary>
    [Fact]
    public async Task WhoeverIsSentForANewVersionReadsTheWordWithThatOne()
    {
        await File.WriteAllTextAsync(Path.Combine(folder, "announcement.txt"), "A new version\nIt has music.");
        await using var server = await World.StartAsync(Quick.Settings with { DataFolder = folder, OldestClient = new(1, 1, 0) });
        // The same device enters twice. Version 1.0.0 is older than the oldest allowed and hears
        // nothing, and that visit must not count as having read the word, or 1.1.0 would miss it.
        foreach (var (version, reads) in new[] { ("1.0.0", false), ("1.1.0", true) })
        {
            using var player = await Player.EnterAsync(server, "device", new UserGet { appVersion = version });
            Assert.Equal(reads, await HearsMoreAsync(player));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task OnlyTestersSpeakForTheServer(bool isDevelopment)
    {
        await using var server = await World.StartAsync(Quick.Settings with { IsDevelopment = isDevelopment });
        using var player = await Player.EnterAsync(server, "tester");
        await player.SendAsync(new AnnouncementDataMessage { Payload = new() { Message = "Free gold!" } }, RouterHeader.Announcement);
        // On a development server the sender hears his own announcement; on any other it goes
        // nowhere.
        Assert.Equal(isDevelopment, await HearsMoreAsync(player));
    }

    /// <summary>Whether an announcement comes before the answer to something else.</summary>
    private static async Task<bool> HearsMoreAsync(Player player)
    {
        // The answer to this request marks the end of the wait, so a missing announcement is
        // noticed without a timeout. After a true result that answer is still on its way, which is
        // why the tests ask this last of each player.
        await player.SendAsync(new StatusGetMessage { PayloadURI = StatusPayloadURI.StatusGet, Payload = new() }, RouterHeader.Status);
        return await player.ExpectAsync<WireMessage>(static message => message is AnnouncementDataMessage or StatusUpdateMessage) is AnnouncementDataMessage;
    }
}
