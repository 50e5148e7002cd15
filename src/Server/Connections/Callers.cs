using System.Net;
using System.Net.Sockets;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Connections;

/// <summary>Strangers share the server's memory and disk: what one address may take of both is limited, so high that no household ever notices.
/// Connections from this machine have no limit.</summary>
internal sealed class Callers(TimeProvider clock, int mostLines)
{
    /// <summary>Lines of players. A few more may be open on which no player has joined yet.</summary>
    public const int MostLines = 60, MostDoors = 200;

    private const int AccountsAtOnce = 30;
    private const double AccountsPerHour = 6;

    private readonly Gate gate = new(GateOrder.Last);
    private readonly Dictionary<IPAddress, Caller> callers = [];

    /// <summary>Null for an address that has as many lines open as it may.</summary>
    public Caller? TryEnter(IPAddress? address)
    {
        if (address is null || IPAddress.IsLoopback(address))
            return new Caller(null);
        var household = HouseholdOf(address);
        using (gate.Enter())
        {
            if (!callers.TryGetValue(household, out var caller))
                callers.Add(household, caller = new Caller(new Pace(AccountsAtOnce, AccountsPerHour / 3600, clock)));
            if (caller.Lines == mostLines)
                return null;
            caller.Lines++;
            return caller;
        }
    }

    public void Leave(Caller caller)
    {
        using (gate.Enter())
            if (--caller.Lines == 0 && !caller.HasAccounts)
                foreach (var (household, _) in callers.Where(entry => entry.Value == caller).ToList())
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
/// <param name="accounts">How often an account may be opened from there; null without a limit.</param>
internal sealed class Caller(Pace? accounts)
{
    public int Lines { get; set; }

    public bool HasAccounts { get; private set; }

    public bool TryOpenAccount()
    {
        if (accounts is null)
            return true;
        HasAccounts = true;
        return accounts.TryTake();
    }
}
