/*
 * Passes the game's attribution calls on to an IAdjustBridge, putting the service's own names in
 * place of the caller's for revenue.
 */
namespace Ruzizezare.Client.Platform;

/// <summary>The service Adjust, which knows where players come from.</summary>
internal sealed class AdjustAttributionAdapter(IAdjustBridge bridge, AttributionSettings settings) : IAttributionAdapter
{
    /// <summary>The service counts revenue under names of its own.</summary>
    private const string Purchases = "REVENUE", Adverts = "house_ads_sdk", AdvertCurrency = "USD";

    public bool IsInitialized { get; private set; }

    public void Init()
    {
        // A failed start leaves IsInitialized false, so a later Init tries again, while one after
        // a success does nothing.
        if (!IsInitialized)
            InitSDK();
    }

    public void InitSDK()
    {
        try
        {
            bridge.Start(settings.AppToken);
            IsInitialized = true;
        }
        catch (Exception error)
        {
            // The fault is reported and goes no further, so the caller can tell a failure only by
            // IsInitialized.
            FirebaseManager.LogException(new InvalidOperationException($"Adjust SDK Init failed: {error.Message}", error));
        }
    }

    public void TrackEvent(string eventName) => bridge.TrackEvent(eventName);

    /// <summary>
    /// The caller's eventName is not passed on: every purchase counts under REVENUE, with its
    /// amount, currency and transaction unchanged.
    /// </summary>
    public void TrackRevenueEvent(string eventName, double amount, string currency, string transactionID) =>
        bridge.TrackRevenue(Purchases, amount, currency, transactionID);

    public void TrackAdRevenue(string source, double revenue, string currencyCode) => bridge.TrackAdRevenue(Adverts, revenue, AdvertCurrency);

    public string GetAdId() => bridge.AdId;

    public string GetCampaign() => bridge.Campaign;

    /// <summary>The service tells campaigns only.</summary>
    public string GetNetwork() => "";
}
