using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

/// <summary>The gateway for reports about the program itself: failures that were caught, and what is counted. Both stay in this machine's log.</summary>
public static class FirebaseManager
{
    /// <summary>A failure that the program lives on with. Release builds log it too.</summary>
    public static void LogException(Exception exception)
    {
        if (Stage.TryGetCurrent(out var stage))
            stage.Log.Write(LogLevel.Error, exception.Message, exception);
    }

    public static void LogEvent(string name, params ReadOnlySpan<(string Parameter, object Value)> parameters)
    {
        if (!DeviceManager.IsDevBuild)
            return;
        foreach (var (parameter, value) in parameters)
            name += FormattableString.Invariant($" {parameter}={value}");
        Debug.Log(name);
    }
}
