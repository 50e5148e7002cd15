/*
 * Sends gifts of lucky dice on a started server and checks who gets them and when: from player to
 * player, to the city's baker, who replies later, and from a companion to the player. The tests go
 * through the shared SendAsync, which returns the codes that a gift has reached, and then read the
 * box, rezezErers, from a new sign in. A box with three dice has no room, so a test first uses or
 * clears dice where something is to arrive.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Cards;

public class LuckyDiceTests
{
    /// <summary>A gift needs a friend with room for it, and the same friend gets one a day. What was refused can be sent again at once.</summary>
    [Fact]
    public async Task FriendsReceiveOneADayWhileThereIsRoom()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var sender = await Player.EnterAsync(server, "sender");
        using var friend = await Player.EnterAsync(server, "friend");
        var code = friend.User.gameCode!;
        Assert.Empty(await SendAsync(sender, code));   // a stranger
        await sender.BefriendAsync(friend);
        Assert.Empty(await SendAsync(sender, code));   // he still has all that the city has welcomed him with

        // One of his three dice is used, which leaves two and so room for one gift.
        await friend.SendAsync(new UseRezezErerMessage { PayloadURI = UserPayloadURI.UseRezezErer, Payload = new() { info = friend.User.rezezErers![0] } }, RouterHeader.User);
        Assert.Equal(2, (await friend.ExpectAsync<UseRezezErerAckMessage>()).Payload!.rezezErers!.Length);
        // Three entries go out and one comes back: AN1_B9 is left out, and the code that stands
        // there twice counts once.
        Assert.Equal([code], await SendAsync(sender, "AN1_B9", code, code));
        Assert.StartsWith($"{sender.User.gameCode}:", (await friend.ExpectAsync<ReceiveRezezErerMessage>()).Payload!.sender, StringComparison.Ordinal);
        Assert.Empty(await SendAsync(sender, code));
        Assert.Equal(3, (await friend.SignInAsync()).rezezErers!.Length);

        // Nobody rolls what he doesn't hold.
        await friend.SendAsync(new UseRezezErerMessage { PayloadURI = UserPayloadURI.UseRezezErer, Payload = new() { info = "AN1_B1:made up" } }, RouterHeader.User);
        Assert.Equal(1, (await friend.ExpectAsync<UseRezezErerAckMessage>()).Payload!.errorCode);
    }

    [Fact]
    public async Task TheCityRepliesAlsoWhenItsServerWasStartedAnew()
    {
        // The folder outlives the first server, so that the second one finds the gift that still
        // awaits its reply.
        var folder = Directory.CreateTempSubdirectory();
        var settings = Quick.Settings with { Haste = 1, DataFolder = folder.FullName };
        // No await using, because the restart assigns this variable anew. The last server is
        // disposed by hand at the end, before its folder is deleted.
        var server = await World.StartAsync(settings);
        using (var player = await Player.EnterAsync(server, "device"))
        {
            // Makes room, 3 - 1 = 2, or the reply would wait for it.
            await player.SendAsync(new UseRezezErerMessage { PayloadURI = UserPayloadURI.UseRezezErer, Payload = new() { info = player.User.rezezErers![0] } }, RouterHeader.User);
            Assert.Equal([SendRezezErer.Baker], await SendAsync(player, SendRezezErer.Baker));
            server = await World.Of(server).RestartAsync(settings);
            await player.ConnectAsync();
            // Still two dice after the restart: the reply has not come before it, so the new
            // server must deliver it from what was stored.
            Assert.Equal(2, (await player.SignInAsync()).rezezErers!.Length);
            Assert.StartsWith(SendRezezErer.Baker, (await player.ExpectAsync<ReceiveRezezErerMessage>()).Payload!.sender, StringComparison.Ordinal);
            Assert.Equal(3, (await player.SignInAsync()).rezezErers!.Length);
        }
        await server.DisposeAsync();
        folder.Delete(recursive: true);
    }

    /// <summary>A new player's box is full with what the city has welcomed him with.</summary>
    [Fact]
    public async Task TheCitysReplyWaitsUntilThereIsRoomForIt()
    {
        await using var server = await World.StartAsync(Quick.Settings with { Haste = 1 });
        using var player = await Player.EnterAsync(server, "device");
        // The baker takes the gift though the sender's own box is full; it is just the reply that
        // has to wait.
        Assert.Equal([SendRezezErer.Baker], await SendAsync(player, SendRezezErer.Baker));
        var due = FindReply();
        World.Of(server).Pass(TimeSpan.FromMinutes(5));
        Assert.Equal(due, FindReply()); // nobody looks for room again and again
        // With one die gone the waiting reply comes, and the box goes from 3 to 2 and back to 3.
        await player.SendAsync(new UseRezezErerMessage { PayloadURI = UserPayloadURI.UseRezezErer, Payload = new() { info = player.User.rezezErers![0] } }, RouterHeader.User);
        Assert.StartsWith(SendRezezErer.Baker, (await player.ExpectAsync<ReceiveRezezErerMessage>()).Payload!.sender, StringComparison.Ordinal);
        Assert.Equal(3, (await player.SignInAsync()).rezezErers!.Length);

        // Reads the stored time itself, so two equal answers show that the server has not put the
        // reply off to a new time.
        DateTimeOffset? FindReply() => server.Accounts.Change(static books => books.Read<LuckyDiceRecord>(books.FindByDevice("device")!.Id).ReplyAt);
    }

    /// <summary>He is only here while the player is, and nobody comes at the same minute every evening.</summary>
    [Fact]
    public async Task ACompanionGivesAlsoToWhoeverComesALittleEarlierThanTheDayBefore()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, HasCompanions = true, Haste = 60 });
        using var player = await Player.EnterAsync(server, "player");
        server.Accounts.Change(static books =>
        {
            var own = books.FindByDevice("player")!.Id;
            books.ChangeBoth(own, Newcomers.Open(books, new Profile { IsCompanion = true }).Id, static (relations, other) => relations.Buddies.Add(other));
            // Without the welcome dice there is room, and the count starts at zero, so it equals
            // the number of the evening.
            books.Change<LuckyDiceRecord>(own, static dice => dice.Held.Clear());
        });
        for (var evening = 1; evening <= 2; evening++)
        {
            await player.ConnectAsync();
            // Haste is 60 here, so 2 minutes count as 120.
            player.Wait(TimeSpan.FromMinutes(2)); // two hours for companions
            Assert.Equal(evening, (await player.SignInAsync()).rezezErers!.Length);
            // Less than a whole day: the second evening begins 22 hours after the first and must
            // still bring a die.
            clock.Hours += 22;
        }
    }

    /// <summary>Whom it has reached.</summary>
    private static async Task<string[]> SendAsync(Player sender, params string[] friends)
    {
        await sender.SendAsync(new SendRezezErerMessage { PayloadURI = UserPayloadURI.SendRezezErer, Payload = new() { friends = friends } }, RouterHeader.User);
        var answer = (await sender.ExpectAsync<SendRezezErerAckMessage>()).Payload!;
        // The count in the answer must agree with its list, so callers need to compare the list
        // alone.
        Assert.Equal(answer.requestSendCount, answer.friends!.Length);
        return answer.friends;
    }
}
