using Ruzizezare.Client.Core;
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
}
