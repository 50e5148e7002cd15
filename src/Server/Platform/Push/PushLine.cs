using System.Threading.Channels;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Platform.Push;

/// <summary>The way to one player whose window is away. It is no place for a flood.</summary>
internal sealed class PushLine(TimeProvider clock)
{
    private const int MostUnsent = 20;

    private readonly Pace friendsWhoCome = new(atOnce: 1, perSecond: 1 / 1800d, clock), others = new(atOnce: 5, perSecond: 1 / 30d, clock);

    public Channel<byte[]> Outbox { get; } = Channel.CreateBounded<byte[]>(MostUnsent);

    public bool MayTell(string type) => (type == PushType.FriendOnline ? friendsWhoCome : others).TryTake();
}
