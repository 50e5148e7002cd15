/*
 * Holds the payloads from which a client can build its lists of VIP rooms and keep them current.
 * VipRoomsData brings both lists whole, while a created or live room comes as one full record.
 * Deletions and changes of spectators or pips carry only a RoomID, so the receiver must already
 * have the room to apply them. Each payload that is sent alone has an empty message class closing
 * WireMessage over it, and VipRecords lists that class so that JSON code is generated for it.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Vip;

/// <summary>A room whose host waits for a challenger.</summary>
public class OpenRoomInfo
{
    [JsonPropertyName("RI")] public RoomInfo? roomInfo;
    [JsonPropertyName("HI")] public PlayerMiniInfo? hostInfo;
}

/// <summary>A room whose game is being played.</summary>
public class LiveRoomInfo
{
    [JsonPropertyName("RI")] public RoomInfo? roomInfo;
    [JsonPropertyName("HI")] public PlayerMiniInfo? hostInfo;
    [JsonPropertyName("OI")] public PlayerMiniInfo? opponentInfo;
    [JsonPropertyName("SP")] public List<Spectator>? spectatorInfo;
    [JsonPropertyName("PIP")] public List<int>? pipInfo; // the host's pips first
}

/// <summary>All rooms as they are now.</summary>
public class VipRoomsData
{
    [JsonPropertyName("ORD")] public List<OpenRoomInfo>? OpenRoomsData;
    [JsonPropertyName("LRD")] public List<LiveRoomInfo>? LiveRoomsData;
}

public class VipRoomsDataMessage : WireMessage<VipRoomsData>;

/// <summary>
/// Adds no field, so a new room has the same JSON shape as an entry of OpenRoomsData.
/// </summary>
public class VipRoomCreate : OpenRoomInfo;

public class VipRoomCreateMessage : WireMessage<VipRoomCreate>;

/// <summary>
/// A whole room again, with host and opponent, so it can be shown without looking up the open room
/// it came from.
/// </summary>
public class VipRoomLive : LiveRoomInfo;

public class VipRoomLiveMessage : WireMessage<VipRoomLive>;

public class VipRoomDel
{
    [JsonPropertyName("DC")] public int DeleteCode;
    /// <summary>
    /// RI is a plain id here, while in OpenRoomInfo and LiveRoomInfo the same key holds a whole
    /// RoomInfo.
    /// </summary>
    [JsonPropertyName("RI")] public string? RoomID;
}

public class VipRoomDelMessage : WireMessage<VipRoomDel>;

public class VipRoomSpectatorAddition
{
    [JsonPropertyName("SI")] public List<Spectator>? SpectatorInfo;
    [JsonPropertyName("RI")] public string? RoomID;
}

public class VipRoomSpectatorAdditionMessage : WireMessage<VipRoomSpectatorAddition>;

public class VipRoomSpectatorRemove
{
    /// <summary>
    /// Strings are enough to find who left; an addition carries whole Spectator records under the
    /// same key SI.
    /// </summary>
    [JsonPropertyName("SI")] public List<string>? SpectatorGameCodes;
    [JsonPropertyName("RI")] public string? RoomID;
}

public class VipRoomSpectatorRemoveMessage : WireMessage<VipRoomSpectatorRemove>;

public class VipRoomPipCountUpdate
{
    [JsonPropertyName("RI")] public string? RoomID;
    /// <summary>
    /// The key is PI here but PIP in LiveRoomInfo, so neither type can read the other's pips.
    /// </summary>
    [JsonPropertyName("PI")] public List<int>? PipInfo;
}

public class VipRoomPipCountUpdateMessage : WireMessage<VipRoomPipCountUpdate>;

/// <summary>How many players see the room of a host who waits.</summary>
public class VipBetViewers
{
    /// <summary>
    /// No room is named beside the count, so the receiver has to know which one it belongs to.
    /// </summary>
    [JsonPropertyName("C")] public int BetViewersCount;
}

public class VipBetViewersMessage : WireMessage<VipBetViewers>;

/// <summary>Asks how many rooms there are that the player could enter.</summary>
public class VipNotifRequest
{
    [JsonPropertyName("UG")] public long userGold;
    [JsonPropertyName("IV")] public bool isVip;
}

public class VipNotifRequestMessage : WireMessage<VipNotifRequest>;

public class VipNotifCountResponse
{
    [JsonPropertyName("NC")] public long notifCount;
}

public class VipNotifCountResponseMessage : WireMessage<VipNotifCountResponse>;
