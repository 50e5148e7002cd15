/*
 * Fills the sign-in record with delays in seconds for each kind of reminder: two fixed ones for
 * absence, and one from each part that has something due.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform;

/// <summary>Tells clients at the sign-in when to remind their players of what.</summary>
internal sealed class Reminders(Parts<IReminderPart> parts) : IUserRecordPart
{
    private static readonly long[] absences = [(long)TimeSpan.FromDays(3).TotalSeconds, (long)TimeSpan.FromDays(10).TotalSeconds];

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var due = record.notificationData = new() { [(int)ReminderKind.Inactivity] = [.. absences] };
        parts.Each(books, part =>
        {
            // Fractions are cut off, so 90.7 becomes 90. A second part with the same kind would
            // replace the first one's entry.
            if (part.GetReminder(account.Id, books) is (var kind, > 0 and var seconds))
                due[(int)kind] = [(long)seconds];
        });
    }
}
