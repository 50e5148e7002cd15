using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Platform;

/// <summary>What players are told before their system asks them whether they may be tracked. Only some systems ask.</summary>
[ConfigType(34)]
public class AttPopUpConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("header")] public string? header;
    [JsonPropertyName("body")] public string? body;

    [JsonIgnore] public override int Version { get => version; set => version = value; }
}
