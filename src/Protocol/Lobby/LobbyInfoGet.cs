using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Lobby;

/// <summary>What the lobby has to know of the running events before it opens its popups. Each feature adds its own block.</summary>
public class LobbyInfoGet
{
    [JsonPropertyName("CUPC")] public Dictionary<int, int>? ccUnopenedCardPacksCounts; // by pack type
    [JsonPropertyName("FTDBT")] public Dictionary<int, FeatureEventTimeData>? featureTimeDataByType; // by event
    [JsonPropertyName("CISI")] public CollectiblesInSaleInfo? collectiblesInSaleInfo;
    [JsonPropertyName("err")] public int error;
    [JsonPropertyName("RLD")] public bool EnableReloadApplication; // the client starts afresh after a long time in the background
    [JsonPropertyName("STRLD")] public float InactiveSecondsToReload; // 0 leaves the client's own
    [JsonPropertyName("CSPD")] public CcSalesPackData? ccSalesPackData;
}

public class LobbyInfoGetMessage : WireMessage<LobbyInfoGet>;
