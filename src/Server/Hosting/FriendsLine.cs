using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Ruzizezare.Server.Hosting;

/// <summary>The words that friends start the game with, to play on this server.</summary>
internal static class FriendsLine
{
    public static string Describe(ServerSettings settings, ServerKey key, int port)
    {
        var host = key.Fingerprint is null ? key.Host : null;
        host ??= settings.Address.Equals(IPAddress.Any) || settings.Address.Equals(IPAddress.IPv6Any) ? FindOwnAddress() : settings.Address.ToString();
        var address = new UriBuilder(Uri.UriSchemeWss, host, port) { Fragment = key.Fingerprint ?? "" };
        return $"--server {address.Uri.GetComponents(UriComponents.SchemeAndServer | UriComponents.Fragment, UriFormat.UriEscaped)}";
    }

    /// <summary>The one that leads out of the house is the one by which others in it know this machine.</summary>
    private static string FindOwnAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .Where(static card => card.OperationalStatus == OperationalStatus.Up && card.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .Select(static card => card.GetIPProperties())
        .OrderByDescending(static card => card.GatewayAddresses.Count)
        .SelectMany(static card => card.UnicastAddresses)
        .Select(static entry => entry.Address)
        .FirstOrDefault(static address => address.AddressFamily == AddressFamily.InterNetwork)?.ToString() ?? Dns.GetHostName();
}
