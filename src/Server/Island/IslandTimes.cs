using Ruzizezare.Protocol.Island;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Island;

/// <summary>The event runs, then there is a while in which hammers that are left can still be used, then it rests.</summary>
internal readonly record struct IslandTimes(Period Period)
{
    public static Cycle Cycle { get; } = new(Runs: TimeSpan.FromDays(3), Rests: TimeSpan.FromDays(1));

    private TimeSpan Closing => Period.Cycle.Runs + Period.Cycle.Rests / 4;

    public bool IsActive => Period.IsLive;

    /// <summary>Also in the while after the event's end.</summary>
    public bool IsOpen => Period.Age < Closing;

    public ZedarovOdadirEventMetaData Describe() => new()
    {
        EventId = Period.Number,
        TimeLeftForEventEndInSeconds = SecondsTo(Period.Cycle.Runs),
        TimeLeftForGracePeriodEndInSeconds = SecondsTo(Closing),
        TimeLeftForNextEventStartInSeconds = SecondsTo(Period.Cycle.Length),
    };

    /// <summary>A client that asks when its countdown has ended finds that the time is over.</summary>
    private int SecondsTo(TimeSpan end) => Period.Age < end ? (int)Math.Ceiling((end - Period.Age).TotalSeconds) + 1 : 0;
}
