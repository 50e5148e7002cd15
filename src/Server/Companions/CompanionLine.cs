using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Companions;

/// <summary>The way to a companion. It is as long as that to a client, but nothing gets lost on it.</summary>
internal sealed class CompanionLine(Companion companion, Action<Action> post, TimeProvider clock) : Connection(clock)
{
    protected override void Write(WireMessage message)
    {
        if (!IsRetired)
            post(() => companion.Hear(message));
    }

    public override void Close() => IsRetired = true;
}
