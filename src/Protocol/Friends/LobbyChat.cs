using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

public enum LobbyChatType
{
    Typed = 0,
    Emoji = 1,

    /// <summary>A text of the game's own, by its key: each player reads it in the own language.</summary>
    TextOfTheGame = 2,
}

/// <summary>A line between friends. On its way it names its sender first; kept by the client it names the partner there, also if the user wrote it.</summary>
public class LobbyChatMessage
{
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("FBID")] public string? fbID;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("MSG")] public string? message;
    [JsonPropertyName("TY")] public LobbyChatType msgType;
    [JsonPropertyName("TD")] public long timeDifference; // seconds since it was sent; kept by the client: when, in ticks
    [JsonPropertyName("RFD")] public string? recipientFbid;
    [JsonPropertyName("RGC")] public string? recipientGameCode;
    [JsonPropertyName("TS")] public string? timestamp; // the server's; it tells two lines apart
    [JsonPropertyName("SF")] public bool self;
}

public class SendLobbyChatMessage : WireMessage<LobbyChatMessage>;

public class LobbyChatReceived : WireMessage<LobbyChatMessage>;

public class FetchLobbyChatAck : WireMessage<List<LobbyChatMessage>>;

/// <summary>The player who asks for the own lines.</summary>
public class LobbyChatInfo
{
    [JsonPropertyName("FBID")] public string? fbID;
    [JsonPropertyName("GC")] public string? gameCode;
}

public class LobbyChatInfoPayload : WireMessage<LobbyChatInfo>;

public class LobbyChatUserPref
{
    [JsonPropertyName("FBID")] public string? fbID;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("NS")] public bool notificationStatus;
}

public class LobbyChatUserPrefPayload : WireMessage<LobbyChatUserPref>;

public class LobbyChatDisableNotification : WireMessage<LobbyChatUserPref>;

/// <summary>The partner is muted now, or is no more.</summary>
public class LobbyChatMuteUserAck
{
    [JsonPropertyName("ER")] public string? error; // "1" for a refusal
    [JsonPropertyName("FBID")] public string? fbid;
    [JsonPropertyName("GC")] public string? gameCode;
}

public class LobbyChatMuteUserAckMessage : WireMessage<LobbyChatMuteUserAck>;

public class LobbyChatDisableNotificationAck
{
    [JsonPropertyName("ER")] public string? error; // "1" for a refusal
    [JsonPropertyName("LND")] public bool isDisabled;
}

public class LobbyChatDisableNotificationAckMessage : WireMessage<LobbyChatDisableNotificationAck>;
