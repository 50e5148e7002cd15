/*
 * Writes the VIP time and the count of used trials that a tester asks for into the account's
 * membership record, then reports the membership that results. A negative number leaves the stored
 * value as it is, while 0 seconds ends the membership now.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Vip;

/// <summary>The membership that a tester wants: its time, and the trials that are used up.</summary>
internal sealed class MembershipForTesters(Membership membership, ServerSettings settings) : ITesterPart
{
    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.vipData is not { } wanted)
            return;
        books.Change<MembershipRecord>(account, record =>
        {
            if (wanted.VipExpireTime >= 0)
                record.Ends = settings.Clock.GetUtcNow().AddSeconds(wanted.VipExpireTime);
            if (wanted.FreeTrialsClaimed >= 0)
                record.Trials = wanted.FreeTrialsClaimed;
            // An account that has a pack already keeps it.
            record.Pack ??= membership.GetData(account, books).NextPaidPackID;
        });
        news.vipData = membership.GetData(account, books);
    }
}
