/*
 * Registers the notices of timed events and works out, when the player leaves, which of them are
 * due. The table courses drives both: AddTo turns each row into up to three notification kinds,
 * and Remind, called by NotificationManager as a reminder source, yields at most one reminder for
 * each event. Kinds that Remind does not yield are still registered, so that those the server
 * announces find their texts.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using static Ruzizezare.Client.Platform.LocalNotificationType;

namespace Ruzizezare.Client.Platform;

/// <summary>Events come and go, whether the player is there or not: he hears when one begins, and before it is over. The server may announce more.</summary>
internal sealed class EventReminders : IContent
{
    /// <summary>
    /// Six hours, 21600 seconds: how long before its end a running event is recalled.
    /// </summary>
    private const float TimeToPlay = 6 * 60 * 60;

    /// <summary>
    /// Order matters where two rows share an event: Remind takes the first, so the LiveOps2 kinds
    /// come only by announcement. A row without Ends gets no reminder from Remind once its event is
    /// active.
    /// </summary>
    private static readonly Course[] courses =
    [
        new(FeatureEventType.XpBoost, FeatureType.XP_BOOST, NotificationChannels.XP_BOOST, XpBoostStart, Ends: XpBoostEnd),
        new(FeatureEventType.OnARoll, FeatureType.ON_A_ROLL, NotificationChannels.ON_A_ROLL, OnARollStart, OnARollMiddle, OnARollEnd),
        new(FeatureEventType.LiveOpsRace, FeatureType.LIVE_OPS_RACE, NotificationChannels.LIVE_OPS_RACE, LiveOpsRaceStart, LiveOpsRaceMiddle, LiveOpsRaceEnd),
        new(FeatureEventType.LiveOpsRace, FeatureType.LIVE_OPS_RACE, NotificationChannels.LIVE_OPS_RACE, LiveOps2RaceStart, LiveOps2RaceMiddle, LiveOps2RaceEnd),
        new(FeatureEventType.ReroZurer, FeatureType.RERO_ZURER, NotificationChannels.RERO_ZURER, ReroZurerStart, Ends: ReroZurerEnd),
        new(FeatureEventType.ZeduRovodi, FeatureType.ZeduRovodi, NotificationChannels.ZEDU_ROVODI, ZeduRovodiStart, ZeduRovodiAfterStart),
        new(FeatureEventType.VadavariRero, FeatureType.VadavariRero, NotificationChannels.VADAVARI_RERO, VadavariReroStart, Ends: VadavariReroEnd),
        new(FeatureEventType.ZedarovOdadir, FeatureType.ZedarovOdadir, NotificationChannels.FORTUNE_ISLAND, ZedarovOdadirStart, Ends: ZedarovOdadirEnd),
    ];

    public void AddTo(Catalog catalog)
    {
        foreach (var course in courses)
        {
            Add(course.Begins, "EVENT_BEGINS", "EVENT_BEGINS_MSG");
            Add(course.GoesOn, "EVENT_GOES_ON", "EVENT_GOES_ON_MSG");
            Add(course.Ends, "EVENT_ENDS", "EVENT_ENDS_MSG");

            // A moment that a row leaves null registers nothing. Only the GoesOn kind can be in
            // vain, since a player who has won everything may still hear of the beginning and the
            // end.
            void Add(LocalNotificationType? type, string title, string message)
            {
                if (type is { } kind)
                    catalog.Notification(new(kind, title, message) { Channel = course.Channel, Feature = course.Feature, Values = () => NameOf(course.Event), IsInVain = seconds => type == course.GoesOn && IsDone(course.Event, seconds) });
            }
        }
        catalog.Reminders("events", Remind);
    }

    /// <summary>
    /// Fills XYZ in both texts when a reminder is scheduled. An event that is not in the list at
    /// that time goes by the name of its enum value.
    /// </summary>
    private static (string, IConvertible)[] NameOf(FeatureEventType type) =>
        [("XYZ", LocaleManager.I.GetLocaleString(FeatureManager.I.GetEvents().FirstOrDefault(info => info.EventType == type)?.GetTitle() ?? type.ToString()))];

    /// <summary>The event runs, but the player has won all that there is.</summary>
    private static bool IsDone(FeatureEventType type, double seconds) =>
        FeatureManager.I.GetFeatureEventStatusData(type)?.featureStatus is { status: FeatureEventStatus.Inactive } status && seconds < status.timeToEndInSeconds;

    private static IEnumerable<Reminder> Remind()
    {
        if (UserManager.I.userData == null || OnboardingManager.I.ShowOnboardingFlow())
            yield break;
        // Of a second race at the same time only the server knows.
        foreach (var course in courses.DistinctBy(static course => course.Event))
        {
            // Left out are events that the server does not list now, and those without a status.
            if (FeatureManager.I.GetEvents().All(info => info.EventType != course.Event) || FeatureManager.I.GetFeatureEventStatusData(course.Event)?.featureStatus is not { } status)
                continue;
            // With 8 hours left the notice is due in 28800 - 21600 = 7200 seconds. With 5 hours
            // left it comes to -3600, and ScheduleNotification drops it, as it does not repeat.
            if (status.status != FeatureEventStatus.Active)
                yield return new(course.Begins, status.timeToStartInSeconds);
            else if (course.Ends is { } end)
                yield return new(end, status.timeToEndInSeconds - TimeToPlay);
        }
    }

    /// <summary>What can be told of an event from its beginning to its end.</summary>
    private sealed record Course(FeatureEventType Event, FeatureType Feature, string Channel, LocalNotificationType Begins, LocalNotificationType? GoesOn = null, LocalNotificationType? Ends = null);
}
