/*
 * Plays both ends of the wire through the codec and checks the addressing that makes this
 * possible. AGame lists the messages of a game with the side that sends each; the theory wraps
 * each payload in the envelope type WireCatalogue gives for sender, header and URI, writes it to a
 * frame, reads it back and compares the two. A new kind of message is covered by adding a line to
 * AGame, as long as the catalogue knows its address under both headers. The other tests pin down
 * how addresses are matched and what becomes of an unknown one.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Tests;

public class GameTravelsTests
{
    /// <summary>One game from join to rematch, as both sides send it.</summary>
    private static IEnumerable<(Sender, string, object?)> AGame()
    {
        const Sender client = Sender.Client, server = Sender.Server;
        PlayerInfo[] seats = [Seat(0, PlayerType.Self), Seat(1, PlayerType.Remote)];
        AmmoData ammo = new() { pointIndex = 5, ammoType = AmmoType.ReroZurer, units = 2 };

        yield return (client, "RJ", new RoomJoin { roomCost = 500, gameMode = GameMode.Public, profilePicURL = "picture" });
        yield return (server, "RSEA", new RoomSearchAck());
        yield return (server, "RJA", new RoomJoinAck { roomId = "room", players = [seats[0]], ammoData = new() { [5] = [ammo] } });
        yield return (server, "PA", seats[1]);
        // The second amount, 2 to the power of 40, does not fit in 32 bits, so the coins must
        // travel as 64-bit numbers.
        yield return (server, "TO", new Toss { dices = [3, 3], isFirstToss = true, playerCoins = [1000, 1L << 40] });
        yield return (server, "TO", new Toss { dices = [5, 2] });
        yield return (server, "GS", new GameStart { gameState = GameState.Active, turnTime = 22.5f, dices = [6, 1] });
        yield return (client, "DR", new DiceRoll { numDices = 2, testDiceNums = [6, 1] });
        yield return (client, "TM", new TokenMove { tokenIndex = 14, nums = [6, 1], start = -1 });
        yield return (server, "TMR", new TokenMoveResult { AllTokensHomeXpGiven = true });
        // A null payload stands for a message that has nothing but its envelope: under the game
        // header this URI leads to a plain WireMessage, which has no Payload field to fill.
        yield return (client, "RM", null);
        yield return (client, "AMD", null);
        yield return (server, "TS", new TurnSwitch
        {
            activeIndex = 1,
            dices = [4, 4, 4, 4],
            ammoDataChange = new() { [5] = [ammo] },
            ammoDelta = new() { [(int)AmmoType.ReroZurer] = new() { ammoPicked = 2 } },
            ProbabilityMeterData = new() { WinRate = 0.61f },
        });
        // This URI and PS are sent by both sides, which is why each entry names its sender.
        yield return (server, "DO", new DoubleOffered { offered = true, senderIndex = 1 });
        yield return (client, "DO", new DoubleOffered { accepted = true });
        yield return (client, "UN", new DiceUndo { numDices = 2 });
        yield return (server, "UNA", new UndoAck { dices = [2, 1], rolls = [2, 1], nextUndoCost = 4 });
        yield return (client, "PS", new GetPlayerStat { index = 1 });
        yield return (server, "PS", new PlayerStat { index = 1, twoGamesWon = 7, showcaseDice = ["a"] });
        yield return (client, "RC", new RoomCheck { roomId = "room" });
        yield return (server, "RCA", new RoomCheckAck { players = seats, previousMoves = [new() { nums = [2], end = -1 }] });
        yield return (server, "GE", new GameEnd { ranks = [1, 2], winType = WinType.Ruzizezare, trophyDelta = new() { Trophy = -3 } });
        yield return (client, "RMC", new Rematch { accepted = true, message = "WANT_REMATCH" });
    }

    [Theory]
    [InlineData(RouterHeader.Game)]
    [InlineData(RouterHeader.VipGame)]
    public void AWholeGameArrivesAsItWasSent(string header)
    {
        // The number is raised before use, so the first message carries 1; a sequence lost on the
        // way would come back as 0 and be noticed.
        var sequence = 0;
        foreach (var (sender, uri, payload) in AGame())
        {
            // The type is known only at run time, so the envelope is made by reflection and needs
            // a constructor without parameters. An address missing from the catalogue gives null
            // here and fails the test.
            var message = (WireMessage)Activator.CreateInstance(EnvelopeOf(sender, header, uri)!)!;
            (message.RouterHeader, message.PayloadURI, message.Sequence) = (header, uri, ++sequence);
            // Payload is looked up on the concrete type, because WireMessage itself does not
            // declare it. Where there is no such field the assignment is silently skipped.
            message.GetType().GetField("Payload")?.SetValue(message, payload);

            // The reader gets the sender as well, since the text alone does not tell which of two
            // types a shared URI means.
            var received = WireCodec.ReadMessage(WireCodec.FromFrame(WireCodec.ToFrame(message)), sender);

            Assert.Equal(message.GetType(), received.GetType());
            Assert.Equivalent(message, received, strict: true);
            // Comparing whole messages would not show a payload that was never set, as both sides
            // would lack it. Comparing with the payload from the list catches a catalogue entry
            // whose envelope has no place for it.
            Assert.Equivalent(payload, received.GetType().GetField("Payload")?.GetValue(received), strict: true);
        }
    }

    [Fact]
    public void AnAddressIsTheSenderTheHeaderAndTheUri()
    {
        Assert.Equal(typeof(GetPlayerStatMessage), EnvelopeOf(Sender.Client, "ga", "PS"));
        Assert.Equal(typeof(PlayerStatMessage), EnvelopeOf(Sender.Server, "ga", "PS"));
        // The same sender and URI give a report under one header and a bare envelope under the
        // other, so no part of the address can be left out.
        Assert.Equal(typeof(ReportMessage), EnvelopeOf(Sender.Client, "us", "RM"));
        Assert.Equal(typeof(WireMessage), EnvelopeOf(Sender.Client, "ga", "RM"));
        // Under this header the URI does not matter, and under the join header it may be null.
        Assert.Equal(typeof(AnnouncementDataMessage), EnvelopeOf(Sender.Server, "AN", "anything"));
        Assert.Equal(typeof(RouterJoinMessage), EnvelopeOf(Sender.Client, "jo", null));
        Assert.Null(WireCatalogue.Find(Sender.Client, "VIPG", "GI")); // invitations always go out on the other header
        // Headers are matched with their case: "ga" finds this message, "GA" does not.
        Assert.Null(WireCatalogue.Find(Sender.Client, "GA", "PS"));
        Assert.Null(WireCatalogue.Find(Sender.Client, null, "PS"));
    }

    [Fact]
    public void AnUnknownMessageReadsAsABareEnvelope()
    {
        // The payload stands before the header and URI, so the reader must get past it before it
        // can know that nobody handles this address.
        var message = WireCodec.ReadMessage("""{"PY":{"a":1},"RH":"ga","PU":"NEW","SQ":3}"""u8, Sender.Server);
        Assert.Equal((typeof(WireMessage), "NEW", 3), (message.GetType(), message.PayloadURI, message.Sequence));
    }

    private static Type? EnvelopeOf(Sender sender, string header, string? uri) => WireCatalogue.Find(sender, header, uri)?.Envelope;

    /// <summary>
    /// The fifteen tokens run from position 23 down to 9. The seat only has to exercise nested
    /// lists, null-free records and dictionaries with number keys; it need not be a legal position.
    /// </summary>
    private static PlayerInfo Seat(int seat, PlayerType type) => new()
    {
        index = seat,
        id = $"player {seat}",
        playerType = type,
        tokens = [.. Enumerable.Range(0, 15).Select(token => new TokenInfo { id = token, position = 23 - token, specialAttribute = [] })],
        initialPointTokensOrder = new() { [0] = [0, 1], [23] = [2] },
        vipData = new() { VipExpireTime = 3600 },
    };
}
