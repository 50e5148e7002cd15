namespace Ruzizezare.Client.Core;

/// <summary>Where the player came from, and what may be told to those who brought him. Nobody listens on a machine without such a service.</summary>
public sealed class AttributionManager : Singleton<AttributionManager>
{
    /// <summary>Something happened that an advertiser would like to know, by its key.</summary>
    public event Action<string>? EventTracked;

    public string GetAdId() => GamePrefs.GetString(Prefs.AdId);

    public string GetCampaign() => GamePrefs.GetString(Prefs.AdjCampaign);

    public string GetNetwork() => GamePrefs.GetString(Prefs.SingularNetwork);

    public void TrackEvent(string eventKey) => EventTracked?.Invoke(eventKey);
}
