namespace Ruzizezare.Client.Core;

/// <summary>Where the player came from, and what may be told to those who brought him. Nobody listens on a machine without such a service.</summary>
public sealed class AttributionManager : Singleton<AttributionManager>
{
    public string GetAdId() => GamePrefs.GetString(Prefs.AdId);

    public string GetCampaign() => GamePrefs.GetString(Prefs.AdjCampaign);

    public string GetNetwork() => GamePrefs.GetString(Prefs.SingularNetwork);

    /// <summary>Something happened that an advertiser would like to know, by its key.</summary>
    public void TrackEvent(string eventKey) => UsageReports.Current.Add(ReportKind.Attribution, eventKey);

    /// <summary>An advertiser has paid for a look at his advert.</summary>
    public void TrackAdRevenue(string source, double revenue, string currency) =>
        UsageReports.Current.Add(ReportKind.Attribution, "REVENUE", ("source", source), ("revenue", revenue), ("currency", currency));
}
