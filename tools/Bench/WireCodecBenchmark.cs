/*
 * Compares WireCodec with the plain JSON serializer on the same room check, and times a small dice
 * roll through the codec as well. Run measures four round trips side by side, then prints times
 * and ratios. RoomCheck and Player build a message with two full sets of tokens, and BareRecords
 * supplies the generated metadata for the plain serializer.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Bench;

/// <summary>The codec beside the serialiser that it is built on. A room check is the largest message of a game, a dice roll one of
/// the most frequent.</summary>
internal sealed class WireCodecBenchmark : IBenchmark
{
    public void Run()
    {
        var roomCheck = RoomCheck();
        var diceRoll = new DiceRollMessage { RouterHeader = "ga", PayloadURI = "DR", Payload = new() { testDiceNums = [6, 1] } };
        // This metadata includes public fields, which the serializer leaves out by default;
        // without them the bare side could write less than the message holds and the ratios would
        // mean little.
        var bare = BareRecords.Default.RoomCheckAckMessage;

        // The order matters: the results are read by index below. The first two only write and
        // read, while the last two also pass through a frame and let ReadMessage find the type, as
        // no type is named there.
        var times = Timing.Microseconds(
            () => JsonSerializer.Deserialize(JsonSerializer.SerializeToUtf8Bytes(roomCheck, bare), bare),
            () => WireCodec.Read<RoomCheckAckMessage>(WireCodec.Write(roomCheck)),
            () => WireCodec.ReadMessage(WireCodec.FromFrame(WireCodec.ToFrame(roomCheck)), Sender.Server),
            () => WireCodec.ReadMessage(WireCodec.FromFrame(WireCodec.ToFrame(diceRoll)), Sender.Server));

        Timing.Print("Room check, bare serialiser: write and read", times[0], "µs");
        Timing.Print("Room check, codec: write and read", times[1], "µs");
        Timing.Print("Room check, codec: message to frame to message", times[2], "µs");
        // Both are times for the same message, so the ratio depends less on the machine than the
        // times do: 13 µs against 10 µs would give 1.3, the most allowed.
        Timing.Print("Codec against bare serialiser, write and read", times[1] / times[0], "x (at most 1.3)");
        Timing.Print("Codec against bare serialiser, with frame and routing", times[2] / times[0], "x");
        Timing.Print("Dice roll: message to frame to message", times[3], "µs (under 5)");
    }

    private static RoomCheckAckMessage RoomCheck() => new()
    {
        RouterHeader = "ga",
        PayloadURI = "RCA",
        Sequence = 1,
        Payload = new()
        {
            roomId = "d2f1c0a4",
            players = [Player(0), Player(1)],
            previousMoves = [new() { nums = [6, 1], start = 23, end = 16, hitTokenIndex = -1 }],
            tosses = [3, 3, 5, 2],
            spectators = [],
            ammoData = new() { [5] = [new() { pointIndex = 5, units = 2 }], [18] = [new() { pointIndex = 18, units = 4 }] },
            ammoDelta = new() { [1] = new() { ammoPicked = 4 } },
            probabilityMeterData = new() { WinRate = 0.5f },
        },
    };

    /// <summary>
    /// Tokens 0 to 14 each stand on the position equal to their id, and the order lists one token
    /// per point, so token 3 is at position 3 and point 3 maps to [3].
    /// </summary>
    private static PlayerInfo Player(int seat) => new()
    {
        index = seat,
        id = "5f0c7a1e9b",
        name = "A player with a name",
        profilePicURL = "https://pictures.example/5f0c7a1e9b.jpg",
        tokens = [.. Enumerable.Range(0, 15).Select(id => new TokenInfo { id = id, position = id, specialAttribute = [] })],
        initialPointTokensOrder = Enumerable.Range(0, 15).ToDictionary(point => point, point => new List<int> { point }),
        RatingData = new() { Rating = 1512.5f, Experience = 80 },
        playerStats = new() { name = "A player with a name", gamesPlayed = 900, showcaseDice = ["gold", "ice"] },
    };
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(RoomCheckAckMessage))]
internal partial class BareRecords : JsonSerializerContext;
