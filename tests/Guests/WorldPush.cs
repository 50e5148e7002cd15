using System.Net.Http.Headers;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Worlds;

/// <summary>Hears what the server has for a player whose window is away.</summary>
public sealed class WorldPush(World world) : IPushSource
{
    private CancellationTokenSource? end;

    public event Action<PayloadObject>? Received;

    public void Listen(string gameCode, string token)
    {
        Rest();
        end = new CancellationTokenSource();
        _ = world.ListenAsync(new AuthenticationHeaderValue("Player", $"{gameCode}:{token}"), message => Received?.Invoke(message), end.Token);
    }

    public void Rest() => end?.Cancel();
}
