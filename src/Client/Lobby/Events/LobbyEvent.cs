using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

/// <summary>An event of the lobby, whichever feature runs it: how it stands, and what a click on it does.</summary>
public sealed record LobbyEvent(string Name, LobbyThing Thing, EventFace Face, FeatureEventType Type)
{
    public static LobbyEvent? Find(FeatureEventType type) => All().FirstOrDefault(entry => entry.Type == type);

    /// <summary>The events that this player may see.</summary>
    public static IEnumerable<LobbyEvent> All()
    {
        var features = FeatureManager.I;
        foreach (var (name, thing) in LobbyThings.InOrder(Stage.Current.Catalog))
            if (thing.Card != null && features.GetEventType(thing.Feature) is { } type && features.HasPlace(thing.Feature) && thing.IsThere())
                yield return new(name, thing, thing.Card, type);
    }

    /// <summary>What any of them changes with. It is looked for when its list is read: not before all features are there.</summary>
    public static IEnumerable<EventType> FindChanges()
    {
        foreach (var change in Stage.Current.Catalog.All<LobbyThing>().Where(static entry => entry.Value.Card != null).SelectMany(static entry => entry.Value.Changes).Distinct())
            yield return change;
    }

    public FeatureEventStatusData Status => FeatureManager.I.GetCardStatus(Thing.Feature)!;

    public FeatureEventStatus State => Status.featureStatus.status;

    /// <summary>Until it ends, or begins. What the player is in the middle of, such as a race, can end before the event that it belongs to.</summary>
    public double TimeLeft => Status.featureStatus is { status: FeatureEventStatus.Active } running
        && (Thing.EndsIn?.Invoke() is > 0 and var own ? own : running.timeToEndInSeconds) is > 0 and var left ? left : Status.featureStatus.timeToStartInSeconds;

    public int Waits => ThingState.Of(Name, Thing)?.Waits ?? 0;

    /// <summary>The key of a text.</summary>
    public string Title => FeatureManager.I.GetFeatureTitle(Thing.Feature);

    public string? Picture => Thing.Picture?.Invoke() ?? FeatureManager.I.GetFeatureRefs(Thing.Feature)?.FeatureSprite;

    public void Open()
    {
        if (UserManager.I.userData == null)
            return;
        if (State == FeatureEventStatus.Locked)
            ModalManager.I.OpenFloatMessage(LocaleManager.I.GetLocaleString("UNLOCKS_AT_LEVEL", ("10", Status.unlockLevel)));
        else if (State != FeatureEventStatus.Active && !FeatureManager.I.OpensAtRest(Thing.Feature))
            ModalManager.I.OpenFloatMessage(TimeLeft > 0 ? "EVENT_IS_INACTIVE" : "EVENT_IS_OVER");
        else if (!Thing.IsThere())
            ModalManager.I.OpenFloatMessage("EVENT_IS_OVER");
        else if (Thing.NeedsServer && ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        else
        {
            Thing.Introduction?.Spare();
            if (Thing.Open != null)
                Thing.Open();
            else
                FeatureManager.I.OpenEvent(Thing.Feature);
        }
    }
}
