using System.Globalization;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Server.Periods;

/// <summary>One time that an event comes round, from its beginning to the next one's, as it stands now.</summary>
/// <param name="Number">Another one each time. What a feature keeps of a period bears it, and is of no use when the number is another one, also a lower
/// one: then the computer's clock was once ahead.</param>
internal readonly record struct Period(int Number, TimeSpan Age, Cycle Cycle)
{
    /// <summary>A client that asks for news when its time is over finds that it is.</summary>
    private const double Grace = 1;

    /// <summary>So many seconds later the player's client is to ask for news, see <see cref="Almanac.For"/>.</summary>
    public double Wait { get; init; }

    /// <summary>The event runs, and is not in the rest after it.</summary>
    public bool IsLive => Age < Cycle.Runs;

    /// <summary>Another one when the event begins and when it ends.</summary>
    public int Phase => IsLive ? 2 * Number - 1 : 2 * Number;

    /// <summary>Of the event; 0 while it rests.</summary>
    public double SecondsLeft => IsLive ? (Cycle.Runs - Age).TotalSeconds + Grace + Wait : 0;

    /// <summary>Until the event comes back; 0 while it runs.</summary>
    public double SecondsToNext => IsLive ? 0 : (Cycle.Length - Age).TotalSeconds + Grace + Wait;

    /// <summary>Until half of the event is over; of the next one if that has been.</summary>
    public double SecondsToMiddle => (Age < Cycle.Runs / 2 ? Cycle.Runs / 2 - Age : Cycle.Length - Age + Cycle.Runs / 2).TotalSeconds;

    /// <summary>From 0 at the beginning of the event to 1 at its end.</summary>
    public double Progress => Math.Min(1, Age / Cycle.Runs);

    /// <summary>How far time has to move for the event to end so soon, or the next one if it rests.</summary>
    public TimeSpan MoveToEnd(double minutes) => (IsLive ? Cycle.Runs : Cycle.Length + Cycle.Runs) - Age - Limit(minutes, Cycle.Runs);

    /// <summary>The same for its rest.</summary>
    public TimeSpan MoveToNext(double minutes) => Cycle.Length - Age - Limit(minutes, Cycle.Rests);

    /// <summary>The one before this, as it stands now: over.</summary>
    public Period Last => new(Number - 1, Age + Cycle.Length, Cycle);

    private static TimeSpan Limit(double minutes, TimeSpan most) => TimeSpan.FromMinutes(Math.Min(minutes, most.TotalMinutes));

    public FeatureEventTimeData Describe() => new()
    {
        currentEventId = Number.ToString(CultureInfo.InvariantCulture),
        timeLeftToNextEndInSeconds = SecondsLeft,
        timeLeftToNextStartInSeconds = SecondsToNext,
    };
}
