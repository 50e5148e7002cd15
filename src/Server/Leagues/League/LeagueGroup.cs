using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Leagues;

/// <summary>A member of a group: a player, or one of the crowd.</summary>
internal readonly record struct Rival(long? Account, Extra? Extra, long Score);

/// <summary>How rivals appear on the boards. One of the crowd with whom a player has made friends lives on, and shows what he has become.</summary>
internal sealed class RivalCards(Crowd crowd, PlayerCards cards) : IPart
{
    public LeaderboardMember Describe(Rival rival, int rank, Books books)
    {
        var account = rival.Extra is { } extra ? books.FindByGameCode(extra.GameCode) : books.Find(rival.Account!.Value);
        var row = account is null ? crowd.Describe(rival.Extra!) : cards.InRow(account, books).ToMember();
        (row.rank, row.score) = (rank, rival.Score);
        return row;
    }
}

/// <summary>The players who compete with each other for one period, the best first.</summary>
internal sealed class LeagueGroup(IReadOnlyList<Rival> rivals, LeagueTierType tier, LeagueTierType highestTier)
{
    public IReadOnlyList<Rival> Rivals => rivals;

    private int Movers => LeagueConfig.CountMovers(rivals.Count);

    public int GetRank(long account) => rivals.Index().FirstOrDefault(rival => rival.Item.Account == account, (-1, default)).Index + 1;

    /// <summary>The rank that a player would have with another score.</summary>
    public int GetRank(long account, long score) => 1 + rivals.Count(rival => rival.Account != account && rival.Score > score);

    /// <summary>Where a rank leads to when the period ends. Below Bronze and above Titan there is nothing.</summary>
    public LeagueZone GetZone(int rank) =>
        rank <= Movers && tier < highestTier ? LeagueZone.Promotion
        : rank > rivals.Count - Movers && tier > LeagueTierType.Bronze ? LeagueZone.Demotion
        : LeagueZone.Safe;
}

/// <summary>How the crowd plays: a little all day long, the best of a tier about as much as it takes to leave it.</summary>
internal static class LeaguePace
{
    private static readonly (double Best, double Last)[] scores = [(110, 2), (170, 4), (260, 8), (400, 14), (600, 24), (900, 40)]; // by tier, for a whole period

    /// <param name="place">Among all of them, from 0 for the best to 1.</param>
    public static long GetScore(LeagueTierType tier, double place, double pace, Period period)
    {
        var (best, last) = scores[(int)tier - 1];
        return (long)(best * Math.Pow(last / best, place) * Math.Pow(period.Progress, pace));
    }
}
