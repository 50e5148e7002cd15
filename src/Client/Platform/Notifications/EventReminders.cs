using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using static Ruzizezare.Client.Platform.LocalNotificationType;

namespace Ruzizezare.Client.Platform;

/// <summary>Events come and go, whether the player is there or not: he hears when one begins, and before it is over.</summary>
internal sealed class EventReminders : IContent
{
    private const float TimeToPlay = 6 * 60 * 60;

    private static readonly (FeatureEventType Event, LocalNotificationType Begins, LocalNotificationType Ends)[] events =
    [
        (FeatureEventType.XpBoost, XpBoostStart, XpBoostEnd),
        (FeatureEventType.OnARoll, OnARollStart, OnARollEnd),
        (FeatureEventType.LiveOpsRace, LiveOpsRaceStart, LiveOpsRaceEnd),
        (FeatureEventType.ReroZurer, ReroZurerStart, ReroZurerEnd),
        (FeatureEventType.VadavariRero, VadavariReroStart, VadavariReroEnd),
        (FeatureEventType.ZedarovOdadir, ZedarovOdadirStart, ZedarovOdadirEnd),
    ];

    public void AddTo(Catalog catalog)
    {
        foreach (var (type, begins, ends) in events)
        {
            catalog.Notification(new(begins, "EVENT_BEGINS", "EVENT_BEGINS_MSG") { Values = () => NameOf(type) });
            catalog.Notification(new(ends, "EVENT_ENDS", "EVENT_ENDS_MSG") { Values = () => NameOf(type) });
        }
        catalog.Reminders("events", Remind);
    }

    private static (string, string)[] NameOf(FeatureEventType type) =>
        [("XYZ", LocaleManager.I.GetLocaleString(FeatureManager.I.GetEvents().FirstOrDefault(info => info.EventType == type)?.GetTitle() ?? type.ToString()))];

    private static IEnumerable<Reminder> Remind()
    {
        if (UserManager.I.userData == null || OnboardingManager.I.ShowOnboardingFlow())
            yield break;
        foreach (var (type, begins, ends) in events)
            if (FeatureManager.I.GetEvents().Any(info => info.EventType == type) && FeatureManager.I.GetFeatureEventStatusData(type)?.featureStatus is { } status)
                yield return status.status == FeatureEventStatus.Active
                    ? new(ends, status.timeToEndInSeconds - TimeToPlay)
                    : new(begins, status.timeToStartInSeconds);
    }
}
