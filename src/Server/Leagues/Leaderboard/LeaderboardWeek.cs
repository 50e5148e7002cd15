using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Leagues;

/// <summary>One week of the leaderboards: how many checkers each player has borne off. Weeks begin on Monday, the same for all.</summary>
internal readonly record struct LeaderboardWeek(Period Period)
{
    private const double Best = 900, Fall = 4.1, Bend = .53; // of the crowd: the first has so many, the hundredth about 270, the last 15
    private const double BestAtHome = 14; // of those who show on their country's board alone

    public int Number => Period.Number;

    public LeaderboardWeek Last => new(Period.Last);

    public IEnumerable<Rival> GetPlayers(Books books)
    {
        var week = this;
        return books.ReadAll<LeaderboardRecord>(Number).Select(entry => new Rival(entry.Account, null, entry.Record.Scores.GetValueOrDefault(week.Number))).Where(static player => player.Score > 0);
    }

    /// <summary>Some play more and some less than the week before.</summary>
    public IEnumerable<Rival> GetWorld(Crowd crowd)
    {
        var week = this;
        var random = new Random(Number);
        var all = crowd.Everywhere.ToArray();
        random.Shuffle(all);
        return all.Select((extra, i) => new Rival(null, extra, week.Play(Best * Math.Exp(-Fall * Math.Pow((double)i / Crowd.World, Bend)), random)));
    }

    public IEnumerable<Rival> GetHome(Crowd crowd, string country)
    {
        var week = this;
        var random = new Random(Number);
        return crowd.In(country).Select((extra, i) => new Rival(null, extra, week.Play(BestAtHome * random.NextDouble(), random)));
    }

    /// <summary>Companions hardly ever play real games, so their score is made up. Those who have come from the crowd have the same on every board.</summary>
    /// <param name="world">The whole crowd has to be drawn for one of its scores, so that is done once for all who are asked for.</param>
    public Rival GetCompanion(Account account, Profile profile, Crowd crowd, Lazy<List<Rival>> world)
    {
        if (crowd.Find(account.GameCode) is { } extra
            && (extra.Number < Crowd.World ? world.Value : GetHome(crowd, extra.Country)).FirstOrDefault(rival => rival.Extra == extra) is { Extra: not null } known)
            return new(account.Id, null, known.Score);
        var random = new Random(HashCode(Number, account.Id));
        return new(account.Id, null, Play(40 + 12 * Math.Sqrt(profile.Xp) * random.NextDouble(), random));
    }

    private long Play(double whole, Random random) => (long)(whole * Math.Pow(Period.Progress, .8 + .4 * random.NextDouble()));

    private static int HashCode(int week, long account) => unchecked(week * 7919 + (int)account);
}
