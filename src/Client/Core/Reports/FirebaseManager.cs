using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

/// <summary>The gateway for reports about the program itself: failures that were caught, and what is counted. Both stay on this machine.</summary>
public sealed class FirebaseManager : Singleton<FirebaseManager>
{
    /// <summary>Name, parameter and value of everything that is counted.</summary>
    public event Action<string, string, string>? EventLogged;

    /// <summary>A failure that the program lives on with. Release builds log it too.</summary>
    public static void LogException(Exception exception)
    {
        if (Stage.TryGetCurrent(out var stage))
            stage.Log.Write(LogLevel.Error, exception.Message, exception);
    }

    public static void LogEvent(string name, string parameter, string value) => Instance?.EventLogged?.Invoke(name, parameter, value);
}
