using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    /// <summary>A player wants to pay for a product on a web page.</summary>
    public class InitiatePurchaseRequest
    {
        [JsonPropertyName("product_id")] public string? ProductID;
        [JsonPropertyName("platform")] public int Platform;
        [JsonPropertyName("payment_strategy")] public string? PaymentStrategy;
        [JsonPropertyName("client_id")] public string? ClientID;
        [JsonPropertyName("metadata")] public Dictionary<string, string>? Metadata;

        /// <summary>The key of <see cref="Metadata"/> for what <see cref="CreatePaymentID.ShownEventID"/> says.</summary>
        public const string ShownEvent = "CISID";
    }

    public class InitiatePurchaseRequestMessage : WireMessage<InitiatePurchaseRequest>;

    /// <summary>The page on which the player can do so.</summary>
    public class InitiatePurchaseResponse
    {
        [JsonPropertyName("product_id")] public string? ProductID;
        [JsonPropertyName("payment_id")] public string? PaymentID;
        [JsonPropertyName("payment_strategy")] public string? PaymentStrategy;
        [JsonPropertyName("payment_url")] public string? PaymentUrl;
        [JsonPropertyName("ec")] public int ErrorCode;

        /// <summary>What a client adds to the address if no link leads back to it.</summary>
        public const string WithoutWayBack = $"&{Stays}=1";

        public const string Stays = "stay";
    }

    public class InitiatePurchaseResponseMessage : WireMessage<InitiatePurchaseResponse>;

    /// <summary>Asks what has become of a payment on the web. If it was made, the goods are the answer.</summary>
    public class GetPurchase
    {
        [JsonPropertyName("paymentID")] public string? PaymentID;
    }

    public class GetPurchaseMessage : WireMessage<GetPurchase>;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<InitiatePurchaseRequestMessage>, FromServer<InitiatePurchaseResponseMessage>] public const string InitiatePurchase = "IPU";
        [FromClient<GetPurchaseMessage>] public const string GetPurchase = "GPU";
    }
}
