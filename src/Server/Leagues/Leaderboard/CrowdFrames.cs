using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Leagues;

/// <summary>Invented players, too, wear what they have won in the last week. Their places are counted among themselves, which needs no books.</summary>
internal sealed class CrowdFrames(GameTables tables, Almanac almanac) : ICrowdFrames
{
    private Winners? known;

    public string? Find(Extra extra, Crowd crowd)
    {
        var week = new LeaderboardWeek(almanac.GetPeriod(Cycle.Week)).Last;
        if (known is not { } winners || winners.Week != week.Number)
            known = winners = new(week.Number, week.GetWorld(crowd).OrderByDescending(static rival => rival.Score)
                .Select((rival, i) => (rival.Extra!.Number, Frame: LeaderboardFrames.GetFrame(i + 1, tables)))
                .Where(static winner => winner.Frame != LeaderboardFrames.PlainFrame).ToDictionary());
        return winners.Frames.GetValueOrDefault(extra.Number);
    }

    private sealed record Winners(int Week, Dictionary<int, string> Frames);
}
