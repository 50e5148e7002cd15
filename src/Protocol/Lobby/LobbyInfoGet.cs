using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Lobby;

/// <summary>What the lobby has to know of the running events before it opens its popups. Each feature adds its own block.</summary>
public partial class LobbyInfoGet
{
    [JsonPropertyName("FTDBT"), JsonPropertyOrder(1)] public Dictionary<int, FeatureEventTimeData>? featureTimeDataByType; // by event
    [JsonPropertyName("err"), JsonPropertyOrder(4)] public int error;
    [JsonPropertyName("RLD"), JsonPropertyOrder(5)] public bool EnableReloadApplication; // the client starts afresh after a long time in the background
    [JsonPropertyName("STRLD"), JsonPropertyOrder(6)] public float InactiveSecondsToReload; // 0 leaves the client's own
}

public class LobbyInfoGetMessage : WireMessage<LobbyInfoGet>;
