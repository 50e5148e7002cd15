namespace Ruzizezare.Client.Core;

/// <summary>
/// The bus on which components talk across features. A raise calls the listeners at once, in the order in which they came; who comes or
/// goes meanwhile counts from the next raise on. An error ends the raise and reaches the code that raised it.
/// </summary>
public sealed class EventManager : Singleton<EventManager>
{
    private readonly Dictionary<EventType, Action<EventData?>?> listeners = [];

    public void StartListening(EventType eventType, Action<EventData?> listener) =>
        listeners[eventType] = listeners.GetValueOrDefault(eventType) + listener;

    public void StopListening(EventType eventType, Action<EventData?> listener)
    {
        if (listeners.TryGetValue(eventType, out var all))
            listeners[eventType] = (Action<EventData?>?)Delegate.RemoveAll(all, listener);
    }

    public void TriggerEvent(EventType eventType, EventData? data = null) => listeners.GetValueOrDefault(eventType)?.Invoke(data);

    public void TriggerEvent(EventType eventType, string value) => TriggerEventNew(eventType, value);

    public void TriggerEvent(EventType eventType, int value) => TriggerEventNew(eventType, value);

    public void TriggerEvent(EventType eventType, float value) => TriggerEventNew(eventType, value);

    public void TriggerEvent(EventType eventType, bool value) => TriggerEventNew(eventType, value);

    public void TriggerEventNew<T>(EventType eventType, T value) => TriggerEvent(eventType, new EventData<T>(value));
}
