/*
 * Adds to GameEnd, CustomDataUpdate and UserPayload the fields that serve adverts, reminders and
 * other platform services, so that they travel inside those records and need no message of their
 * own. Being partial, the classes are joined at compile time, and their JSON orders run through
 * one sequence per class: in UserPayload, ARD at 51 is written before the quests at 53, which
 * ProgressFields declares. An order must therefore be chosen with the other parts of the class in
 * view.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Platform;

// What adverts, reminders and other services add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class GameEnd
    {
        [JsonPropertyName("SIA"), JsonPropertyOrder(27)] public bool ShowInterstitialAd;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class CustomDataUpdate
    {
        [JsonPropertyName("CMID"), JsonPropertyOrder(22)] public string? campaignID;
    }

    public partial class UserPayload
    {
        [JsonPropertyName("NAF"), JsonPropertyOrder(42)] public bool newAdFlow;
        [JsonPropertyName("ARD"), JsonPropertyOrder(51)] public AdRewardData? adRewardData;
        /// <summary>
        /// The interval is the whole span, the time left what remains of it when the payload is
        /// made, so the receiver has to count down from there.
        /// </summary>
        [JsonPropertyName("RASI"), JsonPropertyOrder(65)] public int rerollAdSurfaceInterval; // seconds, as all intervals and times left here
        [JsonPropertyName("RASTL"), JsonPropertyOrder(66)] public float rerollAdSurfaceTimeLeft;
        [JsonPropertyName("RBRI"), JsonPropertyOrder(69)] public int rewardBoxResetInterval;
        [JsonPropertyName("RBRTL"), JsonPropertyOrder(70)] public float rewardBoxResetTimeLeft;
        [JsonPropertyName("RBAWC"), JsonPropertyOrder(71)] public int rewardBoxAdWatchCount;
        [JsonPropertyName("RBACL"), JsonPropertyOrder(72)] public int rewardBoxAdCountLimit;
        /// <summary>
        /// JSON keys are texts, so kind 1 with delays of a minute and an hour reads
        /// {"1":[60,3600]}.
        /// </summary>
        [JsonPropertyName("NOD"), JsonPropertyOrder(82)] public Dictionary<int, List<long>>? notificationData; // by kind, delays in seconds
        [JsonPropertyName("AEC"), JsonPropertyOrder(83)] public AdExperimentsConfig? adExperimentsConfig;
        [JsonPropertyName("RBAID"), JsonPropertyOrder(84)] public int rewardBoxAdIntervalId;
        [JsonPropertyName("ECS"), JsonPropertyOrder(85)] public bool enableCmpSdk;
        [JsonPropertyName("IAA"), JsonPropertyOrder(103)] public IAAData? IaaData;
    }
}
