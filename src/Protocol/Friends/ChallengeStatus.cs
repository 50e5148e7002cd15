using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>What has become of a friend's challenge.</summary>
public class ChallengeStatus
{
    [JsonPropertyName("RI")] public string? roomID;
    [JsonPropertyName("DL")] public bool delete; // false: its time is over, and it stays listed as such
}

public class ChallengeStatusMessage : WireMessage<ChallengeStatus>;
