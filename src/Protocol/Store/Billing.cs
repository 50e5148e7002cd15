using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Store;

/// <summary>What a buyer's client asks the shop that takes the money.</summary>
public sealed class BillingRequest
{
    /// <summary>Who buys. Only this buyer's client knows it.</summary>
    [JsonPropertyName("buyer")] public string? Buyer { get; set; }

    [JsonPropertyName("products")] public IReadOnlyList<string> Products { get; set; } = [];

    /// <summary>Opened by the game server, which delivers only what was bought with it.</summary>
    [JsonPropertyName("payment")] public string? PaymentID { get; set; }
}

/// <summary>The products that the shop knows, and what this buyer has paid for and not yet finished.</summary>
public sealed class ProductDetailsList
{
    [JsonPropertyName("productDetails")] public IReadOnlyList<ProductDetail> productDetails { get; set; } = [];
    [JsonPropertyName("success")] public bool success { get; set; }
    [JsonPropertyName("unfinished")] public IReadOnlyList<PostPurchaseResponse> Unfinished { get; set; } = [];
}

/// <param name="localizedPrice">A decimal number without its currency.</param>
public sealed record ProductDetail(string productID, string localizedPrice, string currencyCode);

/// <param name="errorCode">0: bought.</param>
public sealed record PostPurchaseResponse(string productID, string? purchaseToken, int errorCode);

/// <summary>What travels between a buyer's client and the shop, in the form that web services commonly have.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
[JsonSerializable(typeof(BillingRequest))]
[JsonSerializable(typeof(ProductDetailsList))]
[JsonSerializable(typeof(PostPurchaseResponse))]
public sealed partial class BillingRecords : JsonSerializerContext;
