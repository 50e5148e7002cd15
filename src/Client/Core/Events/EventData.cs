namespace Ruzizezare.Client.Core;

/// <summary>What an event brings along. A feature derives its own payloads beside the code that raises them.</summary>
public class EventData;

public class EventData<T>(T value) : EventData
{
    public readonly T value = value;
}

public class EventData<T1, T2>(T1 value1, T2 value2) : EventData
{
    public readonly T1 value1 = value1;
    public readonly T2 value2 = value2;
}

public static class EventExtenstions
{
    /// <summary>Reads the value of an event that always brings one of this type; anything else is the listener's mistake and throws.</summary>
    public static void GetValue<T>(this EventData? eventData, out T valueHolder) => valueHolder = ((EventData<T>)eventData!).value;
}
