/*
 * Brings a kind of game into the server from outside and plays one game of it against a bot. The
 * server is given only the types: Riddle sets the terms, stake, prize and opponent, Figures adds a
 * number to the result, and Tidings sends a message made from that number. A join runs through
 * Riddle's terms and its refusal before a table is set up. At the end the result is filled in
 * first, then followed, then told as news.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

/// <summary>A feature brings a kind of game of its own, and nothing else of the server has to know it.</summary>
public class KindTests
{
    /// <summary>
    /// An enum can hold any value of its underlying type, so a kind can claim a mode that GameMode
    /// has no name for.
    /// </summary>
    private const GameMode riddles = (GameMode)77;

    [Fact]
    public async Task AFeatureHoldsGamesOfItsOwn()
    {
        await using var server = await World.StartAsync(Quick.Settings, typeof(Riddle), typeof(Figures), typeof(Tidings));
        using var player = await Player.EnterAsync(server, "device");
        Assert.Equal(JoinError.NotNow, (await player.JoinAsync(Wish(tile: 2))).errorCode);

        // The client says what it costs and is not believed.
        var joined = await player.JoinAsync(Wish(tile: 1));
        // The wish names a cost of 1, and Complete replaces it with 70. The purse still shows 5000
        // here, as the stake is taken only after this answer; the check below finds 4930.
        Assert.Equal((70, 5000, 1, true), (joined.roomCost, joined.coins, joined.puzzlesGameConfig!.tileID, joined.isDoublingDisabled));
        Assert.Equal("Sphinx", (await player.ExpectAsync<PlayerInfoMessage>()).Payload!.name);
        // ReadAsync takes the very next message, so a toss sent in between would fail the test.
        var start = Assert.IsType<GameStartMessage>(await player.ReadAsync()).Payload!;
        Assert.True(start.dices is { Length: 2 or 4 });
        // With his only checker before the goal, he wins as soon as it is his turn.
        if (start.activeIndex != 0)
            await player.ExpectAsync<TurnSwitchMessage>();
        var back = await player.CheckAsync();
        Assert.Equal((1, 4930), (back.puzzlesGameConfig!.tileID, back.coins));
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        var end = (await player.ExpectAsync<GameEndMessage>()).Payload!;
        Assert.Equal((700, false, 5), (end.coinsWon, end.isRematchEnabled, end.seasonPoints));
        Assert.Equal(10, (await player.ExpectAsync<VIPGuestDataMessage>()).Payload!.GamesLimit);
        await player.SignInAsync();
        // 5000 less the stake of 70 plus the prize of 700 makes 5630. The game is not counted,
        // because IsInCareer is false.
        Assert.Equal((5630, 0), (player.User.coins, player.User.gameStat!.gamesPlayed));
        Assert.Equal(1, server.Get<Riddle>().Ended);
    }

    /// <summary>
    /// The player needs one roll to win. The bot has five checkers on 0, and even a double bears
    /// off only four of them, so it cannot win before his first turn.
    /// </summary>
    private static RoomJoin Wish(int tile)
    {
        var wish = Quick.OnBoard([23], [0, 0, 0, 0, 0]);
        (wish.gameMode, wish.roomCost, wish.puzzlesGameConfig) = (riddles, 1, new PuzzlesGameConfig { tileID = tile });
        return wish;
    }

    /// <summary>One tile can be played for, against one bot.</summary>
    private sealed class Riddle : GameKind
    {
        public int Ended;

        public override bool IsAgainstBot => true;

        public override bool HasToss => false;

        public override bool HasDoubles => false;

        public override bool HasRematch => false;

        public override bool IsInCareer => false;

        public override bool Includes(GameTerms terms) => terms.Mode == riddles;

        /// <summary>
        /// Carries the tile along as text in the terms, where GetRefusal and Describe read it. A
        /// wish without a puzzle config gives an empty text and is refused.
        /// </summary>
        public override GameTerms Complete(GameTerms terms, RoomJoin wish, long account) => terms with { Cost = 70, Choice = $"{wish.puzzlesGameConfig?.tileID}" };

        public override JoinError GetRefusal(GameTerms terms, long account, Books books) => terms.Choice == "1" ? JoinError.None : JoinError.NotNow;

        public override BetConfig GetBets(IConfigSource tables, GameTerms terms, MatchType matchType) => new PuzzlesBetConfig { betOptions = [new() { betAmount = 70, turnTime = 30 }] };

        public override long GetPrize(Room room, WinType winType) => 700;

        public override PlayerInfo DescribeBot(Room room, PlayerInfo peer, IConfigSource tables, Random random)
        {
            var card = base.DescribeBot(room, peer, tables, random);
            card.name = "Sphinx";
            return card;
        }

        public override BotLevel GetBotLevel(Room room) => BotLevel.Master;

        public override void AddTo(RoomJoinAck answer, Room room, Seat seat) => answer.puzzlesGameConfig = Describe(room);

        public override void AddTo(RoomCheckAck answer, Room room, Seat? seat) => answer.puzzlesGameConfig = Describe(room);

        public override void OnEnded(Room room, Seat winner) => Ended++;

        /// <summary>
        /// Parsing succeeds for any room of this kind, since GetRefusal lets only the choice "1"
        /// through.
        /// </summary>
        private static PuzzlesGameConfig Describe(Room room) => new() { tileID = int.Parse(room.Terms.Choice!, null) };
    }

    private sealed class Figures : IGameEndPart
    {
        public void AddTo(GameEnd result, FinishedGame game, Books books) => result.seasonPoints = 5;
    }

    /// <summary>Goes by the figures, also by those of a feature that is found later, and tells of them after the end.</summary>
    private sealed class Tidings : IGameResultPart, IGameNewsPart
    {
        /// <summary>
        /// Hands the figure from Follow to GetNews, so Follow has to run first, and only after
        /// Figures has set the points. Otherwise the message would not say 10.
        /// </summary>
        private int twice;

        public void Follow(GameEnd result, FinishedGame game, Books books) => twice = 2 * result.seasonPoints;

        public IEnumerable<WireMessage> GetNews(GameEnd result, FinishedGame game, Books books) =>
            [new VIPGuestDataMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.VipGuestData, Payload = new() { GamesLimit = twice } }];
    }
}
