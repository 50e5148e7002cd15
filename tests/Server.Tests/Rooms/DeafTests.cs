/*
 * Plays against a client that sends messages but leaves heartbeats unanswered, and checks that it
 * can neither take back a lost stake, nor keep others waiting, nor gain time to think. The deaf
 * client is a bare Siege.Line instead of a Player; Open connects it, and Say sends for it through
 * the world that belongs to the server. Ordinary players sit at the same tables, and what they are
 * told shows how the server has judged.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

/// <summary>A changed client speaks on, but answers no heartbeat, as if all that it was told were still on its way. Nobody wins by that, and nobody else loses.</summary>
public class DeafTests
{
    [Fact]
    public async Task WhoeverHasThrownCannotCallATournamentOff()
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1] });
        using var deaf = await EnterAsync(server);
        var stake = Quick.PublicGame(1000);
        stake.matchType = MatchType.Tournament;
        // The deaf one joins first and so gets seat 0, which has the first turn. The check of
        // activeIndex below makes sure that he is the one who may throw.
        Join(server, deaf, stake);
        var others = await Task.WhenAll(Enumerable.Range(0, 3).Select(i => Player.EnterAsync(server, $"device{i}")));
        foreach (var other in others)
            await other.JoinAsync(stake);
        Assert.Equal(0, (await others[0].ExpectAsync<GameStartMessage>()).Payload!.activeIndex);
        // He throws and leaves at once. Had the tournament been called off for that, his stake
        // would have come back.
        Say(server, deaf, new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new() });
        Say(server, deaf, new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() });
        await others[0].ExpectAsync<GameEndMessage>();
        // Both accounts are new and began with the same gold. The other player's User still shows
        // the sum from before he joined, so the deaf one must have exactly 1000 less.
        Assert.Equal(others[0].User.coins - 1000, server.Accounts.Change(static books => books.FindByDevice("deaf")!.Gold));
        foreach (var other in others)
            other.Dispose();
    }

    /// <summary>The deaf one comes again and again.</summary>
    [Fact]
    public async Task NobodyIsKeptFromPlaying()
    {
        // A haste of 1 replaces the 1000 of the quick settings, so the minute below is not over in
        // an instant.
        await using var server = await World.StartAsync(Quick.Settings with { HasBots = true, Haste = 1 });
        using var deaf = await EnterAsync(server);
        using var player = await Player.EnterAsync(server, "player");
        await player.JoinAsync(Quick.PublicGame());
        for (var second = 0; second < 60; second++)
        {
            // Joins anew in each of the sixty seconds, and the waiting player must be in a running
            // game all the same.
            Join(server, deaf, Quick.PublicGame());
            player.Wait(TimeSpan.FromSeconds(1));
        }
        Assert.True(server.Get<Matchmaker>().FindRoomOf(server.Accounts.Change(static books => books.FindByDevice("player")!.Id))!.IsPlaying);
    }

    [Fact]
    public async Task WhoeverAnswersADoubleLateHasLessTimeLeft()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1] }, Quick.PublicGame());
        var (first, second) = duel;
        await Quick.PlaySixAndOneAsync(first);
        await second.ExpectAsync<TurnSwitchMessage>();
        // The deaf line takes over the first player's account in the middle of the game.
        first.Dispose();
        using var deaf = Open(duel.Server, "first");
        Say(duel.Server, deaf, new EmojiMessage { PayloadURI = GamePayloadURI.EmojiMessage, Payload = new() });
        // Read before the offer, so that the difference below is the time taken over the answer.
        var reserve = (await second.CheckAsync()).players![0].penaltyTimeLeft;
        await second.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { offered = true } });
        // Ten times 4 seconds make 40. He speaks after each wait, so he is not silent, merely late
        // with his answer. Without the 15 free seconds, 25 are taken from his reserve.
        for (var i = 0; i < 10; i++)
        {
            second.Wait(TimeSpan.FromSeconds(4));
            Say(duel.Server, deaf, new EmojiMessage { PayloadURI = GamePayloadURI.EmojiMessage, Payload = new() });
        }
        Say(duel.Server, deaf, new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { accepted = true } });
        var state = await second.CheckAsync();
        Assert.Equal((2, reserve - 25), (state.curDoubleValue, state.players![0].penaltyTimeLeft)); // 15 seconds are free
    }

    /// <summary>
    /// An ordinary player signs in first and leaves; the bare line then joins with the same device.
    /// </summary>
    private static async Task<Siege.Line> EnterAsync(GameServer server)
    {
        (await Player.EnterAsync(server, "deaf")).Dispose();
        return Open(server, "deaf");
    }

    private static Siege.Line Open(GameServer server, string device)
    {
        var line = new Siege.Line(World.Of(server).Connect());
        World.Of(server).Await(() => line.JoinAsync(device));
        return line;
    }

    private static void Join(GameServer server, Siege.Line line, RoomJoin wish) => Say(server, line, new RoomJoinMessage { PayloadURI = GamePayloadURI.RoomJoin, Payload = wish });

    private static void Say(GameServer server, Siege.Line line, WireMessage message)
    {
        // All that the deaf client says goes to the game, so the header is set here and callers
        // leave it out.
        message.RouterHeader = RouterHeader.Game;
        World.Of(server).Await(() => line.SendAsync(message));
    }
}
