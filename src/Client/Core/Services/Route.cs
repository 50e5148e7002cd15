using System.Net.WebSockets;
using System.Security.Cryptography;

namespace Ruzizezare.Client.Core;

/// <summary>How a client reaches its server: over the network, unless it is told another way.</summary>
public class Route
{
    /// <summary>Where the two directions of a line are carried, beside the stage.</summary>
    public virtual TaskScheduler Carriers => TaskScheduler.Default;

    /// <summary>Opens the line that messages go over.</summary>
    public virtual async Task<WebSocket> OpenAsync(Uri address, ServerTrust trust, CancellationToken stop)
    {
        var socket = new ClientWebSocket();
        try
        {
            if (!address.IsLoopback && address.Scheme != Uri.UriSchemeWss)
                throw new WebSocketException("What leaves this machine must be enciphered: the server's address has to begin with wss.");
            socket.Options.Proxy = new OutwardProxy();
            socket.Options.RemoteCertificateValidationCallback = trust.Accepts;
            await socket.ConnectAsync(address, stop);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Carries what is asked of web pages.</summary>
    /// <param name="trust">For those of the game server. Others are vouched for by what the system trusts.</param>
    public virtual HttpMessageHandler MakeWeb(ServerTrust? trust = null) =>
        new SocketsHttpHandler { Proxy = new OutwardProxy(), SslOptions = { RemoteCertificateValidationCallback = trust is null ? null : trust.Accepts } };

    /// <summary>A name that no stranger can guess, by which the server knows this client again.</summary>
    public virtual string MakeSecret(int letters) => RandomNumberGenerator.GetHexString(letters, lowercase: true);
}
