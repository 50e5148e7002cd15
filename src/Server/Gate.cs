using System.Diagnostics;

namespace Ruzizezare.Server;

/// <summary>In which order a thread takes the server's locks: from one to the next, never back.</summary>
internal enum GateOrder
{
    /// <summary>Who sits at which table.</summary>
    Tables,

    /// <summary>Accounts and money.</summary>
    Books,

    /// <summary>A small thing of its own. A thread that holds it takes no other lock.</summary>
    Last,
}

/// <summary>
/// The only kind of lock on the server. Two threads that hold one lock each and wait for the other's would stand still for good, and all others
/// behind them. Since all locks have one order, that cannot happen; a lock that is taken out of turn fails at once, wherever the program is built for
/// its developers.
/// </summary>
internal sealed class Gate(GateOrder place)
{
    [ThreadStatic]
    private static Gate? held; // by this thread, the last that it took

    private readonly Lock passage = new();

    /// <summary>Waits until no other thread is inside.</summary>
    public Visit Enter()
    {
        DemandOrder();
        passage.Enter();
        var visit = new Visit(this, held);
        held = this;
        return visit;
    }

    [Conditional("DEBUG")]
    private void DemandOrder()
    {
        if (held is { } last && last != this && last.Place >= place)
            throw new LockRecursionException($"The lock of {place} is taken by a thread that holds one of {last.Place}. Another thread may hold them the other way round.");
    }

    private GateOrder Place => place;

    /// <summary>Lasts until it is disposed.</summary>
    public readonly ref struct Visit(Gate gate, Gate? before)
    {
        public void Dispose()
        {
            held = before;
            gate.passage.Exit();
        }
    }
}
