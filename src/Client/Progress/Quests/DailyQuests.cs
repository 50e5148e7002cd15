using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>Counts by itself how the daily quests get on. The server does the same; its next list has the last word.</summary>
public sealed class DailyQuests : PlayerPart
{
    private static DailyQuestConfig QuestTable => ConfigManager.I.GetConfig<DailyQuestConfig>();

    // By their ids: the server's next list brings them anew.
    private readonly HashSet<string?> moved = [];   // since the last game's end
    private string?[] movedInLastGame = [];

    /// <summary>The quest that the last game has brought furthest; none if it has moved none.</summary>
    public QuestData? FurthestOfLastGame => movedInLastGame.Select(static id => DailyQuestManager.I.GetQuestData().FirstOrDefault(quest => quest.questID == id))
        .OfType<QuestData>().Where(static quest => quest.questType is >= QuestType.PlayMatch and <= QuestType.BearoffToken)
        .MaxBy(static quest => (double)quest.currentProgress / quest.maxProgress);

    protected override void Read(UserPayload record) => DailyQuestManager.I.UpdateQuestData(record.questsData);

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (!config.isRemoteGame)
            return;
        foreach (var (deed, value) in config.GetDeeds(config.GetBetOption().betAmount, hasWon, VipManager.I is { IsVipActive: true }))
            ProgressQuest(deed, value);
        movedInLastGame = [.. moved];
        moved.Clear();
        // What he had done in a turn that was never over only the server has counted, and it has made the moves that he had no choice about.
        if ((!hasWon || result.IsGivenUp) && GameManager.I.gameData is { } game && game.activeIndex == game.selfIndex)
            Ask(UserPayloadURI.DailyQuestsData);
    }

    public override void OnDeed(QuestType deed, long value) => ProgressQuest(deed, value);

    /// <summary>The server may have ended his turn for him.</summary>
    public override void OnReconnected() => Ask(UserPayloadURI.DailyQuestsData);

    public override void Count(double elapsed)
    {
        var (opens, ends) = (false, false);
        foreach (var quest in DailyQuestManager.I.GetQuestData())
        {
            opens |= RunsOut(ref quest.timeToActivate, elapsed);
            ends |= RunsOut(ref quest.expiryTimeLeft, elapsed);
        }
        if (opens)
            AtEnd(static () => UpdateDailyQuests(triggerEvent: true));
        if (ends)
            Ask(UserPayloadURI.UpdateExpiredQuest, new(), UserPayloadURI.UpdateExpiredQuestAck);
    }

    public static void UpdateDailyQuests(bool triggerEvent)
    {
        QuestTable.OpenQuests(DailyQuestManager.I.GetQuestData());
        if (triggerEvent)
            EventManager.I.TriggerEvent(EventType.DailyQuestsUpdated);
        EventManager.I.TriggerEvent(EventType.DailyQuestNotifUpdate);
    }

    /// <summary>Takes completed quests whose rewards the server has paid off the list.</summary>
    public void Claim(ClaimQuestAck paid)
    {
        foreach (var quest in GetCompletedQuests().Where(quest => paid.claimedQuests?.Contains(quest.questID!) == true))
            DailyQuestManager.I.RemoveQuestData(quest);
        if (paid.questsData is { Count: > 0 } left)
            DailyQuestManager.I.UpdateQuestData(left);
        UpdateDailyQuests(triggerEvent: false);
    }

    public static List<QuestData> GetCompletedQuests() =>
        [.. DailyQuestManager.I.GetQuestData().Where(static quest => quest.questState == QuestState.Completed)];

    /// <summary>A tester has it done at once.</summary>
    internal static void Complete(QuestData quest)
    {
        var notice = new QuestInfo(quest.questID ?? "", quest.currentProgress);
        quest.Complete();
        Announce(notice, quest.questType);
        UpdateDailyQuests(triggerEvent: true);
    }

    private void ProgressQuest(QuestType questType, long value)
    {
        var quests = DailyQuestManager.I.GetQuestData();
        var before = quests.Select(static quest => quest.currentProgress).ToArray();
        foreach (var (quest, score) in QuestTable.Count(quests, questType, value))
            Announce(new(quest.questID ?? "", score), questType);
        moved.UnionWith(quests.Where((quest, i) => quest.currentProgress != before[i]).Select(static quest => quest.questID));
        UpdateDailyQuests(triggerEvent: true);
        OutdateLists();
    }

    /// <summary>A list that is on its way may not know what the player has just done.</summary>
    internal static void OutdateLists()
    {
        UserManager.I.Outdate(UserPayloadURI.DailyQuestsData);
        UserManager.I.Outdate(UserPayloadURI.UpdateExpiredQuestAck);
    }

    private static void Announce(QuestInfo notice, QuestType questType)
    {
        if (QuestInfo.IsInGameQuest(questType))
        {
            DailyQuestManager.I.InGamePendingNotifs.Add(notice);
            return;
        }
        QuestInfo.AppendPendingNotifs(notice);
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, static () => EventManager.I.TriggerEvent(EventType.DailyQuestCompleted))
        {
            requirement = new() { sceneName = SceneNames.Home, checkNoModal = true },
        });
    }
}
