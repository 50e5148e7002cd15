using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Cards;

/// <summary>The card packs that are on sale, or will be.</summary>
public class CcSalesPackData : StoreOption
{
    [JsonPropertyName("cspid")] public int CurrSalePackID;
    [JsonPropertyName("rwds")] public List<GameRewardsInfo>? Rewards;
    [JsonPropertyName("sei")] public double SaleEndsIn; // seconds, as the start
    [JsonPropertyName("ssi")] public double SaleStartsIn;
    [JsonPropertyName("irw")] public bool IsRushWeek;

    [JsonIgnore] public bool IsRunning => SaleStartsIn <= 0 && SaleEndsIn > 0;
}

public class CcSalesPackDataMessage : WireMessage<CcSalesPackData>;
