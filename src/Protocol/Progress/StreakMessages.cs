using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<XpBoostStreakReviveMessage>, FromServer<XpBoostStreakReviveMessage>] public const string GetXPBoostStreakRevive = "XBSR";
        [FromClient<CustomXpBoostUpdateMessage>] public const string CustomXpBoostUpdate = "CXBU";
        [FromServer<SuperBoostDataMessage>] public const string SuperBoostData = "SBD";
        [FromClient<OnARollRecoverMessage>, FromServer<OnARollRecoverMessage>] public const string RecoverOnARoll = "ROAR";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<OnARollConfig>>] public const string OnARollConfig = "OARC";
    }
}

namespace Ruzizezare.Protocol.Progress
{
    /// <summary>Buys back the streak that a lost game has ended, and tells what became of it.</summary>
    public class XpBoostStreakRevive
    {
        [JsonPropertyName("SR")] public int streakToRevive; // in the answer the streak that is in force
        [JsonPropertyName("RG")] public int revivingGems; // in the answer the price that was paid, which older clients take from the purse
        [JsonPropertyName("EC")] public int errorCode;
        [JsonPropertyName("RS")] public string? roomSummary; // names the lost game
    }

    public class XpBoostStreakReviveMessage : WireMessage<XpBoostStreakRevive>;

    /// <summary>What a tester wants of the event. Below 0 something stays as it is.</summary>
    public class CustomXpBoostDataUpdate
    {
        [JsonPropertyName("ST")] public int streakToSet = -1;
        [JsonPropertyName("SA")] public float startAfterMinutes = -1; // of the next event
        [JsonPropertyName("EA")] public float endAfterMinutes = -1;
    }

    public class CustomXpBoostUpdateMessage : WireMessage<CustomXpBoostDataUpdate>;

    /// <summary>The boost that is bought by the minute.</summary>
    public class SuperBoostData
    {
        [JsonPropertyName("XPM")] public int xpMul;
        [JsonPropertyName("XPMEX")] public float xpMulExpire; // seconds left
    }

    public class SuperBoostDataMessage : WireMessage<SuperBoostData>;

    /// <summary>Buys back the roll that a lost game has ended, and tells what became of it.</summary>
    public class OnARollRecover
    {
        [JsonPropertyName("oard")] public OnARollData? onARollData;
        [JsonPropertyName("cost")] public long recoverCost; // in the answer the price that was paid, which older clients take from the purse
        [JsonPropertyName("err")] public float errorCode;
    }

    public class OnARollRecoverMessage : WireMessage<OnARollRecover>;

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(XpBoostStreakReviveMessage))]
    [JsonSerializable(typeof(CustomXpBoostUpdateMessage))]
    [JsonSerializable(typeof(SuperBoostDataMessage))]
    [JsonSerializable(typeof(OnARollRecoverMessage))]
    [JsonSerializable(typeof(ConfigMessage<OnARollConfig>))]
    internal partial class StreakRecords : JsonSerializerContext;
}
