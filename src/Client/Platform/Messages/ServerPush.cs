/*
 * Holds a long HTTP response open while the player is away and raises Received for each line of
 * JSON in it. Listen starts a background task that calls, reads until the line breaks or falls
 * silent, waits and calls again; Rest ends it through the token source in end. PushMessages calls
 * both as the window goes and comes back, and gets Received on the task's thread.
 */
using System.Buffers;
using System.IO.Pipelines;
using System.Net.Http.Headers;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Platform;

/// <summary>Hears from the game server on a quiet line of its own, one message a line.</summary>
internal sealed class ServerPush : IPushSource
{
    private const string Path = "/push";
    private const int LongestLine = 16 * 1024;

    /// <summary>
    /// Silence is counted from the last bytes that came, so the server has to send something, if
    /// only an empty line, within 60 seconds.
    /// </summary>
    private static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(60), untilNextCall = TimeSpan.FromSeconds(10);

    private CancellationTokenSource? end;

    public event Action<PayloadObject>? Received;

    public void Listen(string gameCode, string token)
    {
        // Ends the former loop first, else two would listen and each message would come twice.
        Rest();
        end = new CancellationTokenSource();
        var (address, stop) = (NetworkManager.I.WebAddress(Path), end.Token);
        var trust = ServerTrust.Current;
        Task.Run(() => ListenAsync(address, trust, new AuthenticationHeaderValue("Player", $"{gameCode}:{token}"), stop));
    }

    public void Rest() => end?.Cancel();

    private async Task ListenAsync(Task<Uri> address, ServerTrust trust, AuthenticationHeaderValue player, CancellationToken stop)
    {
        while (!stop.IsCancellationRequested)
        {
            try
            {
                await CallAsync(await address.WaitAsync(stop), trust, player, stop);
            }
            catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or WireException or InvalidOperationException)
            {
                // It is tried again for as long as the player is away.
            }
            // Suppressed throwing lets a stop during the wait end the loop through its condition,
            // not through an exception.
            await Task.Delay(untilNextCall, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    private async Task CallAsync(Uri address, ServerTrust trust, AuthenticationHeaderValue player, CancellationToken stop)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        silence.CancelAfter(longestSilence);
        using var http = new HttpClient(new SocketsHttpHandler
        {
            Proxy = new OutwardProxy(),
            AllowAutoRedirect = false,
            SslOptions = { RemoteCertificateValidationCallback = trust.Accepts },
        });
        http.DefaultRequestHeaders.Authorization = player;
        var reader = PipeReader.Create(await http.GetStreamAsync(address, silence.Token));
        while (await reader.ReadAsync(silence.Token) is { IsCompleted: false, Buffer: var text })
        {
            // Whatever arrives, even half a line, starts the 60 seconds anew.
            silence.CancelAfter(longestSilence);
            while (text.PositionOf((byte)'\n') is { } lineEnd)
            {
                // An empty line only tells that the server is there.
                if (text.Slice(0, lineEnd) is { IsEmpty: false } line)
                    Received?.Invoke(WireCodec.Read<PayloadObject>(line.ToArray()));
                text = text.Slice(text.GetPosition(1, lineEnd));
            }
            // Whole lines are cut off by now, so only an unfinished rest counts.
            if (text.Length > LongestLine)
                throw new IOException("The server sends a line without an end.");
            // The rest is kept but marked as seen, so the next read waits for more bytes.
            reader.AdvanceTo(text.Start, text.End);
        }
    }
}
