using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>The quests that the server has handed out to the player.</summary>
public sealed class DailyQuestManager : Singleton<DailyQuestManager>
{
    private List<QuestData> questsData = [];

    /// <summary>Quests that were completed during the present game and not yet announced in it.</summary>
    public List<QuestInfo> InGamePendingNotifs { get; } = [];

    public IReadOnlyList<QuestData> GetQuestData() => questsData;

    public void UpdateQuestData(List<QuestData>? quests) => questsData = quests ?? [];

    public void RemoveQuestData(QuestData quest) => questsData.Remove(quest);

    /// <summary>Open quests that the player has seen on the list or counted on the badge.</summary>
    public static string[] GetSeenQuestIDs() => GamePrefs.GetString(Prefs.SeenQuests).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static void SetSeenQuestIDs()
    {
        GamePrefs.SetString(Prefs.SeenQuests, string.Concat(I.questsData.Where(static quest => quest.questState == QuestState.Active).Select(static quest => quest.questID + ",")));
        GamePrefs.Flush();
    }
}
