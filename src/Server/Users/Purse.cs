/*
 * Brings a tester's gold and gems to the wished totals, where a negative wish leaves that currency
 * as it is.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>The purse that a tester wants.</summary>
internal sealed class Purse : ITesterPart
{
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        var purse = books.Find(account)!;
        // Give takes differences: a wish of 500 with 800 in the purse gives -300.
        books.Give(account, wish.gold < 0 ? 0 : wish.gold - purse.Gold, wish.gems < 0 ? 0 : wish.gems - purse.Gems);
        (news.gold, news.gems) = (wish.gold, wish.gems);
    }
}
