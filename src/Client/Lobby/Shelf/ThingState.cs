using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

/// <summary>How a thing stands for this player at one moment.</summary>
internal sealed record ThingState(string Name, LobbyThing Thing)
{
    /// <summary>Set while it is locked.</summary>
    public int? OpensAtLevel { get; init; }
    public int Waits { get; init; }

    /// <summary>0 for what doesn't end.</summary>
    public double EndsIn { get; init; }
    public bool Rests { get; init; }

    /// <summary>0 if it is not known.</summary>
    public double RestsFor { get; init; }
    public string Detail { get; init; } = "";

    public bool IsOpen => OpensAtLevel == null && !Rests;

    /// <summary>The last day of something is worth a look.</summary>
    public bool EndsSoon => IsOpen && EndsIn is > 0 and < ClockTime.ONE_DAY;

    /// <summary>Null if the player may not see it. So it is with a feature that fails.</summary>
    public static ThingState? Of(string name, LobbyThing thing)
    {
        ThingState? state = null;
        Stage.Current.Log.Guard(null, name, () => state = Ask(name, thing));
        return state;
    }

    private static ThingState? Ask(string name, LobbyThing thing)
    {
        var (features, feature) = (FeatureManager.I, thing.Feature);
        if (feature != FeatureType.None && !(features.IsRegistered(feature) && features.HasPlace(feature)) || !thing.IsThere())
            return null;
        var state = new ThingState(name, thing);
        if (feature != FeatureType.None && !features.IsFeatureUnlocked(feature))
            return state with { OpensAtLevel = features.GetFeatureUnlockLevel(feature) };
        var standing = feature == FeatureType.None ? null : features.GetEventStatus(feature);
        if (standing is { status: FeatureEventStatus.Disabled or FeatureEventStatus.Locked })
            return null;
        var restsFor = thing.RestsFor?.Invoke() ?? Math.Max(0, standing?.timeToStartInSeconds ?? 0);
        var rests = thing.RestsFor != null ? restsFor > 0 : standing is { status: FeatureEventStatus.Inactive };
        return state with
        {
            Waits = thing.Waits(),
            EndsIn = rests ? 0 : thing.EndsIn?.Invoke() ?? Math.Max(0, standing?.timeToEndInSeconds ?? 0),
            Rests = rests,
            RestsFor = rests ? restsFor : 0,
            Detail = thing.Detail?.Invoke() ?? "",
        };
    }
}
