using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Platform;

/// <summary>When a player is asked to rate the game.</summary>
[ConfigType(4)]
public class AppReviewConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("dw")] public long timeToWaitInSeconds; // after the player has declined
    [JsonPropertyName("ws")] public int winStreak; // the shortest one
    [JsonPropertyName("li")] public int limit; // how often the player may decline

    [JsonIgnore] public override int Version { get => version; set => version = value; }
}

/// <summary>What became of the question.</summary>
public class ReviewStatData
{
    [JsonPropertyName("CL")] public int classValue; // 1: the player left the game for it
    [JsonPropertyName("PH")] public int phylumValue; // 1: the player wanted to rate
}

public class ReviewStatDataMessage : WireMessage<ReviewStatData>;
