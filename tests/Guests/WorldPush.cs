using System.Text;
using Microsoft.AspNetCore.Http;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Platform.Push;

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
        var call = new DefaultHttpContext { RequestAborted = end.Token, Response = { Body = new Listener(this) } };
        call.Request.Headers.Authorization = $"Player {gameCode}:{token}";
        _ = world.Work.Do(() => world.Server.Get<PushLines>().ServeAsync(call));
    }

    public void Rest() => end?.Cancel();

    private sealed class Listener(WorldPush push) : MemoryStream
    {
        public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
        {
            // An empty line only tells that the server is there.
            if (Encoding.UTF8.GetString(buffer.Span).Trim() is { Length: > 0 } line)
                push.Received?.Invoke(WireCodec.Read<PayloadObject>(Encoding.UTF8.GetBytes(line)));
            return default;
        }
    }
}
