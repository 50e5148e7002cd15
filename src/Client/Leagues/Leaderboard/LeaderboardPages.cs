using System.Globalization;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>What has come of each leaderboard. A long one may come in pages.</summary>
public sealed class LeaderboardPages(int batchSize)
{
    public const int PageLength = 100;

    private const int MostBatches = 10;

    private readonly Dictionary<LeaderboardType, LeaderboardData> leaderboardsData = [];

    public int MaxMembers => MostBatches * batchSize;

    public IReadOnlyDictionary<LeaderboardType, LeaderboardData> All => leaderboardsData;

    /// <summary>Behind the end of the longest list a place is told roughly: "20K+" finds room where "23456" has none.</summary>
    public static string WriteRank(int rank) => rank switch
    {
        0 => "–",
        > MostBatches * PageLength => $"{NumberFormatter.GetFloorApproximation(rank)}+",
        _ => rank.ToString(CultureInfo.InvariantCulture),
    };

    public LeaderboardData? Find(LeaderboardType type) => leaderboardsData.GetValueOrDefault(type);

    /// <summary>The player has another country now.</summary>
    public void Forget(LeaderboardType type) => leaderboardsData.Remove(type);

    /// <summary>The ranks to be asked for next, the last page again if it was not full; null when there is nothing more.</summary>
    public (int First, int Last)? GetNext(LeaderboardType type)
    {
        var count = Find(type)?.memberList?.Count ?? 0;
        var first = count / batchSize * batchSize + 1;
        return count < MaxMembers ? (first, first + batchSize - 1) : null;
    }

    /// <summary>A page of another period begins anew, and nothing stays of the boards that are still in the last one; one that goes on takes the place of
    /// what it covers.</summary>
    public void Take(LeaderboardData page)
    {
        foreach (var old in leaderboardsData.Values.Where(board => board.identifier != page.identifier).ToArray())
            leaderboardsData.Remove(old.leaderboardType);
        if (Find(page.leaderboardType) is not { memberList: { } known } held || page.start < 2 || page.start > known.Count + 1)
        {
            // An answer without rows says only how the player stands.
            page.memberList ??= Find(page.leaderboardType)?.memberList;
            leaderboardsData[page.leaderboardType] = page;
            return;
        }
        (held.selfRank, held.selfScore, held.timeLeft) = (page.selfRank, page.selfScore, page.timeLeft);
        held.memberList = [.. known.Take(page.start - 1).Concat(page.memberList ?? []).Take(MaxMembers)];
        held.end = held.memberList.Count;
    }
}
