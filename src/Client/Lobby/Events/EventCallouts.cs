using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>Announces events that have just begun, the most important one first, each once.</summary>
public sealed class EventCallouts : Singleton<EventCallouts>
{
    private readonly HashSet<FeatureEventType> running = [], calledOut = [];

    public void Check()
    {
        foreach (var type in ConfigManager.I.GetConfig<PriorityConfig>().GetSortedEventCallOutTypesByPriority(GetNewlyActiveEvents()))
        {
            // Only one waits at a time; what came second is no news any more when the first has been seen.
            if (EventMemory.IsNew(NameOf(type)) && calledOut.Add(type) && WaitlistManager.I.GetCountByType(WaitlistType.EventCallout) == 0)
                WaitlistManager.I.QueueInLobby(WaitlistType.EventCallout, () =>
                {
                    EventMemory.Note(NameOf(type), FeatureManager.I.GetFeatureEventStatusData(type)?.featureStatus.timeToEndInSeconds ?? 0);
                    FeatureManager.I.GetEvents().FirstOrDefault(info => info.EventType == type)?.CalledOut();
                    ModalManager.I.OpenModal(ModalNames.EventsCallOutPopup, new ModalData<FeatureEventType>(type));
                });
        }
    }

    private static string NameOf(FeatureEventType type) => $"callout:{(int)type}";

    /// <summary>What runs now and did not at the last look.</summary>
    private List<FeatureEventStatusData> GetNewlyActiveEvents()
    {
        var begun = new List<FeatureEventStatusData>();
        foreach (var type in FeatureManager.I.GetEvents().Where(static info => info.CanCallOut()).Select(static info => info.EventType!.Value).ToArray())
        {
            if (FeatureManager.I.GetFeatureEventStatusData(type) is not { featureStatus.status: FeatureEventStatus.Active } status)
                running.Remove(type);
            else if (running.Add(type))
                begun.Add(status);
        }
        return begun;
    }
}
