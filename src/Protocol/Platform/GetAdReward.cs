using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Platform;

/// <summary>What a rewarded advert is watched for.</summary>
public enum AdRewardType
{
    None = -1,
    LowBalance = 0,
    RewardBox = 1,
    GameEndReward = 2,
    ExtraDuruvIziz = 3,
    ExtraDailyBonus = 4,
    FreeFirstReroll = 5,
    SessionResumeAds = 6,
}

/// <summary>Claims what a watched advert pays.</summary>
public class GetAdReward
{
    [JsonPropertyName("RT")] public int rewardType; // AdRewardType
    [JsonPropertyName("SI")] public int stageIndex; // for the reward box: stages collected before
    [JsonPropertyName("NX")] public bool opensNext; // of the box, as another claim may still be on its way; older servers go by the stages
    [JsonPropertyName("DN")] public int day; // whose reward it multiplies, see DailyLoginData; older clients don't say
    [JsonPropertyName("BA")] public long betAmount; // of the finished game, or of the one that begins with a free re-roll
    [JsonPropertyName("IW")] public bool isWinner;
    [JsonPropertyName("RS")] public string? roomSummary; // as the end of the last game gave it
}

public class GetAdRewardMessage : WireMessage<GetAdReward>;
