/*
 * Checks what the server keeps of a player's messages when his connection is replaced, goes quiet
 * or ends. Players enter under a device name and, in most tests, a run name; some messages carry a
 * Count, and after connecting again Confirmed shows the highest Count that the server still
 * remembers for that run. Other tests show that a line survives a pause of the server and that an
 * uncounted message from a replaced line is dropped.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Connections;

/// <summary>A program that numbers what it says says the rest again when its line is back.</summary>
public class HearingTests
{
    [Fact]
    public async Task WhatIsSaidAgainCountsOnceAndOnlyAtItsOwnTable()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var speaker = await Player.EnterAsync(server, "speaker", run: "run");
        using var listener = await Player.EnterAsync(server, "listener");
        var table = (await Quick.StartAsync(speaker, listener, Quick.PublicGame())).roomId;
        // Nothing counted has been said yet, so the server has nothing to confirm.
        Assert.Equal(0, speaker.Confirmed);
        await Say(2, "one");
        await Say(3, "two");
        await speaker.ConnectAsync();
        Assert.Equal(3, speaker.Confirmed);
        // Number 3 is already confirmed, so its repetition must be dropped. Number 4 names another
        // table and must not be heard, yet it must not hold up number 5 either.
        await Say(3, "two");
        await Say(4, "three", "the table before");
        await Say(5, "four");
        // The order is the proof: a repeated "two" or a stray "three" would turn up where "four"
        // is expected.
        foreach (var heard in new[] { "one", "two", "four" })
            Assert.Equal(heard, (await listener.ExpectAsync<ChatMessage>()).Payload!.message);

        Task Say(int number, string text, string? elsewhere = null) =>
            speaker.SendAsync(new ChatMessage { PayloadURI = GamePayloadURI.ChatMessage, Count = number, Table = elsewhere ?? table, Payload = new Chat { message = text } });
    }

    /// <summary>What its clients said meanwhile lies there unread.</summary>
    [Fact]
    public async Task AServerThatHasStoodStillKeepsItsLines()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "player");
        World.Of(server).Sleep(TimeSpan.FromMinutes(1));
        player.Wait(TimeSpan.FromSeconds(10));
        // The sign-in goes over the line opened before the pause, without a ConnectAsync, so it is
        // answered only if the server has kept that line.
        Assert.NotNull(await player.SignInAsync());
    }

    /// <summary>
    /// The two cases stand on either side of an hour: after 59 minutes the run's number 2 is still
    /// confirmed, after 61 minutes the count is back at 0.
    /// </summary>
    [Theory]
    [InlineData(59, 2)]
    [InlineData(61, 0)]
    public async Task AProgramThatStaysAwayIsForgotten(int minutes, int known)
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "player", run: "run");
        await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Count = 2, Payload = new GameQuit() });
        // The answer shows that the server has handled number 2 before the line is closed;
        // otherwise a 0 later on could simply mean that the message never arrived.
        await player.ExpectAsync<RoomCheckAckMessage>();
        player.Dispose();
        player.Wait(TimeSpan.FromMinutes(minutes));
        await player.ConnectAsync();
        Assert.Equal(known, player.Confirmed);
    }

    /// <summary>Both computers have the same player's data. What he still wanted on the first one may be a move that he has played on the second.</summary>
    [Fact]
    public async Task WhatAProgramHasNotSaidInTimeIsOutdatedOnceThePlayerHasTurnedToAnotherOne()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var first = await Player.EnterAsync(server, "player", run: "first");
        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Count = 2, Payload = new GameQuit() });
        await first.ExpectAsync<RoomCheckAckMessage>();
        (await Player.EnterAsync(server, "player", run: "second")).Dispose();
        await first.ConnectAsync();
        // Number 2 was answered and the test lets no time pass, so only the entry under the run
        // "second" can have brought the count back to 0.
        Assert.Equal(0, first.Confirmed);
    }

    /// <summary>An older one has looked at the table since, and does not know that its word has come through after all.</summary>
    [Fact]
    public async Task WhatAProgramThatDoesNotCountSaysOnItsFormerLineIsLost()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var former = await Player.EnterAsync(server, "speaker", run: "run");
        using var listener = await Player.EnterAsync(server, "listener");
        await Quick.StartAsync(former, listener, Quick.PublicGame());
        // The same device and run enter again, which makes this the present line while the former
        // one is still open on the player's side.
        using var present = await Player.EnterAsync(server, "speaker", run: "run");
        await Say(former, "late");
        await Say(present, "now");
        Assert.Equal("now", (await listener.ExpectAsync<ChatMessage>()).Payload!.message);

        // Count is left unset here, so the server cannot recognise a repetition by its number and
        // has only the line to go by.
        static Task Say(Player speaker, string text) => speaker.SendAsync(new ChatMessage { PayloadURI = GamePayloadURI.ChatMessage, Payload = new Chat { message = text } });
    }
}
