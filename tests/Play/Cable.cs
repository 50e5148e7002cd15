using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Ruzizezare.Play;

/// <summary>The way between one client and the server, which can be cut. What is on it then is lost.</summary>
internal sealed class Cable : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentBag<TcpClient> ends = [];
    private readonly Uri server;

    public Cable(Uri server)
    {
        this.server = server;
        listener.Start();
        Address = new UriBuilder(server) { Port = ((IPEndPoint)listener.LocalEndpoint).Port }.Uri;
        _ = Task.Run(AcceptAsync);
    }

    public Uri Address { get; }

    /// <summary>Whoever comes back is turned away.</summary>
    public bool IsBroken { get; set; }

    public void Cut()
    {
        while (ends.TryTake(out var end))
            end.Close();
    }

    public void Dispose()
    {
        listener.Stop();
        Cut();
    }

    private async Task AcceptAsync()
    {
        while (true)
        {
            var near = await listener.AcceptTcpClientAsync();
            if (IsBroken)
            {
                near.Close();
                continue;
            }
            var far = new TcpClient();
            // Whole messages go through; waiting for more to send along costs 40 ms each.
            near.NoDelay = far.NoDelay = true;
            ends.Add(near);
            ends.Add(far);
            _ = Task.Run(async () =>
            {
                await far.ConnectAsync(server.Host, server.Port);
                _ = CarryAsync(near, far);
                await CarryAsync(far, near);
            });
        }
    }

    private static async Task CarryAsync(TcpClient from, TcpClient to)
    {
        using (from)
        using (to)
            await from.GetStream().CopyToAsync(to.GetStream());
    }
}
