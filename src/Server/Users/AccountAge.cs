using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>How long a tester wants to have been here.</summary>
internal sealed class AccountAge : ITesterPart
{
    private const long SecondsPerCentury = 100L * 365 * 24 * 60 * 60; // the calendar begins somewhere

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.accountAgeInSeconds <= 0)
            return;
        var seconds = Math.Min(wish.accountAgeInSeconds, SecondsPerCentury);
        books.SetAge(account, TimeSpan.FromSeconds(seconds));
        news.accountAgeInSeconds = seconds;
    }
}
