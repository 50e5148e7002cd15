using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Ruzizezare.Server.Hosting;

/// <summary>The words that friends start the game with, to play on this server.</summary>
internal static class FriendsLine
{
    private const int UsualPort = 443; // of enciphered addresses

    public static string Describe(ServerSettings settings, ServerKey key, int port)
    {
        var host = key.Host ?? (settings.Address.Equals(IPAddress.Any) || settings.Address.Equals(IPAddress.IPv6Any) ? FindOwnAddress() : settings.Address.ToString());
        if (Uri.CheckHostName(host) == UriHostNameType.IPv6)
            host = $"[{host}]";
        return $"--server wss://{host}{(port == UsualPort ? "" : $":{port}")}{(key.Fingerprint is { } own ? $"#{own}" : "")}";
    }

    private static string FindOwnAddress()
    {
        try
        {
            if (FindOutwardAddress() is { } address)
                return address.ToString();
        }
        catch (NetworkInformationException)
        {
            // Some systems let a service serve, but not see their networks.
        }
        return Dns.GetHostName();
    }

    /// <summary>The one that leads out of the house is the one by which others in it know this machine.</summary>
    private static IPAddress? FindOutwardAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .Where(static card => card.OperationalStatus == OperationalStatus.Up && card.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .Select(static card => card.GetIPProperties())
        .OrderByDescending(static card => card.GatewayAddresses.Count > 0) // a private network may have one for each of its routes
        .SelectMany(static card => card.UnicastAddresses)
        .Select(static entry => entry.Address)
        .FirstOrDefault(static address => address.AddressFamily == AddressFamily.InterNetwork);
}
