/*
 * Pins down the JSON and Base64 form of the messages and how reading fails. Writing is compared
 * text for text, because key names, their order and their case belong to the protocol; reading is
 * more lenient about order and unknown keys. Whatever is wrong with the input, the caller must see
 * a WireException, whose text says where the fault lies without repeating what the sender wrote.
 */
using System.Text;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Tests;

public class WireCodecTests
{
    [Fact]
    public void WritesExactlyTheBytesOfTheWire()
    {
        // A bare envelope writes no PY at all, whereas a typed one without a payload writes it as
        // null.
        AssertWritten("""{"RH":"ha","PU":"","SQ":0}""", new WireMessage { RouterHeader = "ha", PayloadURI = "" });
        AssertWritten("""{"PY":null,"RH":"ga","PU":"RS","SQ":9}""",
            new RemoveSpectatorMessage { RouterHeader = "ga", PayloadURI = "RS", Sequence = 9 });
        // The payload comes before the envelope's own keys. Dictionaries keep the order of
        // insertion, 23 before 5, enums are written as numbers, and an empty list stays distinct
        // from null. The rate 0.25 has an exact binary form, so its text is certain.
        AssertWritten(
            """{"PY":{"AI":1,"DS":[],"NUC":0,"RN":false,"TCA":0,"NDB":0,"TGUC":false,"TGUL":0""" +
            ""","AD":{"23":[{"C":true,"PI":23,"AT":2,"U":4}],"5":[]},"AMD":{}""" +
            ""","SIAA":false,"ARR":false,"PMD":{"WR":0.25,"MT":0},"PTL":null},"RH":"ga","PU":"TS","SQ":7}""",
            new TurnSwitchMessage
            {
                RouterHeader = "ga",
                PayloadURI = "TS",
                Sequence = 7,
                Payload = new()
                {
                    activeIndex = 1,
                    dices = [],
                    ammoDataChange = new()
                    {
                        [23] = [new() { collected = true, pointIndex = 23, ammoType = AmmoType.VadavariRero, units = 4 }],
                        [5] = [],
                    },
                    ammoDelta = [],
                    ProbabilityMeterData = new() { WinRate = 0.25f },
                },
            });
    }

    [Fact]
    public void WritesTheOddOnesAsTheyAre()
    {
        // These payloads write RH, PU and SQ of their own inside PY, left at null and 0; only the
        // outer ones carry the address.
        AssertWritten("""{"PY":{"IN":1,"CO":5,"GM":0,"RH":null,"PU":null,"SQ":0},"RH":"ga","PU":"RPA","SQ":2}""",
            new RoomPurchaseAckMessage { RouterHeader = "ga", PayloadURI = "RPA", Sequence = 2, Payload = new() { index = 1, coins = 5 } });
        AssertWritten("""{"PY":{"OID":"o","PP":3,"RH":null,"PU":null,"SQ":0},"RH":"us","PU":"CLPP","SQ":0}""",
            new CoOpEventUpdateLastViewProgressPointMessage
            {
                RouterHeader = "us",
                PayloadURI = "CLPP",
                Payload = new() { ObjectiveID = "o", ProgressPoint = 3 },
            });
        // This one message has its payload under a lower-case key. Keys are matched with their
        // case, so the read further down, which uses the upper-case key, finds no payload.
        AssertWritten("""{"py":{"CTU":{"stn":1,"crd":2}},"RH":"us","PU":"UWC","SQ":0}""",
            new UseCCWildCardReqMessage
            {
                RouterHeader = "us",
                PayloadURI = "UWC",
                Payload = new() { CardToUnlock = new() { SetNumber = 1, CardNumber = 2 } },
            });

        // PU means the picture inside the payload and the address outside it; the two must not be
        // mixed up.
        var join = WireCodec.Read<RoomJoinMessage>("""{"PY":{"PU":"picture"},"PU":"RJ"}"""u8);
        Assert.Equal(("picture", "RJ"), (join.Payload!.profilePicURL, join.PayloadURI));
        Assert.Null(WireCodec.Read<UseCCWildCardReqMessage>("""{"PY":{"CTU":{}}}"""u8).Payload);
        Assert.Equal(4, WireCodec.Read<PlayerStat>("""{"2GW":4}"""u8).twoGamesWon);
    }

    [Fact]
    public void ReadsKeysInAnyOrderAndSkipsWhatItDoesNotKnow()
    {
        // The unknown key holds a nested PY that must be skipped with it. "ai" does not count as
        // "AI", and of the two "AI" values the last one wins, giving 1.
        var message = WireCodec.Read<TurnSwitchMessage>(
            """{"SQ":4,"new":{"a":[1,{"PY":2}]},"PU":"TS","PY":{"TGUL":2,"ai":9,"AMD":{"3":{"AP":6}},"AI":0,"new":null,"AI":1},"RH":"ga"}"""u8);

        Assert.Equal(("ga", "TS", 4), (message.RouterHeader, message.PayloadURI, message.Sequence));
        Assert.Equal((1, 2), (message.Payload!.activeIndex, message.Payload.totalGameUndoLeft));
        Assert.Equal(6, message.Payload.ammoDelta![(int)AmmoType.ZedarovOdadir].ammoPicked);
        Assert.Null(message.Payload.dices);
    }

    [Fact]
    public void AbsentKeysKeepTheValuesOfTheConstructor()
    {
        // An absent key leaves the empty list made by the constructor, but an explicit null
        // replaces it.
        Assert.Empty(WireCodec.Read<UserPayload>("{}"u8).unlockedAvatars!);
        Assert.Null(WireCodec.Read<UserPayload>("""{"ULA":null}"""u8).unlockedAvatars);
    }

    /// <summary>
    /// The address is named even when it comes after the faulty payload, as in the first case. If
    /// the text breaks off or is no object, the envelope cannot be read and the name of the message
    /// type stands in. The third number is too large for 32 bits.
    /// </summary>
    [Theory]
    [InlineData("""{"PY":{"AMD":{"1":null}},"RH":"ga","PU":"TS"}""", "ga/TS", "PY.AMD.1")] // a value record is never null
    [InlineData("""{"RH":"ga","PU":"TS","PY":{"AI":"1"}}""", "ga/TS", "PY.AI")]
    [InlineData("""{"RH":"ga","PU":"TS","PY":{"AI":3000000000}}""", "ga/TS", "PY.AI")]
    [InlineData("""{"RH":"ga","PU":"TS","PY":{"DS":[1,[]]}}""", "ga/TS", "PY.DS[1]")]
    [InlineData("""{"RH":"ga","PU":"TS","PY":7}""", "ga/TS", "PY")]
    [InlineData("""{"RH":"ga","PU":"TS","PY":{"AI":1""", "TurnSwitchMessage", "PY")]
    [InlineData("null", "TurnSwitchMessage", "")]
    [InlineData("[]", "TurnSwitchMessage", "")]
    [InlineData("", "TurnSwitchMessage", "")]
    public void ABadMessageFailsWholeAndNamesAddressAndMember(string json, string address, string member)
    {
        var fault = Assert.Throws<WireException>(() => WireCodec.Read<TurnSwitchMessage>(Encoding.UTF8.GetBytes(json)));
        Assert.StartsWith($"{address}: {member}", fault.Message);
    }

    [Fact]
    public void ABrokenTextOrFrameIsAWireFaultLikeAnyOther()
    {
        // In UTF-8 the byte C3 must be followed by a continuation byte, which 28 is not, so the
        // string is broken although the JSON around it is well formed.
        byte[] brokenText = [.. """{"PY":{"MS":" """u8, 0xC3, 0x28, .. """ "}}"""u8];
        Assert.Throws<WireException>(() => WireCodec.Read<ChatMessage>(brokenText));
        Assert.Throws<WireException>(() => WireCodec.FromFrame("{not base64}"u8));
        // Three characters do not fill a Base64 group of four; missing padding is refused.
        Assert.Throws<WireException>(() => WireCodec.FromFrame("e30"u8));
    }

    [Theory]
    [InlineData("""{"PY":{"fbt":hunter2}}""")]
    [InlineData("""{"PY":{"fbt":nul,"email":"hunter2"}}""")]
    [InlineData("""{"PY":{"os":"hunter2"}}""")]
    [InlineData("""{"RH":"hunter2","PU":"hunter2","PY":{"os":"1"}}""")]
    public void AFaultQuotesNothingOfTheText(string json)
    {
        // ToString includes inner exceptions, so a parser message that quotes the input would be
        // caught too. In the last case header and URI hold the word, so an address that is not
        // known must not be quoted either.
        var fault = Assert.Throws<WireException>(() => WireCodec.Read<UserGetMessage>(Encoding.UTF8.GetBytes(json)));
        Assert.DoesNotContain("hunter2", fault.ToString());
    }

    /// <summary>
    /// The path stops at the dictionary, PY.EXP, and leaves out the key inside it. The second key
    /// decodes to a terminal control sequence, which would otherwise end up in a log or console.
    /// </summary>
    [Theory]
    [InlineData("hunter2")]
    [InlineData("\\u001b[31m")]
    public void AFaultNamesNoKeyThatTheSenderInvented(string key)
    {
        var fault = Assert.Throws<WireException>(() => WireCodec.Read<UserPayloadMessage>(Encoding.UTF8.GetBytes("{\"PY\":{\"EXP\":{\"" + key + "\":\"x\"}}}")));
        Assert.StartsWith("UserPayloadMessage: PY.EXP cannot", fault.Message);
    }

    [Fact]
    public void AFrameIsTheBase64TextOfTheJson()
    {
        // Quotes, a backslash, right-to-left letters and a character outside the basic plane all
        // have to survive escaping, UTF-8 and Base64.
        var chat = new ChatMessage { RouterHeader = "ga", PayloadURI = "CM", Payload = new() { message = "\"Ça va?\" \\ שלום 😀" } };
        var frame = WireCodec.ToFrame(chat);

        Assert.Equal(Convert.ToBase64String(WireCodec.Write(chat)), Encoding.ASCII.GetString(frame));
        Assert.Equal(chat.Payload.message, WireCodec.Read<ChatMessage>(WireCodec.FromFrame(frame)).Payload!.message);
    }

    /// <summary>
    /// Comparing strings rather than bytes lets a failure show where the texts part.
    /// </summary>
    private static void AssertWritten(string expected, WireMessage message) =>
        Assert.Equal(expected, Encoding.UTF8.GetString(WireCodec.Write(message)));
}
