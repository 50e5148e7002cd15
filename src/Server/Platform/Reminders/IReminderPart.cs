using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Platform;

/// <summary>What clients can remind their players of, by the numbers that they know it under.</summary>
internal enum ReminderKind
{
    Inactivity = 6,
    SuperBoostEnd = 11,
    OnARollMiddle = 15,
    TokenRaceMiddle = 18,
    RivalRaceMiddle = 29,
}

/// <summary>A feature that has something to remind absent players of, beyond the beginning and end of its event: those the clients know by
/// themselves.</summary>
internal interface IReminderPart : IPart
{
    /// <summary>How many seconds from now; what is not above 0 is left out.</summary>
    (ReminderKind Kind, double Seconds) GetReminder(long account, Books books);
}
