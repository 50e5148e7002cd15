namespace Ruzizezare.Worlds;

/// <summary>One direction of a line.</summary>
/// <param name="Delay">How long the next message takes on its way.</param>
/// <param name="Stall">For how long nothing gets through yet, not even that the line has been given up.</param>
public sealed record Lane(Func<TimeSpan> Delay, Func<TimeSpan> Stall)
{
    /// <summary>Hears each frame at the moment it is said, however long it takes on its way.</summary>
    public Action<ReadOnlyMemory<byte>>? Said { get; init; }
}
