using System.Net;
using System.Net.Sockets;

namespace Ruzizezare.Server.Connections;

/// <summary>Strangers share the server's memory and disk: what one address may take of both is limited, so high that no household ever notices.
/// Connections from this machine have no limit.</summary>
internal sealed class Callers(TimeProvider clock, int mostLines)
{
    /// <summary>Lines of players. A few more may be open on which no player has joined yet.</summary>
    public const int MostLines = 60, MostDoors = 200;

    /// <summary>After so long whoever has left could say as much at once as a newcomer anyway.</summary>
    private static readonly TimeSpan memory = TimeSpan.FromMinutes(1);

    private readonly Gate gate = new(GateOrder.Last);
    private readonly Dictionary<IPAddress, Caller> callers = [];
    private long lastForgotten = clock.GetTimestamp();

    /// <summary>Null for an address that has as many lines open as it may.</summary>
    public Caller? TryEnter(IPAddress? address)
    {
        if (address is null || IPAddress.IsLoopback(address))
            return new Caller();
        var household = HouseholdOf(address);
        using (gate.Enter())
        {
            ForgetOld();
            if (!callers.TryGetValue(household, out var caller))
                callers.Add(household, caller = new Caller(clock));
            if (caller.Lines == mostLines)
                return null;
            caller.Lines++;
            return caller;
        }
    }

    public void Leave(Caller caller)
    {
        using (gate.Enter())
            (caller.Lines, caller.LastLeft) = (caller.Lines - 1, clock.GetTimestamp());
    }

    /// <summary>Not at once, or whoever comes again and again would have no limit.</summary>
    private void ForgetOld()
    {
        if (clock.GetElapsedTime(lastForgotten) < memory)
            return;
        lastForgotten = clock.GetTimestamp();
        foreach (var (household, _) in callers.Where(entry => entry.Value is { Lines: 0, HasAccounts: false } caller && clock.GetElapsedTime(caller.LastLeft) > memory).ToList())
            callers.Remove(household);
    }

    /// <summary>An IPv6 household has a whole network of addresses.</summary>
    private static IPAddress HouseholdOf(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6)
            return address.MapToIPv4();
        if (address.AddressFamily != AddressFamily.InterNetworkV6)
            return address;
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(bytes.Length / 2).Clear();
        return new IPAddress(bytes);
    }
}

/// <summary>Where some of the server's lines come from.</summary>
/// <param name="clock">Null for this machine, which has no limits.</param>
internal sealed class Caller(TimeProvider? clock = null)
{
    private const int AccountsAtOnce = 30;
    private const double AccountsPerHour = 6;

    // A household full of players, all of whom sign in at once, stays far below.
    private const int MessagesAtOnce = 2000;
    private const double MessagesPerSecond = 150;

    // Each new line may tell the log of a few faults.
    private const int FaultsAtOnce = 10;
    private const double FaultsPerSecond = 1 / 60d;

    private readonly Pace? accounts = clock is null ? null : new(AccountsAtOnce, AccountsPerHour / 3600, clock);
    private readonly Pace? messages = clock is null ? null : new(MessagesAtOnce, MessagesPerSecond, clock);
    private readonly Pace? faults = clock is null ? null : new(FaultsAtOnce, FaultsPerSecond, clock);

    public int Lines { get; set; }

    /// <summary>When a line ended.</summary>
    public long LastLeft { get; set; }

    public bool HasAccounts { get; private set; }

    /// <summary>All lines of an address share one pace. Returns how long this one has to wait.</summary>
    public TimeSpan Take(int count) => messages?.Take(count) ?? TimeSpan.Zero;

    /// <summary>Whether the log is to tell of one more fault that came from here.</summary>
    public bool TryBlame() => faults?.TryTake() ?? true;

    public bool TryOpenAccount()
    {
        if (accounts is null)
            return true;
        HasAccounts = true;
        return accounts.TryTake();
    }
}
