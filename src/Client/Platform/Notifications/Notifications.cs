using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Platform;

/// <summary>What a notice says.</summary>
/// <param name="Title">The key of a text, as the next.</param>
public sealed record LocalNotification(LocalNotificationType Type, string Title, string Message)
{
    /// <summary>What members of the VIP club read in its place.</summary>
    public (string Title, string Message)? ForMembers { get; init; }

    public string Channel { get; init; } = NotificationChannels.DAILY;

    /// <summary>While it is locked, the server's news of it are kept from the player.</summary>
    public FeatureType Feature { get; init; }

    /// <summary>Whether there will be nothing to come back for, so many seconds from now.</summary>
    public Func<double, bool> IsInVain { get; init; } = static _ => false;

    /// <summary>What stands for the placeholders of both texts at the moment.</summary>
    public Func<(string Name, IConvertible Value)[]> Values { get; init; } = static () => [];
}

/// <summary>A notice that is due after a while.</summary>
/// <param name="SecondsFromNow">One that is past is not shown any more, unless it repeats.</param>
/// <param name="Order">Tells those of one kind apart.</param>
/// <param name="RepeatSpan">Seconds to the next time; 0 for once.</param>
public readonly record struct Reminder(LocalNotificationType Type, double SecondsFromNow, int Order = 0, int RepeatSpan = 0);

/// <summary>Tells, whenever the player leaves, what he is to be reminded of.</summary>
public delegate IEnumerable<Reminder> ReminderSource();

public static class Notifications
{
    public static void Notification(this Catalog catalog, LocalNotification kind) => catalog.Add(kind.Type.ToString(), kind);

    /// <summary>Each feature registers its own.</summary>
    public static void Reminders(this Catalog catalog, string feature, ReminderSource source) => catalog.Add(feature, source);
}
