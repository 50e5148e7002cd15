/*
 * Turns the server's priority tables into ordered lists of event types. Each public method hands
 * Sort a way to score an event; Sort drops those without a score and puts the highest first. The
 * events page weighs state and type together, while the carousel and the callouts look up the type
 * alone.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>Puts events in the order that the server wants. An event that its table does not know is left out.</summary>
public static class EventPriorities
{
    /// <summary>
    /// State outweighs type as long as type priorities differ by less than this: state 3 with type
    /// 20 gives 320, state 2 with type 99 gives 299.
    /// </summary>
    private const int StatusWeight = 100;

    /// <summary>For the events page: by their state first, then by themselves.</summary>
    public static List<FeatureEventType> GetSortedEventTabTypesByPriority(this PriorityConfig table, IEnumerable<FeatureEventStatusData> events) =>
        Sort(events, entry => Score(table.eventsTabPriorityData, entry) is > 0 and var score ? score : null);

    /// <summary>
    /// Zero and negative priorities stay in here, unlike on the events page, where a score must be
    /// above 0.
    /// </summary>
    public static List<FeatureEventType> GetEventCarouselTypesByPriority(this PriorityConfig table, IEnumerable<FeatureEventStatusData> events) =>
        Sort(events, entry => Find(table.eventsCarouselPriority, (int)entry.type));

    /// <summary>Only events that run are called out.</summary>
    public static List<FeatureEventType> GetSortedEventCallOutTypesByPriority(this PriorityConfig table, IEnumerable<FeatureEventStatusData> events) =>
        Sort(events.Where(static entry => entry.featureStatus.status == FeatureEventStatus.Active), entry => Find(table.eventsCallOutPriority, (int)entry.type));

    /// <summary>
    /// Null if the type is not listed under its present state. A state without a priority of its
    /// own counts as 0, which leaves the type's priority alone.
    /// </summary>
    private static int? Score(EventsTabPriorityData? data, FeatureEventStatusData entry)
    {
        var status = (int)entry.featureStatus.status;
        return Find(data?.eventTypePriorityByStatus?.GetValueOrDefault(status), (int)entry.type) is { } priority
            ? (Find(data?.eventStatusPriority, status) ?? 0) * StatusWeight + priority
            : null;
    }

    private static int? Find(Dictionary<int, int>? table, int key) => table != null && table.TryGetValue(key, out var priority) ? priority : null;

    /// <summary>
    /// The sort is stable, so events of equal priority keep the order in which they came.
    /// </summary>
    private static List<FeatureEventType> Sort(IEnumerable<FeatureEventStatusData> events, Func<FeatureEventStatusData, int?> priorityOf) =>
        [.. events.Select(entry => (entry.type, Priority: priorityOf(entry))).Where(static entry => entry.Priority != null).OrderByDescending(static entry => entry.Priority).Select(static entry => entry.type)];
}
