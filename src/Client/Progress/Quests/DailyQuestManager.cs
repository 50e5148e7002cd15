using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>The quests that the server has handed out to the player.</summary>
public sealed class DailyQuestManager : Singleton<DailyQuestManager>
{
    private List<QuestData> questsData = [];
    private string[]? seenBefore;

    /// <summary>Quests that were completed during the present game and not yet announced in it.</summary>
    public List<QuestInfo> InGamePendingNotifs { get; } = [];

    public IReadOnlyList<QuestData> GetQuestData() => questsData;

    public void UpdateQuestData(List<QuestData>? quests) => questsData = quests ?? [];

    public void RemoveQuestData(QuestData quest) => questsData.Remove(quest);

    /// <summary>Quests that are complete, or new since the player was last in the lobby.</summary>
    public int CountNews()
    {
        seenBefore ??= GetSeenQuestIDs();
        SetSeenQuestIDs();
        return questsData.Count(quest => quest.questState == QuestState.Completed || quest.questState == QuestState.Active && !seenBefore.Contains(quest.questID));
    }

    /// <summary>The player leaves the lobby: what was new is so no more.</summary>
    public void EndVisit() => seenBefore = null;

    /// <summary>The player looks at the list: nothing on it is new to him any more.</summary>
    public void MarkAsSeen()
    {
        SetSeenQuestIDs();
        seenBefore = null;
        EventManager.I.TriggerEvent(EventType.DailyQuestNotifUpdate);
    }

    /// <summary>Open quests that the player has seen on the list or counted on the badge.</summary>
    public static string[] GetSeenQuestIDs() => GamePrefs.GetString(Prefs.SeenQuests).Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static void SetSeenQuestIDs()
    {
        GamePrefs.SetString(Prefs.SeenQuests, string.Concat(I.questsData.Where(static quest => quest.questState == QuestState.Active).Select(static quest => quest.questID + ",")));
        GamePrefs.Flush();
    }
}
