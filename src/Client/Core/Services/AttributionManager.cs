using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Core;

/// <summary>
/// The one door to the services that know where players come from. The tables say which of them hear of an event, and under which name. Code that
/// reports here is never held up or disturbed, whatever the services do; without any, nothing happens.
/// </summary>
public sealed class AttributionManager : Singleton<AttributionManager>
{
    private readonly Dictionary<AttributionSDK, IAttributionAdapter> adapters = [];

    /// <summary>What happened before the services were there. It is told as soon as they are; from then on there is no such list.</summary>
    private List<Action>? early = [];

    private static AppConfig Table => ConfigManager.I.GetConfig<AppConfig>();

    private IAttributionAdapter? ActiveAdapter => adapters.Count > 0 ? adapters.GetValueOrDefault(Table.GetAttributionActiveProviderType()) : null;

    private IEnumerable<(AttributionSDK Service, IAttributionAdapter? Adapter)> ActiveEventAdapters =>
        Table.GetActiveEventProviderTypes().Distinct().Select(service => (service, adapters.GetValueOrDefault(service)));

    /// <summary>Starts a service. The first of each kind stays.</summary>
    public void Initialize(AttributionSDK sdk, IAttributionAdapter adapter)
    {
        if (adapters.TryAdd(sdk, adapter))
            adapter.Init();
    }

    /// <summary>All services there are have been started: they hear of what has happened so far, and what they know is kept for the next sign-in.</summary>
    public void Open()
    {
        var told = early ?? [];
        early = null;
        GamePrefs.SetString(Prefs.AdId, GetAdId());
        GamePrefs.SetString(Prefs.AdjCampaign, GetCampaign());
        GamePrefs.Flush();
        told.ForEach(static tell => tell());
    }

    /// <summary>Something happened that an advertiser would like to know, by its key.</summary>
    public void TrackEvent(string eventNameKey) =>
        Tell(eventNameKey, (adapter, name) => adapter.TrackEvent(name));

    /// <summary>The player has bought something. What proves his payment is for the services alone.</summary>
    public void TrackRevenueEvent(string eventNameKey, double amount, string currency, string transactionID) =>
        Tell(eventNameKey, (adapter, name) => adapter.TrackRevenueEvent(name, amount, currency, transactionID));

    /// <summary>An advertiser has paid for a look at an advert.</summary>
    public void TrackAdRevenue(string source, double revenue, string currencyCode) => TellWhenReady(() =>
    {
        foreach (var (service, adapter) in ActiveEventAdapters)
            Guard(service, () => adapter?.TrackAdRevenue(source, revenue, currencyCode));
    });

    /// <summary>What the services know this device by, if they agree; else the word of the active one. Empty if there is none.</summary>
    public string GetAdId()
    {
        if (early != null)
            return GamePrefs.GetString(Prefs.AdId);
        List<string> ids = [];
        foreach (var (service, adapter) in ActiveEventAdapters)
            Guard(service, () =>
            {
                if (adapter?.GetAdId() is { Length: > 0 } id)
                    ids.Add(id);
            });
        return ids is [var only] ? only : ActiveAdapter?.GetAdId() ?? "";
    }

    /// <summary>What brought the player. The sign-in comes before the services, so it tells what they knew last time.</summary>
    public string GetCampaign()
    {
        if (early != null && GamePrefs.GetString(Prefs.AdjCampaign) is { Length: > 0 } known)
            return known;
        return ActiveAdapter?.GetCampaign() ?? GamePrefs.GetString(Prefs.SingularCampaign);
    }

    public string GetNetwork() => ActiveAdapter?.GetNetwork() ?? GamePrefs.GetString(Prefs.SingularNetwork);

    public override void OnApplicationResume(float resumedAfterSeconds) => Guard(Table.GetAttributionActiveProviderType(), () => ActiveAdapter?.InitSDK());

    private void Tell(string key, Action<IAttributionAdapter, string> tell) => TellWhenReady(() =>
    {
        Debug.Log($"TrackEvent {key}");
        var names = Table.pluginConfigs?.attributionPluginConfig;
        foreach (var (service, adapter) in ActiveEventAdapters)
            if (names?.GetTrackEventByEventKeyAttributionKey(service, key) is not { Length: > 0 } name)
                Debug.Log($"TrackEvent {key} has no name at {service}");
            else if (adapter != null)
                Guard(service, () => tell(adapter, name));
    });

    private void TellWhenReady(Action tell)
    {
        if (early == null)
            tell();
        else
            early.Add(tell);
    }

    private void Guard(AttributionSDK service, Action part) => Stage.Log.Guard(this, $"the attribution service {service}", part);
}
