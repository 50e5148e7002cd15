namespace Ruzizezare.Server.Connections;

/// <summary>Knows the programs that may come back on another line.</summary>
internal sealed class Hearings(TimeProvider clock)
{
    private const int LongestName = 64;

    private static readonly TimeSpan memory = TimeSpan.FromHours(1);

    private readonly Gate gate = new(GateOrder.Last);
    private readonly Dictionary<string, Hearing> ofRuns = [];

    /// <summary>A program has a line from now on.</summary>
    /// <returns>The number of the last message that was heard from it; 0 if it is not known.</returns>
    public int Begin(Connection connection)
    {
        if (connection.Run is not { Length: > 0 and <= LongestName } run)
            return 0;
        using (gate.Enter())
        {
            foreach (var (old, _) in ofRuns.Where(entry => entry.Value.Ended is { } end && clock.GetElapsedTime(end) > memory).ToArray())
                ofRuns.Remove(old);
            var isKnown = ofRuns.TryGetValue(run, out var hearing);
            if (hearing is null)
                ofRuns.Add(run, hearing = new Hearing());
            (hearing.Line, hearing.Ended, connection.Hearing) = (connection, null, hearing);
            return isKnown ? hearing.Last : 0;
        }
    }

    /// <summary>The program's line has ended. One on which nobody has signed in leaves nothing behind.</summary>
    public void End(Connection connection)
    {
        if (connection is not { Run: { } run, Hearing: { } hearing })
            return;
        using (gate.Enter())
        {
            if (hearing.Line != connection)
                return; // the program is back already
            (hearing.Line, hearing.Ended) = (null, clock.GetTimestamp());
            if (!connection.IsSignedIn)
                ofRuns.Remove(run);
        }
    }
}
