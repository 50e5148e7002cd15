using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>One kind of goods: how the server's receipt tells that it was bought, and what the player has of it then.</summary>
/// <param name="Order">Lower numbers are asked first, and the first that recognises the receipt takes it.</param>
/// <param name="Take">Books the goods, as the server has done, and says what is shown; null if the feature shows them by itself.</param>
internal sealed record PurchaseKind(int Order, Func<CompletePurchaseAck, bool> IsOn, Func<UserData, CompletePurchaseAck, PurchaseSuccessfulModalData?> Take);

/// <param name="GetName">What one of them is called, as a text or its key; empty if this feature has no name for it.</param>
internal sealed record ProductSource(Func<IEnumerable<string?>> GetProducts, Func<string, string> GetName);

/// <summary>
/// What a feature that sells something adds to the store.
/// <code>
/// catalog.Products("season-pass", static () => ConfigManager.I.GetConfig&lt;SeasonPassConfig>().packs.Select(static pack => pack.pkgId));
/// catalog.Purchase("season-pass", order: 70, static receipt => receipt.seasonPassNumber != 0, static (user, receipt) => …);
/// </code>
/// </summary>
public static class Purchases
{
    /// <summary>Lets the shop know what the feature sells, so that the prices are there when they are shown.</summary>
    /// <param name="name">What the player is asked whether he wants to buy it; a text or its key.</param>
    public static void Products(this Catalog catalog, string feature, Func<IEnumerable<string?>> products, Func<string, string>? name = null) =>
        catalog.Add(feature, new ProductSource(products, name ?? (static _ => "")));

    /// <summary>Empty for what has no name.</summary>
    internal static string GetName(string product) => Stage.Current.Catalog.All<ProductSource>()
        .Where(source => source.Value.GetProducts().Contains(product))
        .Select(source => LocaleManager.I.GetLocaleString(source.Value.GetName(product))).FirstOrDefault(static name => name != "") ?? "";

    /// <inheritdoc cref="PurchaseKind"/>
    public static void Purchase(this Catalog catalog, string name, int order, Func<CompletePurchaseAck, bool> isOn, Func<UserData, CompletePurchaseAck, PurchaseSuccessfulModalData?> take) =>
        catalog.Add(name, new PurchaseKind(order, isOn, take));
}
