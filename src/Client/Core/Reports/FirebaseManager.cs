namespace Ruzizezare.Client.Core;

/// <summary>The gateway for reports about the program itself: failures that were caught, and what is counted. Both go to <see cref="UsageReports"/> and stand in this machine's log.</summary>
public static partial class FirebaseManager
{
    /// <summary>A failure that the program lives on with. Release builds log it too.</summary>
    public static void LogException(Exception exception)
    {
        if (!Stage.TryGetCurrent(out var stage))
            return;
        stage.Log.Write(LogLevel.Error, exception.Message, exception);
        var cause = exception.InnerException ?? exception;
        UsageReports.Current.Add(ReportKind.Exception, exception.GetType().Name, ("cause", cause.GetType().Name), ("place", cause.TargetSite?.Name ?? ""));
    }

    /// <summary>Counts something. The developers' log tells of it the first time only: some things happen with every look at a screen.</summary>
    public static void LogEvent(string name, params ReadOnlySpan<(string Parameter, object Value)> parameters)
    {
        if (!Stage.TryGetCurrent(out var stage))
            return;
        UsageReports.Current.Add(ReportKind.Event, name, parameters);
        if (!DeviceManager.IsDevBuild)
            return;
        foreach (var (parameter, value) in parameters)
            name += FormattableString.Invariant($" {parameter}={value}");
        stage.Log.Once(LogLevel.Info, name);
    }
}
