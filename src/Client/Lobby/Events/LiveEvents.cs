using Ruzizezare.Client.Core;

namespace Ruzizezare.Client.Lobby;

internal static class LiveEvents
{
    /// <summary>Something has changed about one of the events, so what shows them is made anew.</summary>
    public static readonly EventType[] News =
    [
        EventType.XpBoostUpdate, EventType.OnARollUpdate, EventType.OnLiveOpsRaceDataUpdate, EventType.ReroZurerDataUpdate, EventType.VadavariReroDataUpdate,
        EventType.CoOpEventDataRefresh, EventType.PuzzlesDataUpdate, EventType.RRDataUpdated, EventType.ZedarovOdadirLevelDataUpdatedForWidgets,
        EventType.ZedarovOdadirGracePeriodActiveTimerEnd, EventType.ZedarovOdadirActiveTimerEnd, EventType.ZedarovOdadirNextEventStarted,
    ];
}
