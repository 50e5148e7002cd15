using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Leagues;

/// <summary>Reads by what all players are ranked before the first of them comes in. He would wait for it, and everybody with him: for a second, where 20,000 have ever been.</summary>
internal sealed class RecordsOfRankings(AccountStore accounts) : IBackgroundPart
{
    public void Start() => accounts.Change(static books =>
    {
        books.ReadAll<SocialMember>();
        books.ReadAll<LeaderboardRecord>();
        books.ReadAll<LeagueRecord>();
        books.ReadAll<VipWeekRecord>();
    });

    public Task StopAsync() => Task.CompletedTask;
}
