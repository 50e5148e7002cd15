using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Platform;

/// <summary>The services that know where players come from, and what each of them calls the events that it is told of.</summary>
public class AttributionPluginConfig
{
    [JsonPropertyName("actvAttrbtnPrvdr")] public AttributionSDK activeAttributionProvider;
    [JsonPropertyName("attrbtnCnfgsByPrvdrs")] public Dictionary<int, AttributionProviderConfig>? attributionConfigsByProviders;
    [JsonPropertyName("actvEventPrvdrs")] public List<AttributionSDK>? activEventProviders;

    public AttributionSDK GetActiveProviderType() => activeAttributionProvider;

    public List<AttributionSDK> GetAllProviderTypes() => [.. (attributionConfigsByProviders ?? []).Keys.Select(static provider => (AttributionSDK)provider)];

    public List<AttributionSDK> GetActiveEventProviderTypes() => [.. activEventProviders ?? []];

    /// <summary>The active service's name for an event; null if it is not to hear of it.</summary>
    public string? GetTrackEventByEventKey(string eventKey) => GetTrackEventByEventKeyAttributionKey(activeAttributionProvider, eventKey);

    public string? GetTrackEventByEventKeyAttributionKey(AttributionSDK provider, string eventKey) =>
        attributionConfigsByProviders?.GetValueOrDefault((int)provider)?.providerEventsByCommonEventKeys?.GetValueOrDefault(eventKey);
}

public class AttributionProviderConfig
{
    [JsonPropertyName("prvdrvntsByCmmnvntKys")] public Dictionary<string, string>? providerEventsByCommonEventKeys;
}
