using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>The player wants to have nothing more to do with another one.</summary>
public class BlockUserReq
{
    [JsonPropertyName("gc")] public string? gameCode;
    [JsonPropertyName("src")] public string? source; // "ingame" or "outgame"
}

public class BlockUserReqMessage : WireMessage<BlockUserReq>;

public class BlockUserAck
{
    [JsonPropertyName("ER")] public int errorCode;
    [JsonPropertyName("BUI")] public string? BlockedUserId; // a game code
    [JsonPropertyName("IUB")] public bool isUserBlocked;
}

public class BlockUserAckMessage : WireMessage<BlockUserAck>;

public class UnBlockUserReq
{
    [JsonPropertyName("gc")] public string? gameCode;
    [JsonPropertyName("src")] public string? source;
}

public class UnBlockUserReqMessage : WireMessage<UnBlockUserReq>;

public class UnBlockUserAck
{
    [JsonPropertyName("ER")] public int errorCode;
    [JsonPropertyName("UBGC")] public string? unBlockedGameCode;
    [JsonPropertyName("IUB")] public bool isUserBlocked; // in spite of its name: the player is blocked no more
}

public class UnBlockUserAckMessage : WireMessage<UnBlockUserAck>;
