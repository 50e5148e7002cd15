using System.Text;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Worlds;

/// <summary>Takes down what the server tells on a quiet line.</summary>
public sealed class PushListener(Action<PayloadObject> heard) : MemoryStream
{
    public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        // An empty line only tells that the server is there.
        if (Encoding.UTF8.GetString(buffer.Span).Trim() is { Length: > 0 } line)
            heard(WireCodec.Read<PayloadObject>(Encoding.UTF8.GetBytes(line)));
        return default;
    }
}
