using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Platform;

/// <summary>What a watched advert has brought.</summary>
public class AdRewardAck
{
    [JsonPropertyName("AR")] public GameReward? adReward;
    [JsonPropertyName("RT")] public int rewardType; // what the advert was watched for
    [JsonPropertyName("SI")] public int stageIndex; // stages of the reward box collected, this one included
    [JsonPropertyName("ER")] public int errorCode; // 0: granted
    [JsonPropertyName("RBAWC")] public int RewardBoxAdWatchCount;
}

public class AdRewardAckMessage : WireMessage<AdRewardAck>;
