namespace Ruzizezare.Client.Core;

public enum ReportKind { Event, Attribution, Exception, Trace }

public sealed record UsageReport(ReportKind Kind, string Name, IReadOnlyList<(string Name, object Value)> Facts);

/// <summary>
/// Where everything ends that is counted, measured or caught. A service that wants to know listens here. Names and secrets of players never
/// come this far: of a failure only its kind and place are told, as its words may quote anything.
/// </summary>
public sealed class UsageReports
{
    private const int Kept = 500;

    private static readonly StageLocal<UsageReports> OfStage = new(static () => new());

    private readonly Queue<UsageReport> latest = [];

    public event Action<UsageReport>? Reported;

    public static UsageReports Current => OfStage.Value;

    public IReadOnlyCollection<UsageReport> Latest => latest;

    public void Add(ReportKind kind, string name, params ReadOnlySpan<(string, object)> facts)
    {
        var report = new UsageReport(kind, name, facts.ToArray());
        if (latest.Count == Kept)
            latest.Dequeue();
        latest.Enqueue(report);
        // One service that fails keeps nothing from the others, and the code that reports never hears of it.
        foreach (var listener in Delegate.EnumerateInvocationList(Reported))
            Stage.Current.Log.Guard(null, "a usage report", () => listener(report));
    }
}
