/*
 * Reports a purchase to the attribution, analytics and social network services. PurchaseCompletion
 * calls FirstBought only while the player is not yet marked as a buyer, and then Bought for each
 * receipt it takes.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>What is told of purchases to those who brought the player.</summary>
internal static class PurchaseReports
{
    private const string Revenue = "REVENUE";

    public static void FirstBought()
    {
        AttributionManager.I.TrackEvent("FIRST_IAP_PURCHASE");
        // Level 4 stops here, level 5 goes on to be reported as a quality payer.
        if (UserManager.I.GetCurrentLevel() <= 4)
            return;
        AttributionManager.I.TrackEvent("QUALITY_PAYER");
        FirebaseManager.LogQualityPayerEvent();
    }

    /// <summary>Testers' purchases bring nothing in, and only developers hear of them.</summary>
    public static void Bought(CompletePurchaseAck receipt)
    {
        if (receipt.isTestPurchase)
        {
            if (DeviceManager.IsDevBuild)
                AttributionManager.I.TrackRevenueEvent(Revenue, 0, "INR Dev", "test transaction");
            return;
        }
        var product = receipt.pkgId ?? "";
        // The price comes from the product's entry, not from the receipt.
        var (price, currency) = Product.GetPrice(product);
        // Without a network that is ready only these two events are left out; the revenue below is
        // still tracked.
        if (Launch.Current.SocialNetwork is { IsInitialized: true } network)
        {
            network.LogAppEvent($"purchase_completed_{product.ToLowerInvariant()}");
            network.LogAppEvent("fb_mobile_purchase",
                ("value", price.ToString(CultureInfo.InvariantCulture)), ("fb_currency", currency), ("fb_content_id", product));
        }
        AttributionManager.I.TrackRevenueEvent(Revenue, price, currency, receipt.transactionID ?? "");
    }
}
