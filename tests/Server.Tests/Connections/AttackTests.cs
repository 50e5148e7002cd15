/*
 * Plays clients that send too much, read too little or ask for what isn't theirs, and checks that
 * the server slows, refuses or cuts them off. Most tests start a server in a simulated world and
 * measure on its clock how long a flood takes, or count what gets through to an opponent. Pace and
 * SocketConnection are also tested without a server, with the small clock and socket at the end.
 * Limits are checked as ranges: the lower end shows that something still gets through, the upper
 * end that the flood doesn't.
 */
using System.Net.WebSockets;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Connections;

/// <summary>What others of this machine may try.</summary>
public class AttackTests
{
    [Fact]
    public async Task WhoeverFloodsHisOpponentIsHeardNowAndThen()
    {
        // The first roll is the scripted 6, which the token moves below use as their number.
        await using var duel = await Duel.BeginAsync(Quick.Settings with { Haste = 1, DiceScript = [6, 1] }, Quick.PublicGame());
        var (first, second) = duel;
        await first.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        // With four messages in each round this makes 2400.
        const int Times = 600;
        for (var i = 0; i < Times; i++)
        {
            await first.SendAsync(new EmojiMessage { PayloadURI = GamePayloadURI.EmojiMessage, Payload = new Emoji { emoji = i } });
            await first.SendAsync(new ChatMessage { PayloadURI = GamePayloadURI.ChatMessage, Payload = new Chat { message = "!" } });
            await first.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 12, start = 11, nums = [6] } });
            await first.SendAsync(GamePayloadURI.RedoMove);
        }
        // Ends the game, and with it the counting: its GameEndMessage tells the opponent's side
        // that the flood is over.
        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        var heard = 0;
        // The function sees each message on its way and counts it, the last one included, until it
        // returns true.
        await second.ExpectAsync<WireMessage>(message =>
        {
            heard++;
            return message is GameEndMessage;
        });
        // From 5 to 300 for 2400 messages sent: he is neither silenced nor passed on in full.
        Assert.InRange(heard, 5, Times / 2);
    }

    /// <summary>Everybody's code stands on the boards, and each invitation comes up on a screen.</summary>
    [Fact]
    public async Task NobodyAsksAllPlayersToHisTableAgainAndAgain()
    {
        await using var server = await World.StartAsync(Quick.Settings with { Haste = 1 });
        using var host = await Player.EnterAsync(server, "host");
        using var other = await Player.EnterAsync(server, "other");
        // The host needs a table of his own to which he can invite.
        await host.JoinAsync(Quick.PrivateGame());
        var clock = World.Of(server).Clock;
        var began = clock.Now;
        for (var i = 0; i < 100; i++)
            await host.SendAsync(new GameInviteMessage { PayloadURI = GamePayloadURI.GameInvite, Payload = new GameInvite { gameCode = other.User.gameCode } });
        await host.CheckAsync();
        // 100 invitations within 20 to 100 seconds on the world's clock are between 5 and 1 a
        // second. Below 20 they would hardly have been held up.
        Assert.InRange((clock.Now - began).TotalSeconds, 20, 100);
    }

    /// <summary>Each of them flies over the board, and play money is endless.</summary>
    [Fact]
    public async Task NoHailOfGiftsFallsOnAnOpponent()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { Haste = 1 }, Quick.PublicGame());
        var (first, second) = duel;
        // With a million in gold it is not the price that stops the gifts, so what is counted
        // shows the limit.
        duel.Server.Accounts.Change(static books => books.Give(books.FindByDevice("first")!.Id, gold: 1_000_000));
        for (var i = 0; i < 600; i++)
            await first.SendAsync(new GiftMessage { PayloadURI = GamePayloadURI.GiftMessage, Payload = new GiftPayload { receiver = 1, giftId = "rose" } });
        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        var gifts = 0;
        await second.ExpectAsync<WireMessage>(message =>
        {
            gifts += message is GiftMessage ? 1 : 0;
            return message is GameEndMessage;
        });
        // At most half of the 600 gifts may arrive, and at least 5, so that giving as such still
        // works.
        Assert.InRange(gifts, 5, 300);
    }

    /// <summary>
    /// Follows one Pace through its states: full, empty, partly filled, in debt, and full again.
    /// </summary>
    [Fact]
    public void AFloodHasToWait()
    {
        var clock = new FrozenClock();
        // Three can be taken at once and two come back each second. At second 0 three tries
        // succeed and the fourth finds nothing.
        var pace = new Pace(atOnce: 3, perSecond: 2, clock);
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => pace.TryTake()));
        // One second brings back 2, so two tries succeed and the third fails.
        clock.Seconds += 1;
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => pace.TryTake()));
        // Take doesn't refuse but goes into debt and tells how long to wait: 10 from an empty
        // store at 2 a second are 5 seconds.
        Assert.Equal(TimeSpan.FromSeconds(5), pace.Take(10));
        // 100 seconds bring 200, far more than the debt of 10, yet the store holds 3 at most: the
        // fourth try fails again.
        clock.Seconds += 100;
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => pace.TryTake()));
    }

    /// <summary>A board of the whole world takes the server as long as many short answers, and all others wait meanwhile.</summary>
    [Fact]
    public async Task WhoeverAsksForMuchIsHeardLessOften()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        using var player = await Player.EnterAsync(server, "device");
        var clock = World.Of(server).Clock;
        var began = clock.Now;
        // Each request asks for 1000 places of the world's board, so it has to weigh more than a
        // short one.
        for (var i = 0; i < 300; i++)
            await player.SendAsync(new GetLeaderboardData { PayloadURI = UserPayloadURI.LeaderboardData, Payload = new() { start = 1, end = 1000, leaderboardType = LeaderboardType.Global } }, RouterHeader.User);
        // A short question at the end: its answer shows that the requests before it have been
        // dealt with.
        await player.SendAsync(UserPayloadURI.VipData, RouterHeader.User);
        await player.ExpectAsync<VipDataMessage>();
        // 300 requests in 15 to 60 seconds are 20 to 5 a second.
        Assert.InRange((clock.Now - began).TotalSeconds, 15, 60);
    }

    /// <summary>Though he goes on asking, and is answered.</summary>
    [Fact]
    public void WhoeverReadsNothingIsCutOffBeforeTheMemoryIsFull()
    {
        // The connection is tested alone, so this world gets no server to start.
        var world = World.With(static _ => Task.CompletedTask);
        // Both clocks are the world's, so time limits pass with world.Pass. The two null arguments
        // hold as long as nothing on this path uses them; the socket delivers empty messages.
        var deaf = new SocketConnection(new DeafSocket(world.Clock), null!, null!, new ServerSettings { Clock = world.Clock, LineClock = world.Clock, Log = static _ => { } }) { Device = "device" };
        // Completes when the connection gives up, which is what the loop below waits for.
        var visit = world.Work.Do(() => deaf.RunAsync(default));
        var sent = 0;
        // One message of 100,000 characters a second. The bound of 100 ends the loop also if the
        // connection were never cut off, and the range below then fails.
        for (; !visit.IsCompleted && sent < 100; sent++)
        {
            deaf.Send(new AnnouncementDataMessage { Payload = new() { Message = new string('x', 100_000) } });
            world.Pass(TimeSpan.FromSeconds(1));
        }
        // Cut off after 10 to 30 messages, which is 1 to 3 million characters waiting.
        Assert.InRange(sent, 10, 30);
    }

    [Fact]
    public async Task NobodyFillsTheLogFromATable()
    {
        // Takes the place of the server's log, so its lines can be counted.
        List<string> log = [];
        await using var duel = await Duel.BeginAsync(Quick.Settings with { Log = log.Add }, Quick.PublicGame());
        var (first, _) = duel;
        for (var i = 0; i < 100; i++)
            await first.SendAsync(new ChatMessage { PayloadURI = GamePayloadURI.ChatMessage, Payload = new Chat { message = "" } });
        await first.CheckAsync();
        // 100 empty messages, and no more than 5 lines. At least one must be there, so silence
        // isn't the way to pass.
        Assert.InRange(log.Count, 1, 5);
    }

    [Fact]
    public async Task NobodyIsLuredToAStakeThatHeHasNotSeen()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var host = await Player.EnterAsync(server, "host");
        using var guest = await Player.EnterAsync(server, "guest");
        var room = (await host.JoinAsync(Quick.PublicGame(cost: 500))).roomId;
        // The room exists, but whoever asks for it as a private game is told that it is unknown,
        // as it was opened as a public one.
        Assert.Equal(JoinError.UnknownRoom, (await guest.JoinAsync(Quick.PrivateGame(room))).errorCode);
        // Now as a public game, but with a stake of 100 where the room has 500: a wish must agree
        // with the room's stake.
        var wish = Quick.PublicGame(cost: 100);
        wish.roomId = room;
        // The pattern with var matches whatever comes and just gives the awaited answer a name, so
        // the default branch isn't reached. The refusal reports 5000 coins.
        Assert.Equal((JoinError.UnknownRoom, 5000), await guest.JoinAsync(wish) is var answer ? (answer.errorCode, answer.coins) : default);
    }

    [Fact]
    public async Task TheChairOfAChallengedFriendIsKeptForHim()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var host = await Player.EnterAsync(server, "host");
        using var friend = await Player.EnterAsync(server, "friend");
        using var stranger = await Player.EnterAsync(server, "stranger");
        var challenge = Quick.PrivateGame();
        // Named before the room is opened, so the chair is kept from the beginning.
        challenge.challengedGameCode = friend.User.gameCode;
        var room = (await host.JoinAsync(challenge)).roomId;
        // The stranger knows the right room and finds one player in it, yet it counts as full for
        // him.
        Assert.Equal(JoinError.RoomFull, (await stranger.JoinAsync(Quick.PrivateGame(room))).errorCode);
        // The friend takes the kept chair, which makes two players. The pattern with var serves to
        // name the answer.
        Assert.Equal((JoinError.None, 2), await friend.JoinAsync(Quick.PrivateGame(room)) is var joined ? (joined.errorCode, joined.players!.Length) : default);
    }

    /// <summary>A page that the player looks at in a browser must not speak with the server in his name.</summary>
    [Fact]
    public async Task NoWebPageOpensTheSocket()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var world = World.Of(server);
        // Browsers send an Origin header when a page opens a socket. Even an address of this
        // machine is refused, while the client below, which sends none, gets in.
        using var page = world.Connect(headers: ("Origin", "http://127.0.0.1"));
        using var client = world.Connect();
        // Both connections must have been dealt with before their states are compared.
        world.Settle();
        Assert.Equal((WebSocketState.Aborted, WebSocketState.Open), (page.State, client.State));
    }

    /// <summary>The server notes each heartbeat until it is answered.</summary>
    [Fact]
    public async Task WhoeverSpeaksForHoursAndAnswersNoHeartbeatIsCutOff()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var world = World.Of(server);
        using var socket = world.Connect();
        using var deaf = new Siege.Line(socket);
        world.Await(() => deaf.JoinAsync("device"));
        // 540 steps of 10 seconds are 90 minutes. He speaks in each step, so silence can't be the
        // reason why he is cut off.
        for (var i = 0; i < 6 * 90; i++)
        {
            world.Await(() => deaf.SendAsync(new ServerEventMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ServerEvent, Payload = new() }));
            world.Pass(TimeSpan.FromSeconds(10));
        }
        var (buffer, heard) = (new byte[1024], 0);
        // What the server has sent meanwhile is still waiting in the socket and is read now, up to
        // the close. Each receive counts as one.
        while (world.Await(() => socket.ReceiveAsync(buffer, default)).MessageType != WebSocketMessageType.Close)
            heard++;
        // 900 to 1100 heartbeats, one in four seconds, are 60 to 73 minutes, so the cut comes
        // before the 90 minutes are over.
        Assert.InRange(heard, 900, 1100); // one every four seconds
    }

    [Fact]
    public async Task WhoeverHasNotJoinedSaysNothing()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        var world = World.Of(server);
        using var stranger = new Siege.Line(world.Connect());
        // The order is the test: an event before the join, the join, an event of 100,000
        // characters, a usual one, and a question whose answer shows that all before it has been
        // read.
        foreach (var message in (WireMessage[])[
            new ServerEventMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ServerEvent, Payload = new() { Kingdom = "noise" } },
            new RouterJoinMessage { RouterHeader = RouterHeader.Join, Payload = new RouterJoin { deviceId = "device" } },
            new ServerEventMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ServerEvent, Payload = new() { Kingdom = new string('x', 100_000) } },
            new ServerEventMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ServerEvent, Payload = new() { Kingdom = "opened" } },
            new UserGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = new() }])
            world.Await(() => stranger.SendAsync(message));
        // Passes over other messages until the answer to the last question, after which the events
        // can be compared.
        while (world.Await(() => stranger.ReceiveAsync()) is not UserPayloadMessage)
        {
        }
        // Neither the event before the join nor the huge one is noted, and the connection survives
        // both.
        Assert.Equal(["opened"], server.UsageEvents.Select(static reported => reported.Kingdom));
    }

    /// <summary>
    /// Names of blank or invisible characters, a mark without a letter, and a letter with four
    /// marks on it. One visible letter isn't enough, as the second case shows.
    /// </summary>
    [Theory]
    [InlineData("\u3164\u3164")]
    [InlineData("a\uFFA0")]
    [InlineData("\u0301")]
    [InlineData("\u200D")]
    [InlineData("a\u0301\u0301\u0301\u0301")] // would climb into the line above
    public async Task ANameIsSeen(string name)
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        await player.SendAsync(new NameChangeMessage { PayloadURI = UserPayloadURI.NameChange, Payload = new NameChange { name = name } }, RouterHeader.User);
        // Signs in again and finds the old name, so the refused one hasn't been stored either.
        Assert.Equal(player.User.name, (await player.SignInAsync()).name);
    }

    /// <summary>Says something every second, and takes nothing.</summary>
    private sealed class DeafSocket(TimeProvider clock) : WebSocket
    {
        public override WebSocketCloseStatus? CloseStatus => null;

        public override string? CloseStatusDescription => null;

        /// <summary>
        /// Open throughout, so the connection can't learn from the socket that it should end and
        /// must decide by itself.
        /// </summary>
        public override WebSocketState State => WebSocketState.Open;

        public override string? SubProtocol => null;

        // The base class would answer this one on another thread, while the test lets time pass.
        public override async ValueTask<ValueWebSocketReceiveResult> ReceiveAsync(Memory<byte> buffer, CancellationToken cancellationToken)
        {
            // Waits on the test's clock, so one message comes for each second that the test lets
            // pass. It is empty but complete.
            await Task.Delay(TimeSpan.FromSeconds(1), clock, cancellationToken);
            return new(0, WebSocketMessageType.Text, endOfMessage: true);
        }

        /// <summary>
        /// Throws, so a use of this overload would show instead of passing unnoticed.
        /// </summary>
        public override Task<WebSocketReceiveResult> ReceiveAsync(ArraySegment<byte> buffer, CancellationToken cancellationToken) => throw new NotSupportedException();

        /// <summary>
        /// Doesn't end until it is cancelled, so the first message blocks the line and the later
        /// ones pile up behind it.
        /// </summary>
        public override Task SendAsync(ArraySegment<byte> buffer, WebSocketMessageType messageType, bool endOfMessage, CancellationToken cancellationToken) =>
            Task.Delay(Timeout.InfiniteTimeSpan, clock, cancellationToken);

        /// <summary>
        /// Closing succeeds at once, so the visit doesn't hang on the other side's answer.
        /// </summary>
        public override Task CloseAsync(WebSocketCloseStatus closeStatus, string? statusDescription, CancellationToken cancellationToken) => Task.CompletedTask;

        public override Task CloseOutputAsync(WebSocketCloseStatus closeStatus, string? statusDescription, CancellationToken cancellationToken) => Task.CompletedTask;

        public override void Abort()
        {
        }

        public override void Dispose()
        {
        }
    }

    /// <summary>
    /// Stands still until the test moves it, so the expected numbers of Pace are exact and need no
    /// range.
    /// </summary>
    private sealed class FrozenClock : TimeProvider
    {
        public long Seconds;

        /// <summary>
        /// One tick a second, so Seconds is the timestamp itself and adding 1 lets exactly one
        /// second pass.
        /// </summary>
        public override long TimestampFrequency => 1;

        public override long GetTimestamp() => Seconds;
    }
}
