using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Tests;

public class GameTravelsTests
{
    /// <summary>One game from join to rematch, as both sides send it.</summary>
    private static IEnumerable<(Sender, string, WireMessage)> AGame()
    {
        const Sender client = Sender.Client, server = Sender.Server;
        PlayerInfo[] seats = [Seat(0, PlayerType.Self), Seat(1, PlayerType.Remote)];

        yield return (client, GamePayloadURI.RoomJoin, new RoomJoinMessage
        {
            Payload = new() { roomCost = 500, gameMode = GameMode.Public, roomType = RoomType.Classic, profilePicURL = "", customXpMult = 1 },
        });
        yield return (server, GamePayloadURI.RoomSearchAck, new RoomSearchAckMessage { Payload = new() });
        yield return (server, GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage
        {
            Payload = new()
            {
                roomId = "room",
                players = [seats[0]],
                gameMode = GameMode.Public,
                matchType = MatchType.MatchMaking,
                ammoData = new() { [5] = [new() { pointIndex = 5, ammoType = AmmoType.ReroZurer, units = 2 }] },
            },
        });
        yield return (server, GamePayloadURI.PlayerAdded, new PlayerInfoMessage { Payload = seats[1] });
        yield return (server, GamePayloadURI.Toss, new TossMessage { Payload = new() { dices = [3, 3], isFirstToss = true, playerCoins = [1000, 1L << 40] } });
        yield return (server, GamePayloadURI.Toss, new TossMessage { Payload = new() { dices = [5, 2] } });
        yield return (server, GamePayloadURI.GameStart, new GameStartMessage { Payload = new() { gameState = GameState.Active, turnTime = 22.5f, dices = [6, 1] } });
        yield return (client, GamePayloadURI.DiceRoll, new DiceRollMessage { Payload = new() { numDices = 2, testDiceNums = [6, 1] } });
        yield return (client, GamePayloadURI.TokenMove, new TokenMoveMessage { Payload = new() { tokenIndex = 14, nums = [6, 1], start = -1 } });
        yield return (server, GamePayloadURI.TokenMoveResult, new TokenMoveResultMessage { Payload = new() { AllTokensHomeXpGiven = true } });
        yield return (client, GamePayloadURI.RedoMove, new WireMessage());
        yield return (client, GamePayloadURI.AllMovesDone, new WireMessage());
        yield return (server, GamePayloadURI.TurnSwitch, new TurnSwitchMessage
        {
            Payload = new()
            {
                activeIndex = 1,
                dices = [4, 4, 4, 4],
                ProbabilityMeterData = new() { WinRate = 0.61f },
                ammoDataChange = new() { [5] = [new() { collected = true, pointIndex = 5, ammoType = AmmoType.ReroZurer, units = 2 }] },
                ammoDelta = new() { [(int)AmmoType.ReroZurer] = new() { ammoPicked = 2 } },
            },
        });
        yield return (server, GamePayloadURI.DoubleOffered, new DoubleOfferedMessage { Payload = new() { offered = true, senderIndex = 1 } });
        yield return (client, GamePayloadURI.DoubleOffered, new DoubleOfferedMessage { Payload = new() { accepted = true } });
        yield return (client, GamePayloadURI.Undo, new UndoMessage { Payload = new() { numDices = 2 } });
        yield return (server, GamePayloadURI.UndoAck, new UndoAckMessage { Payload = new() { dices = [2, 1], rolls = [2, 1], nextUndoCost = 4 } });
        yield return (client, GamePayloadURI.PlayerStat, new GetPlayerStatMessage { Payload = new() { index = 1 } });
        yield return (server, GamePayloadURI.PlayerStat, new PlayerStatMessage { Payload = new() { index = 1, twoGamesWon = 7, showcaseDice = ["a"] } });
        yield return (client, GamePayloadURI.RoomCheck, new RoomCheckMessage { Payload = new() { roomId = "room" } });
        yield return (server, GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage
        {
            Payload = new() { players = seats, previousMoves = [new() { nums = [2], start = 1, end = -1, toBearingOff = true, hitTokenIndex = -1 }], curDoubleUser = -1 },
        });
        yield return (server, GamePayloadURI.GameEnd, new GameEndMessage
        {
            Payload = new() { ranks = [1, 2], winScores = [1, 0], winType = WinType.Ruzizezare, coinsWon = 1L << 40, trophyDelta = new() { Trophy = -3 } },
        });
        yield return (client, GamePayloadURI.Rematch, new RematchMessage { Payload = new() { accepted = true, message = "WANT_REMATCH" } });
    }

    [Theory]
    [InlineData(RouterHeader.Game)]
    [InlineData(RouterHeader.VipGame)]
    public void AWholeGameArrivesAsItWasSent(string header)
    {
        var sequence = 0;
        foreach (var (sender, uri, message) in AGame())
        {
            (message.RouterHeader, message.PayloadURI, message.Sequence) = (header, uri, ++sequence);

            var received = WireCodec.ReadMessage(WireCodec.FromFrame(WireCodec.ToFrame(message)), sender);

            Assert.Equivalent(message, received, strict: true);
            Assert.Equal(message.GetType(), received.GetType());
        }
    }

    [Fact]
    public void AnAddressIsTheSenderTheHeaderAndTheUri()
    {
        Assert.Equal(typeof(GetPlayerStatMessage), EnvelopeOf(Sender.Client, "ga", "PS"));
        Assert.Equal(typeof(PlayerStatMessage), EnvelopeOf(Sender.Server, "ga", "PS"));
        Assert.Equal(typeof(ReportMessage), EnvelopeOf(Sender.Client, "us", "RM"));
        Assert.Equal(typeof(WireMessage), EnvelopeOf(Sender.Client, "ga", "RM"));
        Assert.Equal(typeof(AnnouncementDataMessage), EnvelopeOf(Sender.Server, "AN", "anything"));
        Assert.Equal(typeof(RouterJoinMessage), EnvelopeOf(Sender.Client, "jo", null));
        Assert.Null(WireCatalogue.Find(Sender.Client, "VIPG", "GI"));   // invitations always go out on the other header
        Assert.Null(WireCatalogue.Find(Sender.Client, "GA", "PS"));
        Assert.Null(WireCatalogue.Find(Sender.Client, null, "PS"));
    }

    [Fact]
    public void AnUnknownMessageReadsAsABareEnvelope()
    {
        var message = WireCodec.ReadMessage("""{"PY":{"a":1},"RH":"ga","PU":"NEW","SQ":3}"""u8, Sender.Server);
        Assert.Equal((typeof(WireMessage), "NEW", 3), (message.GetType(), message.PayloadURI, message.Sequence));
    }

    private static Type? EnvelopeOf(Sender sender, string header, string? uri) => WireCatalogue.Find(sender, header, uri)?.Envelope;

    private static PlayerInfo Seat(int seat, PlayerType type) => new()
    {
        index = seat,
        id = $"player {seat}",
        playerType = type,
        tokens = [.. Enumerable.Range(0, 15).Select(token => new TokenInfo { id = token, position = seat == 0 ? token : 23 - token, specialAttribute = [] })],
        initialPointTokensOrder = new() { [0] = [0, 1], [23] = [2] },
        vipData = new() { VipExpireTime = 3600 },
    };
}
