namespace Ruzizezare.Client.Core;

/// <summary>
/// Base of the screens, widgets and managers that listen to the event bus: <see cref="eventsToListen"/> are heard while the component is
/// enabled, <see cref="persistentEventsToListen"/> from its first frame until it is destroyed.
/// </summary>
public abstract class BaseComponent : Node
{
    protected readonly Dictionary<EventType, Action<EventData?>> eventsToListen = [];
    protected readonly Dictionary<EventType, Action<EventData?>> persistentEventsToListen = [];

    protected override void OnCreate()
    {
        RegisterEventsToListen();
        RegisterPersistentEventsToListen();
    }

    protected override void OnEnable() => Subscribe(eventsToListen);

    protected override void OnStart() => Subscribe(persistentEventsToListen);

    protected override void OnDisable() => Unsubscribe(eventsToListen);

    protected override void OnDestroy() => Unsubscribe(persistentEventsToListen);

    /// <summary>Fills <see cref="eventsToListen"/>. An override calls the base first.</summary>
    protected virtual void RegisterEventsToListen()
    {
    }

    /// <summary>Fills <see cref="persistentEventsToListen"/>. An override calls the base first.</summary>
    protected virtual void RegisterPersistentEventsToListen()
    {
    }

    private static void Subscribe(Dictionary<EventType, Action<EventData?>> table)
    {
        if (table.Count == 0 || EventManager.Instance is not { } events)
            return;
        foreach (var (eventType, listener) in table)
            events.StartListening(eventType, listener);
    }

    private static void Unsubscribe(Dictionary<EventType, Action<EventData?>> table)
    {
        if (table.Count == 0 || EventManager.Instance is not { } events)
            return;
        foreach (var (eventType, listener) in table)
            events.StopListening(eventType, listener);
    }
}
