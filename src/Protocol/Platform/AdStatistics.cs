using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Platform;

/// <summary>Where an advert came between two things.</summary>
public enum IaaAdType
{
    MidGameAd = 0,
    EndGameAd = 1,
    MinimiseReturnAd = 2,
    PuzzleAd = 3,
}

/// <summary>Such an advert has opened or ended.</summary>
public class InterstitialAdsStat
{
    [JsonPropertyName("ST")] public int statType; // IaaAdType
    [JsonPropertyName("IAES")] public bool isEnded;
    [JsonPropertyName("RS")] public string? roomSummary; // the id of the room
}

public class InterstitialAdsStatMessage : WireMessage<InterstitialAdsStat>;

/// <summary>An advert for a free re-roll was offered.</summary>
public class RerollAdModalSurface
{
    [JsonPropertyName("BA")] public long BetAmount;
}

public class RerollAdModalSurfaceMessage : WireMessage<RerollAdModalSurface>;
