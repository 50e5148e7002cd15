/*
 * Runs a small cup on a test server, built from a GameKind and an IFeature. Cup sorts tournament
 * wishes into a "first" and a "second" room, holds both back until each has two seats taken, and
 * raises Ended when a game ends. Cups hears that event and, once both rooms are over, has the
 * matchmaker open a final for the two winners. The tests drive this through the messages of their
 * players and read the outcome from answers and gold. The set of full rooms concerns several rooms
 * at once, so it is used under a lock.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

/// <summary>A feature plays a cup: two games side by side, whose winners meet in a third one that alone brings a prize.</summary>
public class SeriesTests
{
    /// <summary>
    /// Ann gives up against ben, the server is replaced by a new one on the same folder, cleo gives
    /// up against dan, and ben and dan must still meet.
    /// </summary>
    [Fact]
    public async Task WinnersMeetAlsoIfTheServerWasStartedAnewMeanwhile()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var settings = Quick.Settings with { DataFolder = folder };
        string[] names = ["ann", "ben", "cleo", "dan"];
        Player[] players;
        await using (var server = await World.StartAsync(settings, typeof(Cup), typeof(Cups)))
        {
            players = await Task.WhenAll(names.Select(name => Player.EnterAsync(server, name)));
            var rooms = new List<string>();
            // They join one after another because the order decides the pairing: ann and ben fill
            // the first room before cleo opens the second.
            foreach (var player in players)
                rooms.Add((await player.JoinAsync(Wish)).roomId!);
            Assert.True(rooms[0] == rooms[1] && rooms[1] != rooms[2] && rooms[2] == rooms[3]);
            foreach (var player in players)
                await player.ExpectAsync<GameStartMessage>();
            await QuitAsync(players[0]);
            // Ben joined second, so his seat is 1. He ranks first but wins 0 coins, as GetPrize
            // pays in the final alone.
            Assert.Equal((1, 0), (await players[1].ExpectAsync<GameEndMessage>()).Payload! is var end ? (end.ranks![1], end.coinsWon) : default);
            foreach (var player in players)
                player.Dispose();
        }
        await using (var server = await World.StartAsync(settings, typeof(Cup), typeof(Cups)))
        {
            players = await Task.WhenAll(names.Select(name => Player.EnterAsync(server, name)));
            Assert.NotNull((await players[1].CheckAsync()).gameEnd);
            Assert.Equal(GameState.Active, (await players[2].CheckAsync()).gameState);
            await players[3].CheckAsync();
            await QuitAsync(players[2]);

            Player[] finalists = [players[1], players[3]];
            foreach (var player in finalists)
                Assert.Equal(2, (await player.ExpectAsync<TournFinalsJoinMessage>()).Payload!.players!.Length);
            foreach (var player in finalists)
                await player.ExpectAsync<GameStartMessage>();
            await QuitAsync(players[1]);
            Assert.Equal(250, (await players[3].ExpectAsync<GameEndMessage>()).Payload!.coinsWon);

            // Each began with 5000 and paid 100 once. Ben gets 100 as second of the final (5000 -
            // 100 + 100), dan 250 as its winner (5000 - 100 + 250).
            int[] gold = [4900, 5000, 4900, 5150];
            foreach (var (player, own) in players.Zip(gold))
                Assert.Equal(own, (await player.SignInAsync()).coins);
            foreach (var player in players)
                player.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// One full room is not enough for MayBegin, so the game is held back. When first cancels,
    /// GoesOnWithoutPlayer holds for his room, and a bot takes seat 0 under his game code. No game
    /// has ended, hence no gameEnd, and his 5000 coins are whole.
    /// </summary>
    [Fact]
    public async Task ABotPlaysOnForWhoLeavesWhileTheOthersAreAwaited()
    {
        await using var server = await World.StartAsync(Quick.Settings, typeof(Cup), typeof(Cups));
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        await first.JoinAsync(Wish);
        await second.JoinAsync(Wish);
        await first.SendAsync(new GameCancelMessage { PayloadURI = GamePayloadURI.GameCancel, Payload = new GameCancel() });
        Assert.Null((await first.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd);
        var substitute = (await second.ExpectAsync<RoomCheckAckMessage>()).Payload!.players![0];
        Assert.Equal((first.User.gameCode, true), (substitute.gameCode, substitute.isBot));
        Assert.Equal(5000, (await first.SignInAsync()).coins);
    }

    private static RoomJoin Wish => new() { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, matchType = MatchType.Tournament, suiteType = SuiteType.Vip, roomCost = 100 };

    /// <summary>
    /// Waits for the answer, so the player is out before the test goes on. No rematch is offered
    /// because Cup.HasRematch is false.
    /// </summary>
    private static async Task QuitAsync(Player player)
    {
        await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        Assert.False((await player.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd!.isRematchEnabled);
    }

    /// <summary>Opens the final as soon as both other games are over.</summary>
    private sealed class Cups : IFeature
    {
        private readonly Matchmaker matchmaker;
        private readonly Cup cup;

        /// <summary>
        /// The Cup given here must be the instance whose OnEnded the rooms call, or Ended is never
        /// heard.
        /// </summary>
        public Cups(Matchmaker matchmaker, Cup cup)
        {
            (this.matchmaker, this.cup) = (matchmaker, cup);
            cup.Ended += OpenFinal;
        }

        public void AddTo(MessageHandlers handlers)
        {
        }

        private void OpenFinal()
        {
            // Matches a list of exactly two rooms, both ended. After the first end the other game
            // still runs, so nothing happens until the second one; a list with a third room does
            // not match either.
            if (matchmaker.FindRooms(cup) is [{ HasEnded: true } first, { HasEnded: true } second])
                matchmaker.TryOpenFor([GetWinner(first), GetWinner(second)], first.Terms with { Choice = Cup.Final }, MatchType.Tournament);
        }

        /// <summary>
        /// Needs an ended room: Result is read without a null check, and First throws if no seat
        /// has rank 1.
        /// </summary>
        private static (Room Room, Seat Seat) GetWinner(Room room) => (room, room.Seats.First(static seat => seat.Result!.ranks![seat.Index] == 1));
    }

    private sealed class Cup : GameKind
    {
        public const string Final = "final";

        private readonly HashSet<Room> full = [];

        public event Action? Ended;

        public override bool HasRematch => false;

        public override bool Includes(GameTerms terms) => terms is { IsTournament: true, Suite: SuiteType.Vip };

        /// <summary>
        /// Choice is cleared before comparing, since Open has written "first" or "second" into the
        /// terms of the room; otherwise ben's wish would not equal ann's room.
        /// </summary>
        public override Room? Choose(IReadOnlyList<Room> waiting, GameTerms terms) => waiting.FirstOrDefault(room => room.Terms with { Choice = null } == terms);

        public override GameTerms Open(GameTerms terms, IReadOnlyCollection<Room> rooms) => terms with { Choice = rooms.Any(room => room.Kind == this) ? "second" : "first" };

        public override BetConfig GetBets(IConfigSource tables, GameTerms terms, MatchType matchType) => new PuzzlesBetConfig { betOptions = [new() { betAmount = 100, turnTime = 30 }] };

        public override long GetPrice(GameTerms terms) => terms.Choice == Final ? 0 : terms.Cost;

        public override long GetPrize(Room room, WinType winType) => IsFinal(room) ? 250 : 0;

        public override long GetPrizeOfSecond(Room room) => IsFinal(room) ? 100 : 0;

        public override bool KeepsPlayers(Room room) => !IsFinal(room);

        public override bool GoesOnWithoutPlayer(Room room)
        {
            lock (full)
                return full.Contains(room);
        }

        public override bool MayBegin(Room room)
        {
            lock (full)
                return IsFinal(room) || full.Count == 2;
        }

        public override void OnSeatsChanged(Room room)
        {
            lock (full)
            {
                _ = room.Seats.Count() == 2 ? full.Add(room) : full.Remove(room);
                // The room that filled earlier was refused by MayBegin and has no seat change of
                // its own to come, so both rooms are told to go on.
                if (full.Count == 2)
                    foreach (var other in full)
                        other.Post(other.GoOnMatching);
            }
        }

        public override void OnEnded(Room room, Seat winner) => Ended?.Invoke();

        /// <summary>
        /// The finalists did not ask to join this room, so the join answer reaches them as
        /// TournFinalsJoin, with room id and players. Other messages pass unchanged.
        /// </summary>
        public override (string URI, WireMessage Message) Translate(Room room, Listener listener, string uri, WireMessage message) =>
            IsFinal(room) && message is RoomJoinAckMessage { Payload: { } answer }
                ? (GamePayloadURI.TournFinalsJoin, new TournFinalsJoinMessage { Payload = new() { roomId = room.Id, players = answer.players } })
                : (uri, message);

        private static bool IsFinal(Room room) => room.Terms.Choice == Final;
    }
}
