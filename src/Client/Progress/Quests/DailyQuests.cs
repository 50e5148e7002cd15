using System.Globalization;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>The client counts the progress of the daily quests by itself.</summary>
public sealed class DailyQuests : PlayerPart
{
    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (!config.isRemoteGame)
            return;
        ProgressQuest(QuestType.PlayMatch, 1);
        ProgressQuest(QuestType.PlayBet, config.GetBetOption().betAmount);
        if (hasWon)
            ProgressQuest(QuestType.WinMatch, 1);
    }

    public override void OnDeed(QuestType deed, long value) => ProgressQuest(deed, value);

    public override void Count(double elapsed)
    {
        var opensQuest = false;
        foreach (var quest in DailyQuestManager.I.GetQuestData())
            opensQuest |= RunsOut(ref quest.timeToActivate, elapsed);
        if (opensQuest)
            AtEnd(static () => UpdateDailyQuests(triggerEvent: false));
    }

    /// <summary>Finds out which quests are open: only so many at a time, and not before their hour.</summary>
    public static void UpdateDailyQuests(bool triggerEvent)
    {
        var quests = DailyQuestManager.I.GetQuestData();
        for (var i = 0; i < quests.Count; i++)
            if (quests[i] is { questState: not QuestState.Completed } quest)
                quest.questState = i < QuestTable.maxQuests && quest.timeToActivate <= 0 ? QuestState.Active : QuestState.Locked;
        if (triggerEvent)
            EventManager.I.TriggerEvent(EventType.DailyQuestsUpdated);
        EventManager.I.TriggerEvent(EventType.DailyQuestNotifUpdate);
    }

    /// <param name="value">How much was done; for a quest about a stake, the stake that was played.</param>
    private static void ProgressQuest(QuestType questType, long value)
    {
        UpdateDailyQuests(triggerEvent: true);
        foreach (var quest in DailyQuestManager.I.GetQuestData())
        {
            if (quest.questState != QuestState.Active || quest.questType != questType)
                continue;
            var progress = questType == QuestType.PlayBet ? CountStake(quest, value) : value;
            if (quest.currentProgress + progress < quest.maxProgress)
                quest.currentProgress += progress;
            else
                Complete(quest);
        }
    }

    /// <summary>Takes a completed quest off the list and books its reward. A quest that the table does not know has none.</summary>
    public void ClaimQuest(QuestData questData, bool notify)
    {
        DailyQuestManager.I.RemoveQuestData(questData);
        if (QuestTable.GetQuestByID(questData.questID) is { } quest && QuestTable.GetRewardForQuest(quest) is { } reward)
            User.AddGameReward(reward);
        UpdateDailyQuests(notify);
    }

    public static List<QuestData> GetCompletedQuests() =>
        [.. DailyQuestManager.I.GetQuestData().Where(static quest => quest.questState == QuestState.Completed)];

    private static DailyQuestConfig QuestTable => ConfigManager.I.GetConfig<DailyQuestConfig>();

    private static long CountStake(QuestData quest, long betAmount) =>
        QuestTable.GetQuestByID(quest.questID)?.localValue == betAmount.ToString(CultureInfo.InvariantCulture) ? 1 : 0;

    private static void Complete(QuestData quest)
    {
        var notice = new QuestInfo(quest.questID ?? "", quest.currentProgress);
        quest.currentProgress = quest.maxProgress;
        quest.questState = QuestState.Completed;
        if (QuestInfo.IsInGameQuest(quest.questType))
        {
            DailyQuestManager.I.InGamePendingNotifs.Add(notice);
            return;
        }
        QuestInfo.AppendPendingNotifs(notice);
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, static () => EventManager.I.TriggerEvent(EventType.DailyQuestCompleted))
        {
            requirement = new() { sceneName = "HomeScene", checkNoModal = true },
        });
    }
}
