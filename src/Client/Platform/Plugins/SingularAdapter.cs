/*
 * Puts one Singular client to two uses, making links and reporting where players come from.
 * PluginManager gives the same object to both managers, so the two share one start and one
 * IsInitialized. Calls go out through SingularClient. What the service reports comes back to a
 * SingularDelegate, which stores campaign and network in GamePrefs, where GetCampaign and
 * GetNetwork read them.
 */
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>The service Singular, which knows where players come from and makes links too.</summary>
internal sealed class SingularAdapter(ISingularBridge bridge, AttributionSettings settings) : IDeepLinkAdapter, IAttributionAdapter
{
    private readonly SingularClient client = new(bridge);

    public bool IsInitialized { get; set; }

    public Action? OnInitialized { get; set; }

    public Action<string, string>? OnDynamicLinkReceived { get; set; }

    public void Init()
    {
        // Whoever comes second finds the service running and neither starts it nor announces it
        // again.
        if (IsInitialized)
            return;
        InitSDK();
        // Set after InitSDK, so that a start that throws can be tried again, and before
        // OnInitialized, so that its listeners already see it true.
        IsInitialized = true;
        OnInitialized?.Invoke();
    }

    public void InitSDK() => client.Init(settings.SdkKey, settings.SdkSecret, fcmToken: "", new SingularDelegate());

    /// <summary>Invitations begin like all other links of this service.</summary>
    public async Task<string?> GetShortLinkAsync(string sharePayload, bool isInvite)
    {
        // Without a table entry for Singular the answer is null; a service that is asked and gives
        // no link throws instead.
        if (ConfigManager.I.GetConfig<AppConfig>().GetDeepLinkConfigByProviderType(DeepLinkSDK.Singular) is not { } config)
            return null;
        var link = await client.GenerateDeepLink(config.GetShareDeepLink ?? "", new Dictionary<string, string> { [ShareLink.PayloadKey] = sharePayload });
        return string.IsNullOrEmpty(link) ? throw new InvalidOperationException("Singular makes no link.") : link;
    }

    public void TrackEvent(string eventName) => client.TrackEvent(eventName);

    public void TrackRevenueEvent(string eventName, double amount, string currency, string transactionID) =>
        client.TrackRevenueEvent(amount, currency, new Dictionary<string, string> { ["transactionID"] = transactionID });

    public void TrackAdRevenue(string source, double revenue, string currencyCode) => client.TrackAdRevenueEvent(source, revenue, currencyCode);

    /// <summary>The service tells no other.</summary>
    public string GetAdId() => "";

    public string GetCampaign() => GamePrefs.GetString(Prefs.SingularCampaign);

    public string GetNetwork() => GamePrefs.GetString(Prefs.SingularNetwork);
}
