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

    /// <summary>Counts something. The developers' log tells of it the first time only: some things happen with every look at a screen.</summary>
    public static void LogEvent(string name, params ReadOnlySpan<(string Parameter, object Value)> parameters)
    {
        if (!Stage.TryGetCurrent(out var stage) || !DeviceManager.IsDevBuild)
            return;
        foreach (var (parameter, value) in parameters)
            name += FormattableString.Invariant($" {parameter}={value}");
        stage.Log.Once(LogLevel.Info, name);
    }
}
