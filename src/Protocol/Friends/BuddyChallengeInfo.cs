using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>Friends were challenged to a game.</summary>
public class BuddyChallengeInfo
{
    [JsonPropertyName("IC")] public int inviteCount;
}

public class BuddyChallengeInfoMessage : WireMessage<BuddyChallengeInfo>;
