using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>How many adverts the player may still watch for the reward box, and when the count begins anew.</summary>
public sealed class RewardBoxData
{
    public int resetInterval;   // seconds, as the time left
    public double resetTimeLeft;
    public int adWatchCount, adWatchCountLimit;
    public int adIntervalId;
    public AdExperimentsConfig adExperimentsConfig = new();

    public static RewardBoxData From(UserPayload record) => new()
    {
        resetInterval = record.rewardBoxResetInterval,
        resetTimeLeft = record.rewardBoxResetTimeLeft,
        adWatchCount = record.adRewardData?.rewardBoxAdWatchCount ?? 0,
        adWatchCountLimit = record.rewardBoxAdCountLimit,
        adIntervalId = record.rewardBoxAdIntervalId,
        adExperimentsConfig = record.adExperimentsConfig ?? new(),
    };
}

/// <summary>How often the offer of free rewards came up in the present interval. It is kept on the device.</summary>
public sealed class FreeRewardsModalSurfacingInfo
{
    public long lastSurfaceIntervalId;
    public int lastSurfaceCount;
    public int rewardBoxWatchCount;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(FreeRewardsModalSurfacingInfo))]
internal sealed partial class RewardBoxJson : JsonSerializerContext;
