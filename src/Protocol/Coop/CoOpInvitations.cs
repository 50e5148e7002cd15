using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Coop;

/// <summary>Asks friends to build with the player.</summary>
public class CoOpEventInviteReq
{
    [JsonPropertyName("IGC")] public List<string>? InviteeGameCodes;
}

public class CoOpEventInviteReqPayload : WireMessage<CoOpEventInviteReq>;

public class CoOpEventInviteAck
{
    [JsonPropertyName("siil")] public List<CoOpEventBuddyClientInfo>? SuccessfullInviteeInfoList;
    [JsonPropertyName("eiim")] public Dictionary<string, CoOpEventInviteErrorClientInfo>? ErrorInviteeInfoMap; // by game code
    [JsonPropertyName("E")] public int Error;
}

public class CoOpEventInviteAckMessage : WireMessage<CoOpEventInviteAck>;

public class CoOpEventInviteErrorClientInfo
{
    [JsonPropertyName("E")] public int Error; // a CoOpInviteError
}

/// <summary>A friend asks the player.</summary>
public class CoOpInviteReceiveAck
{
    [JsonPropertyName("NI")] public CoOpEventBuddyClientInfo? NewInviter;
}

public class CoOpInviteReceiveAckMessage : WireMessage<CoOpInviteReceiveAck>;

public class CoOpInviteReaction
{
    [JsonPropertyName("iid")] public string? InviterId; // the friend's game code
    [JsonPropertyName("rec")] public CoOpEventInviteReaction Reaction;
}

public class CoOpInviteReactionPayload : WireMessage<CoOpInviteReaction>;

public enum CoOpEventInviteReaction
{
    Rejected = 0,
    Accepted = 1,
}

/// <summary>Two players build together from now on. Both hear it, each with the other as the partner.</summary>
public class CoOpInviteAcceptAck
{
    [JsonPropertyName("noi")] public ObjectiveDetail? NewObjectiveClientInfo;
    [JsonPropertyName("E")] public int Error; // a CoOpInviteError
}

public class CoOpInviteAcceptAckMessage : WireMessage<CoOpInviteAcceptAck>;

public class CoOpInviteRejectAck
{
    [JsonPropertyName("IRGC")] public string? InviterGameCode;
    [JsonPropertyName("E")] public int Error;
}

public class CoOpInviteRejectAckMessage : WireMessage<CoOpInviteRejectAck>;

/// <summary>Why two players don't come together. Any other number is a failure without a name.</summary>
public static class CoOpInviteError
{
    public const int None = 0, Other = 400, IsBlockedByOther = 403, IsGone = 404, HasOldClient = 409, HasNoFreeSlot = 412, HasBlockedOther = 451;
}
