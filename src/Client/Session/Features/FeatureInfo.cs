using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Session;

/// <summary>What a feature tells the lobby about itself.</summary>
public sealed record FeatureInfo
{
    public required FeatureType FeatureType { get; init; }

    /// <summary>The event that the feature runs, if it comes and goes.</summary>
    public FeatureEventType? EventType { get; init; }
    public FeatureAssetsRefSO? AssetsRef { get; init; }

    /// <summary>The host may open it to every player, whatever level the table says.</summary>
    public Func<bool> IsForAllLevels { get; init; } = static () => false;

    /// <summary>How the event stands. It is asked only while the feature is switched on and unlocked.</summary>
    public Func<FeatureEventStatusSpecificInfo?>? GetFeatureEventStatusCustomProvider { get; init; }

    /// <summary>Has the last word on the event's card in the lobby; null leaves it to the event's status.</summary>
    public Func<FeatureEventStatus?>? GetCardStatusCustomProvider { get; init; }

    /// <summary>Another title than that of the assets.</summary>
    public Func<string>? GetTitleCustomProvider { get; init; }
    public Func<bool>? CanShowShopCardCustomProvider { get; init; }

    /// <summary>Opens the event's screen, or its explanation (true).</summary>
    public Action<bool>? OpenEvent { get; init; }

    /// <summary>Whether the lobby may announce the event when it has begun. One that has to wait for it is asked again later.</summary>
    public Func<bool> CanCallOut { get; init; } = static () => true;

    /// <summary>The lobby announces it now.</summary>
    public Action CalledOut { get; init; } = static () => { };

    /// <summary>The event's screen makes sense before and after the event, too.</summary>
    public bool OpensInAnyStatus { get; init; }

    /// <summary>The key of the feature's title.</summary>
    public string GetTitle() => GetTitleCustomProvider?.Invoke() ?? AssetsRef?.TitleLocaleTag ?? FeatureType.ToString();

    public override string ToString() => $"Type {FeatureType}, EventType: {EventType}";
}

/// <summary>How a feature looks in the lobby. Each part is made anew wherever it shows.</summary>
public sealed record FeatureAssetsRefSO
{
    public string? TitleLocaleTag { get; init; }

    /// <summary>The name of the feature's picture.</summary>
    public string? FeatureSprite { get; init; }
    public Func<Node>? ShopCard { get; init; }
}

public enum FeatureEventStatus
{
    Active = 1,
    Inactive = 2,
    Locked = 3,
    Disabled = 4,
}

/// <summary>How an event stands; a time of -1 is not known.</summary>
public sealed record FeatureEventStatusSpecificInfo(FeatureEventStatus status, float timeToEndInSeconds = -1, float timeToStartInSeconds = -1);

/// <summary>An event as the lobby's carousel shows it.</summary>
public sealed record FeatureEventStatusData(FeatureEventType type, int unlockLevel, FeatureEventStatusSpecificInfo featureStatus);
