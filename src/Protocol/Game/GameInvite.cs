using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>Invites a friend to the private room that the player has just joined.</summary>
public class GameInvite
{
    [JsonPropertyName("TY")] public string? type;
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("gc")] public string? gameCode;
    [JsonPropertyName("SSC")] public string? synergyScore; // null when the pair has no rank
    [JsonPropertyName("SRK")] public string? synergyRank;
}

public class GameInviteMessage : WireMessage<GameInvite>;

/// <summary>Refuses a friend's challenge.</summary>
public class RejectPrivateChallenge
{
    [JsonPropertyName("RI")] public string? rejectedRoomID;
}

public class RejectChallengeMessage : WireMessage<RejectPrivateChallenge>;
