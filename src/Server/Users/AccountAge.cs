using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>How long a tester wants to have been here.</summary>
internal sealed class AccountAge : ITesterPart
{
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.accountAgeInSeconds <= 0)
            return;
        books.SetAge(account, TimeSpan.FromSeconds(wish.accountAgeInSeconds));
        news.accountAgeInSeconds = wish.accountAgeInSeconds;
    }
}
