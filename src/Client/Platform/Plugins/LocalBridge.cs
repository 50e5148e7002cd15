namespace Ruzizezare.Client.Platform;

/// <summary>
/// Stands for the attribution services on a machine that has none. What they are told goes to the usage reports, without what proves a payment;
/// what brought the player is known to the publisher of the program; and a link holds all that it has to tell.
/// </summary>
internal sealed class LocalBridge(AttributionSettings settings) : IAdjustBridge, ISingularBridge
{
    private const string Revenue = "REVENUE";

    private ISingularDelegate? singularDelegate;

    public string AdId => "";

    public string Campaign => settings.Campaign;

    public void Start(string appToken)
    {
    }

    public void TrackEvent(string eventToken) => Report(eventToken);

    public void TrackRevenue(string eventToken, double revenue, string currency, string transactionID) =>
        Report(eventToken, ("revenue", revenue), ("currency", currency));

    public void TrackAdRevenue(string source, double revenue, string currency) =>
        Report(Revenue, ("source", source), ("revenue", revenue), ("currency", currency));

    public void SetDelegate(ISingularDelegate singularDelegate) => this.singularDelegate = singularDelegate;

    public void Init(string sdkKey, string sdkSecret, string fcmToken) =>
        singularDelegate?.OnDeviceAttributionInfoReceived(new Dictionary<string, string> { ["campaign_name"] = settings.Campaign, ["network"] = settings.Network });

    public void TrackEvent(string eventToken, IReadOnlyDictionary<string, string> attributionParams) => Report(eventToken);

    public void TrackRevenueEvent(double price, string currencyCode, IReadOnlyDictionary<string, string> attributes) =>
        Report(Revenue, ("revenue", price), ("currency", currencyCode));

    public void TrackAdRevenueEvent(string source, double revenue, string currencyCode) => TrackAdRevenue(source, revenue, currencyCode);

    public void GenerateDeepLink(string deepLinkUrl, IReadOnlyDictionary<string, string> passthroughParams, Action<string?> onComplete) =>
        onComplete(ShareLink.Write(deepLinkUrl, passthroughParams[ShareLink.PayloadKey]));

    private static void Report(string name, params ReadOnlySpan<(string, object)> facts) => UsageReports.Current.Add(ReportKind.Attribution, name, facts);
}
