using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    /// <summary>The offers that run for a player now. The first is the one that shows.</summary>
    public class EdlpData
    {
        [JsonPropertyName("AO")] public Dictionary<int, float>? activeOffers; // by offer, with the seconds left
        [JsonPropertyName("SPI")] public string? specialEventPopupID;
        [JsonPropertyName("HI")] public int headerIndex;
    }

    public class EdlpDataMessage : WireMessage<EdlpData>;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>, FromServer<EdlpDataMessage>] public const string GetEDLPOfferData = "GEOD";
        [FromClient<EmptyRequest>] public const string TestExpireOffer = "TEO"; // a tester wants to see the next one
    }
}
