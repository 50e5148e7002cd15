using System.Net;

namespace Ruzizezare.Client.Core;

/// <summary>The machine's proxy, but for what stands on the machine itself, as the server of the player's own game does.</summary>
internal sealed class OutwardProxy : IWebProxy
{
    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
