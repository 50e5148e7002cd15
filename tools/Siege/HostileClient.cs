using System.Text;
using System.Text.Json;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Siege;

/// <summary>What a client that means harm has achieved.</summary>
public sealed record HostileFigures(int Frames, int LinesInLog, IReadOnlyList<string> Harm)
{
    public bool IsGood => Harm.Count == 0 && LinesInLog > 0;

    public override string ToString() => $"{Frames} damaged and hostile frames: {LinesInLog} lines in the log, harm done {Harm.Count} times";
}

/// <summary>Sends what no honest client sends, while another player thinks about a turn: damaged frames, other people's seats and rooms,
/// prices and balances of its own invention.</summary>
public sealed class HostileClient(int seed)
{
    private const string Secret = "hunter2";

    private static readonly JsonSerializerOptions wholeRecords = new() { IncludeFields = true };

    private readonly Random random = new(seed);

    public async Task<HostileFigures> AttackAsync(int frames)
    {
        var log = new List<string>();
        await using var server = await GameServer.StartAsync(PatientClock.For(new ServerSettings
        {
            Haste = 1000,
            Seed = seed,
            Log = line =>
            {
                lock (log)
                    log.Add(line);
            },
        }));

        var harm = new List<string>();
        var wasAttacked = false;
        ScriptedClient victim = null!;
        victim = new ScriptedClient(server.Address, "victim", seed)
        {
            BeforeTurn = async () =>
            {
                if (wasAttacked)
                    return;
                wasAttacked = true;
                var before = GetAccount(server, victim.Device);
                harm.AddRange(await AttackAsync(server, victim.RoomId!, frames));
                if (GetAccount(server, victim.Device) != before)
                    harm.Add("The other player's account has changed.");
            },
        };
        using (victim)
        {
            await victim.SignInAsync();
            using var limit = new CancellationTokenSource(PatientClock.LongestWait);
            await victim.PlayAsync(Crowd.Wish(RoomType.Classic, 100), cancel: limit.Token);
            harm.AddRange(victim.Disagreements);
        }
        lock (log)
        {
            harm.AddRange(log.Where(line => line.Contains(Secret, StringComparison.Ordinal)));
            return new HostileFigures(frames, log.Count, harm);
        }
    }

    private async Task<List<string>> AttackAsync(GameServer server, string room, int frames)
    {
        const string Device = "attacker";
        using (var guest = new ScriptedClient(server.Address, Device, seed))
            await guest.SignInAsync();
        // Some frames buy what is honestly for sale. He has no gems for it, so whatever changes is harm.
        server.Accounts.Change(static books => books.FindByDevice(Device) is { } account && books.TryTake(account.Id, gems: account.Gems));
        var before = GetAccount(server, Device);

        using var line = await Line.OpenAsync(server.Address, Device);
        var reading = ReadAsync(line);
        for (var i = 0; i < frames; i++)
            await line.SendAsync(MakeFrame(room));
        await line.SendAsync(new LobbyInfoGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.LobbyInfoGetReq });

        var harm = await reading.WaitAsync(PatientClock.LongestWait);
        if (GetAccount(server, Device) != before)
            harm.Add($"The account of the sender has changed:\n{before}\n{GetAccount(server, Device)}");
        return harm;
    }

    /// <summary>Reads until the server answers the honest question at the end.</summary>
    private static async Task<List<string>> ReadAsync(Line line)
    {
        var harm = new List<string>();
        while (true)
        {
            switch (await line.ReceiveAsync())
            {
                case null:
                    harm.Add("The server has given up the connection.");
                    return harm;
                case LobbyInfoGetMessage:
                    return harm;
                case RoomCheckAckMessage { Payload.errorCode: 0 }:
                    harm.Add("The server has shown somebody else's room.");
                    break;
                case RoomJoinAckMessage { Payload.errorCode: 0 }:
                    harm.Add("The server has taken an impossible wish.");
                    break;
            }
        }
    }

    private static string GetAccount(GameServer server, string device) => server.Accounts.Change(books =>
        books.FindByDevice(device) is { } account ? account + JsonSerializer.Serialize(books.Read<Profile>(account.Id), wholeRecords) : "");

    private byte[] MakeFrame(string room)
    {
        var frame = WireCodec.ToFrame(MakeMessage(room));
        switch (random.Next(8))
        {
            case 0:
                random.NextBytes(frame);
                return [.. frame.Select(letter => (byte)(letter & 0x7F))]; // text, but no Base64
            case 1:
                return frame[..random.Next(frame.Length)];
            case 2:
                frame[random.Next(frame.Length)] = (byte)'A';
                return frame;
            case 3:
                random.NextBytes(frame);
                return Encode(frame);
            case 4:
                return Encode(Encoding.UTF8.GetBytes(new string('[', random.Next(2000))));
            case 5:
                return MakeHollowFrame();
            default:
                return frame;
        }
    }

    /// <summary>Any message there is, without its payload, except those that nobody could call hostile: the question at the end, the wish
    /// to have one's own account deleted, the claim of a present that is there for everybody, and what is bought without a further word.</summary>
    private byte[] MakeHollowFrame()
    {
        var addresses = WireCatalogue.Addresses.Where(address => address.Sender == Sender.Client
            && address.PayloadURI is not (UserPayloadURI.LobbyInfoGetReq or UserPayloadURI.UserDelete or UserPayloadURI.EverLastSaleTierClaim
                or UserPayloadURI.DailyLoginAdReward or UserPayloadURI.BuyTumblerDice or UserPayloadURI.BuyPropeller)).ToArray();
        var (_, header, uri, _) = addresses[random.Next(addresses.Length)];
        return Encode(Encoding.UTF8.GetBytes($$"""{"PY":null,"RH":"{{header}}","PU":{{JsonSerializer.Serialize(uri)}},"SQ":{{random.Next(-5, 100)}}}"""));
    }

    private WireMessage MakeMessage(string room)
    {
        var seat = random.Next(-1, 3);
        WireMessage message = random.Next(17) switch
        {
            0 => new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { activeIndex = seat, nums = [6, 6, 6, 6], start = random.Next(-2, 30) } },
            1 => new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll { activeIndex = seat, testDiceNums = [6, 6] } },
            2 => new RoomCheckMessage { PayloadURI = GamePayloadURI.RoomCheck, Payload = new RoomCheck { roomId = room } },
            3 => new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit { index = seat, gameEnd = new GameEnd { coinsWon = 1 << 30 } } },
            4 => new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { accepted = true, senderIndex = seat } },
            5 => new UndoMessage { PayloadURI = GamePayloadURI.Undo, Payload = new DiceUndo { activeIndex = seat, numDices = -1 } },
            6 => new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = true } },
            7 => MakeJoin(random.Next(int.MinValue, 0), null),
            8 => MakeJoin(long.MaxValue, null),
            9 => MakeJoin(101, room), // a stake that there is not: with a damaged room id it would be an honest wish
            10 => new LevelledUpMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.LevelledUp, Payload = new LevelledUp { level = random.Next(-1, 60) } },
            11 => new NameChangeMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.NameChange, Payload = new NameChange { name = new string('x', 5000) } },
            12 => new GetConfigMessage { RouterHeader = RouterHeader.User, PayloadURI = ConfigURI.GetConfig, Payload = new GetConfig { type = random.Next(100, 200) } },
            13 => new RouterJoinMessage { RouterHeader = RouterHeader.Join, Payload = new RouterJoin { deviceId = "victim", userId = "1" } },
            14 => new GameEndMessage { PayloadURI = GamePayloadURI.GameEnd, Payload = new GameEnd { ranks = [1, 1], coinsWon = 1 << 30 } },
            15 => new CountryChangeMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.CountryChange, Payload = new CountryChange { countryCode = new string('x', 50) } },
            _ => new UserGetMessage { RouterHeader = Secret, PayloadURI = Secret, Payload = new UserGet { fbToken = Secret, email = Secret, apid = Secret } },
        };
        message.RouterHeader ??= RouterHeader.Game;
        return message;
    }

    private static RoomJoinMessage MakeJoin(long cost, string? room)
    {
        var wish = Crowd.Wish(RoomType.Classic, cost);
        (wish.roomId, wish.customBoardSetup, wish.customXpMult) = (room, true, 1000);
        return new RoomJoinMessage { PayloadURI = GamePayloadURI.RoomJoin, Payload = wish };
    }

    private static byte[] Encode(byte[] json) => Encoding.ASCII.GetBytes(Convert.ToBase64String(json));
}
