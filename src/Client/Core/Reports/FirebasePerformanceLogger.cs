/*
 * Keeps a start time for each trace name and, on the stop, reports the milliseconds since then to
 * UsageReports. The stop takes the entry out, so a second one in a row reports nothing.
 */
namespace Ruzizezare.Client.Core;

/// <summary>Measures how long the server takes to answer.</summary>
public sealed class FirebasePerformanceLogger : Singleton<FirebasePerformanceLogger>
{
    private readonly Dictionary<string, long> started = [];

    private static TimeProvider Clock => Launch.Current.Clock;

    /// <summary>
    /// Starting a name again before its stop overwrites the first time, so only the later start is
    /// measured.
    /// </summary>
    public void StartPerformanceTrace(string traceName) => started[traceName] = Clock.GetTimestamp();

    /// <summary>Answers to no question measure nothing.</summary>
    public void StopPerformanceTrace(string traceName, string status = "")
    {
        if (!started.Remove(traceName, out var start))
            return;
        (string, object) time = ("connection_time_ms", (long)Clock.GetElapsedTime(start).TotalMilliseconds);
        if (status == "")
        {
            UsageReports.Current.Add(ReportKind.Trace, traceName, time);
            return;
        }
        // Status "ok" adds the fact api_call_result_ok = 1 and is also counted as the event
        // ws_status_ok.
        UsageReports.Current.Add(ReportKind.Trace, traceName, time, ($"api_call_result_{status}", 1L));
        FirebaseManager.LogEvent($"ws_status_{status}");
    }
}

/// <summary>
/// Start and stop find each other only by exactly the same text, capitals included.
/// </summary>
public static class TraceNames
{
    public const string UndoTime = "undo_time";
    public const string RoomCheckTime = "room_check_time";
    public const string WebSocketConnectionTime = "websocket_connection_time";
    public const string CardCollectionTime = "card_collection_time";
    public const string UseLuckyDiceTime = "use_lucky_dice_time";
}
