using System.Globalization;

namespace Ruzizezare.Protocol.Store;

/// <summary>What the names of products tell: "ruz_store_gems_4.99usd" is a pack of gems for 4.99 US dollars.</summary>
public static class Product
{
    public static bool IsEdlpPackID(string? product) => product?.Contains("ruz_store_edlp", StringComparison.Ordinal) == true;

    public static bool IsWelcomePackID(string? product) => product?.Contains("ruz_store_welcome", StringComparison.Ordinal) == true;

    public static bool IsGemPackOption(string? product) => product?.Contains("ruz_store_gems", StringComparison.Ordinal) == true;

    /// <summary>0 for a name that tells no price in dollars.</summary>
    public static double GetPackPriceInUSD(string? product) => GetPrice(product) is (var dollars, "USD") ? dollars : 0;

    /// <summary>Nothing in no currency for a name that tells no price.</summary>
    public static (double Amount, string Currency) GetPrice(string? product) =>
        product?.Split('_')[^1] is { Length: > 3 } price && double.TryParse(price[..^3], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var amount)
            ? (amount, price[^3..].ToUpperInvariant())
            : (0, "");
}
