namespace Ruzizezare.Client.Tests.Core;

/// <summary>A server's clock that can be put forward.</summary>
internal sealed class Later : TimeProvider
{
    public volatile int Days;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow().AddDays(Days);
}
