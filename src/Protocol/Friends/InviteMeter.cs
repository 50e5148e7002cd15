using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

public class UpdateInvitometerRewardDataMessage : WireMessage<ReferralRewardInfo>;

/// <summary>What the friends who came since the last time have brought.</summary>
public class ClaimInvitometerRewardsAck
{
    [JsonPropertyName("gem")] public int gemDelta;
    [JsonPropertyName("DiceId")] public string[]? diceIDs;
}

public class ClaimInvitometerRewardsAckMessage : WireMessage<ClaimInvitometerRewardsAck>;
