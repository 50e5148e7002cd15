using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Session;

/// <summary>The features that come and go.</summary>
public sealed partial class FeatureManager
{
    /// <summary>The features that run an event.</summary>
    public IEnumerable<FeatureInfo> GetEvents() => _featureInfoMap.Values.Where(static info => info.EventType != null);

    /// <summary>Null for an event that no feature runs.</summary>
    public FeatureEventStatusData? GetFeatureEventStatusData(FeatureEventType eventType) =>
        FindKnownEvent(eventType) is { } info ? new(eventType, GetFeatureUnlockLevel(info.FeatureType), StatusOf(info)) : null;

    /// <summary>Null for a feature that runs no event.</summary>
    public FeatureEventType? GetEventType(FeatureType feature) => _featureInfoMap.GetValueOrDefault(feature)?.EventType;

    /// <summary>Null for a feature that runs no event.</summary>
    public FeatureEventStatusSpecificInfo? GetEventStatus(FeatureType feature) =>
        _featureInfoMap.TryGetValue(feature, out var info) && info.EventType != null ? StatusOf(info) : null;

    /// <summary>The events that have a card in the lobby now.</summary>
    public List<FeatureEventStatusData> GetCurrentlyEnabledEventsListForEventsCarousel()
    {
        var cards = new List<FeatureEventStatusData>();
        foreach (var info in _featureInfoMap.Values.Where(info => info.EventType != null).OrderBy(info => info.EventType))
        {
            if (GetCardStatus(info.FeatureType) is { featureStatus.status: FeatureEventStatus.Active } status)
                cards.Add(status);
        }
        return cards;
    }

    /// <summary>How an event's card in the lobby stands, which may not be how the event does. Null for a feature that runs none.</summary>
    public FeatureEventStatusData? GetCardStatus(FeatureType feature)
    {
        if (_featureInfoMap.GetValueOrDefault(feature) is not { EventType: { } type } info)
            return null;
        var status = StatusOf(info);
        return new(type, GetFeatureUnlockLevel(feature), info.GetCardStatusCustomProvider?.Invoke() is { } lastWord ? status with { status = lastWord } : status);
    }

    /// <summary>Opens the screen of an event that runs, or its explanation.</summary>
    public void OpenEventsModal(FeatureEventType eventType, bool openInfo = false)
    {
        if (FindEvent(eventType) is { } info && (info.OpensInAnyStatus || StatusOf(info).status == FeatureEventStatus.Active))
            info.OpenEvent?.Invoke(openInfo);
    }

    /// <summary>Opens a feature's screen from the lobby.</summary>
    public void OpenEvent(FeatureType feature) => _featureInfoMap.GetValueOrDefault(feature)?.OpenEvent?.Invoke(false);

    /// <summary>The event's screen makes sense before and after it, too.</summary>
    public bool OpensAtRest(FeatureType feature) => _featureInfoMap.GetValueOrDefault(feature) is { OpensInAnyStatus: true };

    private FeatureEventStatusSpecificInfo StatusOf(FeatureInfo info)
    {
        if (!IsFeatureEnabled(info.FeatureType))
            return new(FeatureEventStatus.Disabled);
        if (!IsFeatureUnlocked(info.FeatureType))
            return new(FeatureEventStatus.Locked);
        return info.GetFeatureEventStatusCustomProvider?.Invoke() ?? new(FeatureEventStatus.Disabled);
    }

    private FeatureInfo? FindKnownEvent(FeatureEventType eventType)
    {
        var info = FindEvent(eventType);
        if (info == null)
            LogError($"No featureInfo found for eventType: {eventType}");
        return info;
    }

    private FeatureInfo? FindEvent(FeatureEventType eventType) => _featureInfoMap.Values.FirstOrDefault(info => info.EventType == eventType);
}
