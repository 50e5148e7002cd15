namespace Ruzizezare.Server.Connections;

/// <summary>How much the server has heard of what one run of a program says, on whichever line. When a line breaks, the program says the rest again on the
/// next one.</summary>
internal sealed class Hearing(string run)
{
    private int last = 1; // clients begin to count behind it

    public string Run => run;

    /// <summary>The number of the last message that was heard.</summary>
    public int Last => Volatile.Read(ref last);

    /// <summary>The latest one, as long as it is there.</summary>
    public Connection? Line { get; set; }

    /// <summary>When the line ended.</summary>
    public long? Ended { get; set; }

    /// <summary>False for what was heard before.</summary>
    public bool TryTake(int number)
    {
        // For a moment there may be two lines, each with a thread of its own.
        for (var known = Last; number > known; known = Last)
            if (Interlocked.CompareExchange(ref last, number, known) == known)
                return true;
        return false;
    }
}
