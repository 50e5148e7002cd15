/*
 * Checks what players send one another beside the moves of the game: chat, gifts, invitations and
 * challenges. One client sends a message, and the outcome is read from what the other client, or
 * the sender himself, receives next. InviteAsync and RefuseAsync wrap the two steps of a challenge
 * and wait for an answer, so that the next step starts from a settled state.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

public class SocialTests
{
    [Fact]
    public async Task WordsAndGiftsCarryTheSeatOfTheirSenderAndCostWhatTheTableSays()
    {
        // One price in gems and one in gold, so that the test covers a charge in either currency.
        var gifts = new GiftConfig
        {
            version = 1,
            gifts = new() { ["rose"] = new() { name = "rose", cost = 30, costType = GameCurrencyType.Gem }, ["tea"] = new() { name = "tea", cost = 20, costType = GameCurrencyType.Gold } },
        };
        await using var duel = await Duel.BeginAsync(Quick.Settings with { Tables = [gifts] }, Quick.PrivateGame());
        var (first, second) = duel;

        // First sits at index 0 but claims 1, here and as sender of the rose below. Second must
        // hear 0 both times.
        await first.SendAsync(new ChatMessage { PayloadURI = GamePayloadURI.ChatMessage, Payload = new Chat { activeIndex = 1, message = "hello" } });
        Assert.Equal((0, "hello"), (await second.ExpectAsync<ChatMessage>()).Payload is { } line ? (line.activeIndex, line.message) : default);

        var rose = new GiftMessage { PayloadURI = GamePayloadURI.GiftMessage, Payload = new GiftPayload { sender = 1, receiver = 1, giftId = "rose" } };
        await first.SendAsync(rose);
        Assert.Equal((0, 1), (await second.ExpectAsync<GiftMessage>()).Payload is { } gift ? (gift.sender, gift.receiver) : default);
        await first.SendAsync(rose); // the purse holds enough for one
        // The second rose is refused: the answer to the giver shows 30 gems gone, not 60.
        Assert.Equal(first.User.gems - 30, (await first.ExpectAsync<RoomCheckAckMessage>()).Payload!.gems);

        // The opponent sees how much gold is left to him.
        await first.SendAsync(new GiftMessage { PayloadURI = GamePayloadURI.GiftMessage, Payload = new GiftPayload { receiver = 1, giftId = "tea" } });
        Assert.Equal((0, first.User.coins - 20), (await second.ExpectAsync<RoomPurchaseAckMessage>()).Payload is { } purchase ? (purchase.index, purchase.coins) : default);
    }

    /// <summary>His client has taken the price out of the purse already.</summary>
    [Fact]
    public async Task WhoGivesTooLateHearsWhatHeHas()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var giver = await Player.EnterAsync(server, "giver");
        // The giver has joined no room. The answer brings his gold in Purse, and it equals what he
        // entered with, since nothing was charged.
        await giver.SendAsync(new GiftMessage { PayloadURI = GamePayloadURI.GiftMessage, Payload = new GiftPayload { receiver = 1, giftId = "rose" } });
        Assert.Equal(giver.User.coins, (await giver.ExpectAsync<RoomCheckAckMessage>()).Purse?.gold);
    }

    [Fact]
    public async Task AChallengeReachesTheFriendWhoAloneCanRefuseIt()
    {
        // Collects what the server logs; the list must still be empty at the end.
        List<string> faults = [];
        await using var server = await World.StartAsync(Quick.Settings with { Log = faults.Add });
        using var host = await Player.EnterAsync(server, "host");
        using var friend = await Player.EnterAsync(server, "friend");
        using var stranger = await Player.EnterAsync(server, "stranger");
        var challenge = Quick.PrivateGame();
        challenge.challengedGameCode = friend.User.gameCode;
        var joined = await host.JoinAsync(challenge);
        Assert.Equal(friend.User.gameCode, joined.challengedGameCode);
        // The range leaves ten seconds for the time that passes between the challenge and its
        // answer.
        Assert.InRange(joined.challengeExpireInSec, 50, 60);
        var room = await InviteAsync(host, friend);
        Assert.Equal(joined.roomId, room);

        await RefuseAsync(stranger, room);
        // The stranger's refusal has been handled by now, so a host who is still matching shows
        // that it was ignored, not that it was late.
        Assert.Equal(GameState.Matching, (await host.CheckAsync()).gameState);
        await RefuseAsync(friend, room);
        Assert.True((await host.ExpectAsync<GameQuitMessage>()).Payload!.challengeRejected);
        // The refused room is over for the host, and his next join gets another id. This wish
        // names no challenged player, hence the expiry of 0 seconds below.
        Assert.NotEqual(room, (await host.JoinAsync(Quick.PrivateGame())).roomId);

        // A room that is open to everybody outlasts a refusal.
        room = await InviteAsync(host, friend);
        await RefuseAsync(friend, room);
        Assert.Equal((GameState.Matching, room, 0), await host.CheckAsync() is var waiting ? (waiting.gameState, waiting.roomId, waiting.challengeExpireInSec) : default);

        // Nobody is invited to the table where he sits, also if the game has begun before the invitation comes.
        await friend.JoinAsync(Quick.PrivateGame(room));
        await host.ExpectAsync<GameStartMessage>();
        await host.SendAsync(new GameInviteMessage { PayloadURI = GamePayloadURI.GameInvite, Payload = new GameInvite { gameCode = friend.User.gameCode } });
        // That no invitation comes cannot be awaited. The emoji is sent right behind it, and the
        // friend takes whichever of the two kinds arrives first: an invitation passed on would
        // come before the emoji.
        await host.SendAsync(new EmojiMessage { PayloadURI = GamePayloadURI.EmojiMessage, Payload = new Emoji() });
        Assert.IsType<EmojiMessage>(await friend.ExpectAsync<WireMessage>(static message => message is EmojiMessage or InviteMessage));
        Assert.Empty(faults);
    }

    /// <summary>Who has deleted his account is no longer there to be asked.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AChallengeThatNobodyAcceptsEndsByItself(bool isFriendGone)
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var host = await Player.EnterAsync(server, "host");
        var challenge = Quick.PrivateGame();
        // No player with this code has entered. Without an invitation the challenge runs out and
        // challengeRejected is false; with one, there is nobody to ask and it ends as rejected.
        challenge.challengedGameCode = "FRIEND";
        var room = (await host.JoinAsync(challenge)).roomId;
        if (isFriendGone)
            await host.SendAsync(new GameInviteMessage { PayloadURI = GamePayloadURI.GameInvite, Payload = new() { gameCode = "FRIEND" } });
        Assert.Equal(isFriendGone, (await host.ExpectAsync<GameQuitMessage>()).Payload!.challengeRejected);
        // Either way the room is closed, so its id can no longer be joined.
        Assert.Equal(JoinError.UnknownRoom, (await host.JoinAsync(Quick.PrivateGame(room))).errorCode);
    }

    /// <summary>
    /// Returns the room id as the friend hears it, so that callers can compare it with the host's,
    /// and checks that the invitation names the host.
    /// </summary>
    private static async Task<string> InviteAsync(Player host, Player friend)
    {
        await host.SendAsync(new GameInviteMessage { PayloadURI = GamePayloadURI.GameInvite, Payload = new GameInvite { gameCode = friend.User.gameCode } });
        var invite = (await friend.ExpectAsync<InviteMessage>()).Payload!;
        Assert.Equal((host.User.userId, host.User.gameCode), (invite.userId, invite.gameCode));
        return invite.roomId!;
    }

    /// <summary>
    /// The test awaits no answer to the refusal itself. The check sent behind it is answered later,
    /// which tells the caller that the refusal has been dealt with.
    /// </summary>
    private static async Task RefuseAsync(Player friend, string room)
    {
        await friend.SendAsync(new RejectChallengeMessage { PayloadURI = GamePayloadURI.RejectPrivateChallenge, Payload = new RejectPrivateChallenge { rejectedRoomID = room } });
        await friend.CheckAsync();
    }
}
