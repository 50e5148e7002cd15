using System.Globalization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Rules;

/// <summary>How daily quests get on. The client and the server both count by it, so that a player is paid for what the screen has shown.</summary>
public static class QuestProgress
{
    /// <summary>Finds out which quests are open: only so many at a time, and not before their hour.</summary>
    public static void OpenQuests(this DailyQuestConfig table, IReadOnlyList<QuestData> quests)
    {
        for (var i = 0; i < quests.Count; i++)
            if (quests[i] is { questState: not QuestState.Completed } quest)
                quest.questState = i < table.maxQuests && quest.timeToActivate <= 0 ? QuestState.Active : QuestState.Locked;
    }

    /// <summary>What a player has done by playing a game to its end.</summary>
    public static IEnumerable<(QuestType Deed, long Value)> GetDeeds(this GameConfiguration game, long stake, bool isWinner, bool isVip)
    {
        yield return (QuestType.PlayMatch, 1);
        yield return (QuestType.PlayBet, stake);
        if (isWinner)
            yield return (QuestType.WinMatch, 1);
        if (!isVip || game.suiteType != SuiteType.Vip)
            yield break;
        yield return (QuestType.VipGame, 1);
        if (!isWinner)
            yield break;
        yield return (QuestType.VIPOneGameWin, 1);
        yield return (QuestType.VIPTwoGameWin, 1);
        yield return (QuestType.VIPThreeGameWin, 1);
    }

    /// <summary>Counts for the open quests what the player has done. Returns those that are complete with it, and how far they were before.</summary>
    /// <param name="value">How much was done; for a quest about a stake, the stake that was played.</param>
    public static List<(QuestData Quest, long Before)> Count(this DailyQuestConfig table, IReadOnlyList<QuestData> quests, QuestType deed, long value)
    {
        table.OpenQuests(quests);
        var completed = new List<(QuestData, long)>();
        foreach (var quest in quests.Where(quest => quest.questState == QuestState.Active && quest.questType == deed))
        {
            var before = quest.currentProgress;
            quest.currentProgress += deed == QuestType.PlayBet ? table.CountStake(quest, value) : value;
            if (quest.currentProgress < quest.maxProgress)
                continue;
            (quest.currentProgress, quest.questState) = (quest.maxProgress, QuestState.Completed);
            completed.Add((quest, before));
        }
        return completed;
    }

    private static int CountStake(this DailyQuestConfig table, QuestData quest, long betAmount) =>
        table.GetQuestByID(quest.questID)?.localValue == betAmount.ToString(CultureInfo.InvariantCulture) ? 1 : 0;
}
