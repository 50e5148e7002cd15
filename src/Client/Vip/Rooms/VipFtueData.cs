/*
 * Makes up open and live rooms from fixed tables, so that the tour has rows to show. Each property
 * turns its table into the same scroll records that real rooms use and marks them with IsMadeUp.
 * Players are taken from one table of people by position, so the lengths of the three tables
 * depend on each other.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Vip;

/// <summary>Rooms for the tour of a player who comes while nobody waits, or nobody plays. The server knows of none of them.</summary>
internal static class VipFtueData
{
    private const string Member = "vip_1", Leader = "20", Plain = "";

    /// <summary>
    /// One list shared by all the live rooms, so a change made through one record would show in the
    /// others.
    /// </summary>
    private static readonly List<int> pips = [154, 90];

    /// <summary>
    /// The four open rooms take places 0 to 3 as hosts, and the six live rooms take two each, 4 to
    /// 15. That uses up all sixteen: one more room needs more people here, or the index runs out of
    /// range.
    /// </summary>
    private static readonly (string Name, string Face, string Country)[] people =
    [
        ("Selin", "leyla", "TR"), ("Bruno", "marco", "BR"), ("Rosa", "ines", "PT"), ("Pavel", "finn", "PL"),
        ("Hana", "yuki", "JP"), ("Idris", "samir", "MA"), ("Zuri", "amara", "KE"), ("Anton", "otto", "AT"),
        ("Femi", "kofi", "NG"), ("Maryam", "nadia", "EG"), ("Luca", "marco", "IT"), ("Elif", "leyla", "AZ"),
        ("Noah", "finn", "NL"), ("Clara", "ines", "ES"), ("Omar", "samir", "JO"), ("Kwame", "kofi", "GH"),
    ];

    private static readonly (long Stake, RoomType Type, int Doubling)[] openRooms =
        [(100_000, RoomType.Classic, 2), (500_000, RoomType.Hypergammon, 4), (20_000_000, RoomType.Hypergammon, 0), (10_000_000, RoomType.Hypergammon, 0)];

    private static readonly (long Stake, string[] WatchersFrames)[] liveRooms =
    [
        (20_000_000, [Member, Leader, Plain, Member, Plain, Plain]), (10_000_000, []), (10_000_000, [Member, Plain, Member]),
        (5_000_000, []), (500_000, [Member, Leader]), (10_000_000, [Member]),
    ];

    /// <summary>
    /// Evaluated anew on each enumeration, which gives new records every time.
    /// </summary>
    public static IEnumerable<VipOpenRoomScrollData> openRoomScrollDatas => openRooms.Select(static (room, i) =>
        new VipOpenRoomScrollData(new() { roomInfo = MakeRoom(room.Stake, room.Type, room.Doubling), hostInfo = MakePlayer(i) }) { IsMadeUp = true });

    /// <summary>
    /// The sixth room, i = 5, seats 4 + 10 = 14 against 15. Watchers take faces from i + watcher
    /// on, so theirs may be the face of a seated player.
    /// </summary>
    public static IEnumerable<VipLiveRoomScrollData> liveRoomScrollDatas => liveRooms.Select(static (room, i) => new VipLiveRoomScrollData(new()
    {
        roomInfo = MakeRoom(room.Stake, RoomType.Hypergammon, doubling: 0),
        hostInfo = MakePlayer(openRooms.Length + 2 * i),
        opponentInfo = MakePlayer(openRooms.Length + 2 * i + 1),
        pipInfo = pips,
        spectatorInfo = [.. room.WatchersFrames.Select((frame, watcher) => new Spectator { avatarID = GetFace(i + watcher), frameID = frame })],
    })
    { IsMadeUp = true });

    private static RoomInfo MakeRoom(long stake, RoomType type, int doubling) =>
        new() { roomCost = stake, roomType = type, maxDoubling = doubling, gameMode = GameMode.Public, gameType = GameType.Dudar, suiteType = SuiteType.Vip };

    private static PlayerMiniInfo MakePlayer(int i) => new() { name = people[i].Name, avatarID = GetFace(i), countryCode = people[i].Country, frameID = Member };

    private static string GetFace(int i) => $"faces/{people[i].Face}";
}
