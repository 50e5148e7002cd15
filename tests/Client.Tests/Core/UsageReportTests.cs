/*
 * Checks what UsageReports passes on when the Firebase wrappers log a failure, an event, a
 * measured time or a minimised window. Tests either subscribe to Reported or read Latest
 * afterwards. Each one starts its own StageDriver with an empty catalogue, as no scenes are
 * needed.
 */
using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Tests.Core;

public sealed class UsageReportTests
{
    [Fact]
    public void AFailureIsReportedWithoutItsWordsAlsoPastAServiceThatFails()
    {
        using var driver = new StageDriver(Catalog.Empty);
        List<UsageReport> heard = [];
        // Subscribed first, so its exception comes before the second listener's turn, which must
        // hear both reports nevertheless.
        UsageReports.Current.Reported += static _ => throw new InvalidOperationException("no line");
        UsageReports.Current.Reported += heard.Add;
        // The word stands in the message of the exception and of its inner one; neither may turn
        // up in the facts.
        FirebaseManager.LogException(new InvalidDataException("fb-token=secret of Leyla", new FormatException("secret")));
        FirebaseManager.LogEvent("lobby", ("visit", 2));
        Assert.Equal([ReportKind.Exception, ReportKind.Event], heard.Select(static report => report.Kind));
        Assert.DoesNotContain("secret", string.Join(' ', heard.SelectMany(static report => report.Facts)));
        Assert.Equal([("visit", (object)2)], heard[1].Facts);
    }

    [Fact]
    public void AnAnswerIsMeasuredOnceAndByNoClockThatPeopleSet()
    {
        using var driver = new StageDriver(Catalog.Empty);
        var clock = new SteadyClock();
        Launch.Current = new Launch { Clock = clock };
        var logger = FirebasePerformanceLogger.I;
        logger.StartPerformanceTrace(TraceNames.UndoTime);
        clock.Milliseconds += 40;
        logger.StopPerformanceTrace(TraceNames.UndoTime);
        clock.Milliseconds += 5000;
        // The first stop ended the trace, so this one reports nothing: a single report of 40 ms
        // remains, not a second one of 5040.
        logger.StopPerformanceTrace(TraceNames.UndoTime);
        Assert.Equal([("connection_time_ms", (object)40L)], Assert.Single(UsageReports.Current.Latest).Facts);
    }

    [Fact]
    public void LeavingTheWindowIsCounted()
    {
        using var driver = new StageDriver(Catalog.Empty);
        _ = UserManager.I; // it listens for fresh starts
        driver.Frame();
        driver.Stage.Pause();
        driver.Stage.Resume(60);
        Assert.Single(UsageReports.Current.Latest, static report => report.Name == "app_minimise");
    }

    /// <summary>
    /// Only the timestamp is replaced, not the time of day, so a measurement taken from the
    /// calendar clock would miss the 40 ms. A frequency of 1000 makes one timestamp unit a
    /// millisecond.
    /// </summary>
    private sealed class SteadyClock : TimeProvider
    {
        public long Milliseconds { get; set; }

        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => Milliseconds;
    }
}
