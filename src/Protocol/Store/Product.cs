using System.Globalization;

namespace Ruzizezare.Protocol.Store;

/// <summary>What the names of products tell: "ruz_store_gems_4.99usd" is a pack of gems for 4.99 US dollars.</summary>
public static class Product
{
    private const string Currency = "usd";

    public static bool IsEdlpPackID(string? product) => product?.Contains("ruz_store_edlp", StringComparison.Ordinal) == true;

    public static bool IsWelcomePackID(string? product) => product?.Contains("ruz_store_welcome", StringComparison.Ordinal) == true;

    public static bool IsGemPackOption(string? product) => product?.Contains("ruz_store_gems", StringComparison.Ordinal) == true;

    /// <summary>0 for a name that tells no price.</summary>
    public static double GetPackPriceInUSD(string? product) =>
        product?.Split('_')[^1] is { } price && double.TryParse(price.Replace(Currency, ""), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var dollars) ? dollars : 0;
}
