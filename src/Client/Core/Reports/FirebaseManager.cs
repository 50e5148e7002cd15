using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

/// <summary>The gateway for reports about the program itself: failures that were caught, and what is counted. Both stay on this machine.</summary>
public sealed class FirebaseManager : Singleton<FirebaseManager>
{
    /// <summary>Everything that is counted, by its name, with what belongs to it.</summary>
    public event Action<string, (string Parameter, object Value)[]>? EventLogged;

    /// <summary>A failure that the program lives on with. Release builds log it too.</summary>
    public static void LogException(Exception exception)
    {
        if (Stage.TryGetCurrent(out var stage))
            stage.Log.Write(LogLevel.Error, exception.Message, exception);
    }

    public static void LogEvent(string name, params (string Parameter, object Value)[] parameters) => Instance?.EventLogged?.Invoke(name, parameters);
}
