using System.Globalization;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

// What things cost in the buyer's own money. Every price on a screen is read from the device, so the last known ones show at once.
public sealed partial class PurchaseManager
{
    private readonly Dictionary<string, ProductDetail> productDetailsMap = [];
    private bool ready;

    /// <summary>The shop has told its prices at least once since the player signed in.</summary>
    public bool IsInitialized() => ready;

    /// <summary>Asks the shop about all that the features sell.</summary>
    public void FetchProductDetails() =>
        Billing.Initialize([.. Stage.Catalog.All<ProductSource>().SelectMany(static source => source.Value.GetProducts()).OfType<string>().Where(static product => product != "").Distinct()]);

    public void UpdateProductDetails(ProductDetailsList details)
    {
        foreach (var detail in details.productDetails)
            productDetailsMap[detail.productID] = detail;
        ready = true;
        pause = FirstPause;
        KeepPrices();
        foreach (var product in deliveredEarly)
            Billing.FinishPurchase(product);
        deliveredEarly.Clear();
        // The shop has closed its books on these, and its word of that was lost.
        foreach (var product in pendingPurchases.Keys.Except(details.Unfinished.Select(static purchase => purchase.productID)).Where(product => !IsUnderWay(product)).ToArray())
            FinishPurchase(product);
    }

    protected override void RegisterPersistentEventsToListen()
    {
        base.RegisterPersistentEventsToListen();
        // By now the server's tables are there, which say what is sold.
        persistentEventsToListen[EventType.UserGet] = _ => FetchProductDetails();
        // Prices are written otherwise in another language.
        persistentEventsToListen[EventType.LocaleChange] = _ => KeepPrices();
    }

    private void KeepPrices()
    {
        foreach (var product in productDetailsMap.Keys)
        {
            GamePrefs.SetFloat(Prefs.LocalPrice + product, GetLocalizedPrice(product));
            GamePrefs.SetString(Prefs.StorePrice + product, GetLocalizedPriceString(product));
        }
        GamePrefs.Flush();
        EventManager.I.TriggerEvent(EventType.LocalPriceFetched);
    }

    public float GetLocalizedPrice(string product) =>
        productDetailsMap.GetValueOrDefault(product) is { } detail && float.TryParse(detail.localizedPrice, NumberStyles.Float, CultureInfo.InvariantCulture, out var price) ? price : 0;

    /// <summary>As the player's language writes it; empty for a product that the shop does not know.</summary>
    public string GetLocalizedPriceString(string product) =>
        productDetailsMap.GetValueOrDefault(product) is { } detail ? LocalFigures.Price((decimal)GetLocalizedPrice(product), CurrencyHelper.GetCurrencySymbol(detail.currencyCode)) : "";
}
