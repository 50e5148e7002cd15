using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

// Only here: the records of the game's own features live in the protocol's assembly.
[assembly: BringsRecords]

namespace Ruzizezare.Play.Plots;

// What client and server tell each other of the plots: each checker that is borne off plants a seed, and a plot full of them can be harvested.

/// <summary>How it is played. The values to begin with are in plots_config.json.</summary>
[ConfigType(101), OpensAt(PlotNumbers.Feature, level: 1)]
public class PlotsConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("harvest")] public int harvest; // seeds in a plot

    [JsonIgnore] public override int Version { get => version; set => version = value; }
}

/// <summary>What a player has planted.</summary>
public class PlotsData
{
    [JsonPropertyName("S")] public int seeds;
}

public class PlotsDataMessage : WireMessage<PlotsData>;

/// <summary>The numbers that the feature goes by. No other has them.</summary>
public static class PlotNumbers
{
    public const FeatureType Feature = (FeatureType)101;
    public const AmmoType Seeds = (AmmoType)101;
    public const TokenSpecialAttribute Seedling = (TokenSpecialAttribute)101;
}

[RoutedOn(RouterHeader.User)]
public static class PlotsURI
{
    [FromServer<ConfigMessage<PlotsConfig>>] public const string Config = "PLC";
    [FromClient<WireMessage>, FromServer<PlotsDataMessage>] public const string Data = "PLD";
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ConfigMessage<PlotsConfig>))]
[JsonSerializable(typeof(PlotsDataMessage))]
[JsonSerializable(typeof(PlotsRecord))]
internal partial class PlotsRecords : JsonSerializerContext;
