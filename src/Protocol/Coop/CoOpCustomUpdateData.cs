using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Coop;

/// <summary>What a tester changes in the event for two.</summary>
public class CoOpCustomUpdateData
{
    [JsonPropertyName("EE")] public bool EndEvent;
    [JsonPropertyName("AC")] public int AmmoCount;
}
