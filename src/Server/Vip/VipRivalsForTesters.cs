/*
 * Creates new guest accounts with scores for the current week, at most 200 for each wish, and
 * reports how many it made. Each run adds more, since each account gets a fresh ID.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Vip;

/// <summary>Fills this week's leaderboard with as many players as a tester wants to see there.</summary>
internal sealed class VipRivalsForTesters(Almanac almanac) : ITesterPart
{
    private const int Most = 200, Step = 1000;

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        var count = Math.Min(wish.vipLeaderboardMemberCount, Most);
        if (count <= 0)
            return;
        var week = almanac.GetPeriod(Cycle.Week).Number;
        // Scores rise by 1000, so no two of these rivals tie: with a count of 3 they have 1000,
        // 2000 and 3000, and the last one made leads.
        for (var place = 1; place <= count; place++)
        {
            var rival = books.Create(Guid.NewGuid().ToString()).Id;
            books.Write(rival, new Profile { Name = Profile.GuestName(rival), AvatarId = Portraits.For(rival) });
            books.Write(rival, new VipWeekRecord { Scores = { [week] = place * Step } });
        }
        news.vipLeaderboardMemberCount = count;
    }
}
