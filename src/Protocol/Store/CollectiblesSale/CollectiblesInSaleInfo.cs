using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    /// <summary>How the sale of collectibles stands for a player. Times are seconds left, below 0 once they have passed.</summary>
    public class CollectiblesInSaleInfo
    {
        [JsonPropertyName("CID")] public string? CurEventId;
        [JsonPropertyName("TLPTS")] public double TimeLeftToPreSaleStartInSeconds;
        [JsonPropertyName("TLTS")] public double TimeLeftToSaleStartInSeconds;
        [JsonPropertyName("TLTE")] public double TimeLeftToSaleEndInSeconds;
        [JsonPropertyName("ICPB")] public bool IsCurPackBought;
        [JsonPropertyName("ICPO")] public bool IsCurPackOwned; // the player has the dice or the board from elsewhere
    }

    public class CollectiblesInSalesDataMessage : WireMessage<CollectiblesInSaleInfo>;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>] public const string GetCollectiblesInSaleData = "GCISD";
        [FromServer<CollectiblesInSalesDataMessage>] public const string CollectiblesInSaleData = "GCISDA";
    }
}
