namespace Ruzizezare.Server.Connections;

/// <summary>Knows the programs that may come back on another line: of each device the last one. What the player still wanted on another computer before that is
/// outdated.</summary>
internal sealed class Hearings(TimeProvider clock)
{
    private const int LongestName = 64;

    private static readonly TimeSpan memory = TimeSpan.FromHours(1);

    private readonly Gate gate = new(GateOrder.Last);
    private readonly Dictionary<string, Hearing> ofDevices = [];

    /// <summary>A program has a line from now on.</summary>
    /// <returns>The number of the last message that was heard from it; 0 if it is not known.</returns>
    public int Begin(Connection connection)
    {
        if (connection is not { Device: { } device, Run: { Length: > 0 and <= LongestName } run })
            return 0;
        using (gate.Enter())
        {
            foreach (var (old, _) in ofDevices.Where(entry => entry.Value.Ended is { } end && clock.GetElapsedTime(end) > memory).ToArray())
                ofDevices.Remove(old);
            var isKnown = ofDevices.TryGetValue(device, out var hearing) && hearing.Run == run;
            if (hearing is null || !isKnown)
                ofDevices[device] = hearing = new Hearing(run);
            (hearing.Line, hearing.Ended, connection.Hearing) = (connection, null, hearing);
            return isKnown ? hearing.Last : 0;
        }
    }

    /// <summary>The program's line has ended. One on which nobody has signed in leaves nothing behind.</summary>
    public void End(Connection connection)
    {
        if (connection is not { Device: { } device, Hearing: { } hearing })
            return;
        using (gate.Enter())
        {
            if (hearing.Line != connection || ofDevices.GetValueOrDefault(device) != hearing)
                return; // the program is back already, or another one has taken its place
            (hearing.Line, hearing.Ended) = (null, clock.GetTimestamp());
            if (!connection.IsSignedIn)
                ofDevices.Remove(device);
        }
    }
}
