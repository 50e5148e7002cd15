using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The quests that the server may hand out, and their rewards.</summary>
[ConfigType(10)]
public class DailyQuestConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("bs")] public int batchSize;
    [JsonPropertyName("mq")] public int maxQuests; // open at a time
    [JsonPropertyName("iis")] public int intervalInSeconds;
    [JsonPropertyName("quests")] public Dictionary<string, Quest>? quests; // by id
    [JsonPropertyName("qba")] public Dictionary<string, ArenaQuests>? questsByArena;
    [JsonPropertyName("qr")] public Dictionary<int, Dictionary<int, Dictionary<int, GameReward>>>? questRewardsByDifficultyByQuestTypeByArenaIndex;
    [JsonPropertyName("locKey")] public Dictionary<int, string>? localKeys; // by quest type

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables) =>
        from quest in quests ?? []
        where quest.Value.questType == QuestType.PlayBet && !long.TryParse(quest.Value.localValue, CultureInfo.InvariantCulture, out _)
        select new TableFault($"quests.{quest.Key}.lv", "must be the stake that the quest is about");

    public Quest? GetQuestByID(string? questID) => quests?.GetValueOrDefault(questID ?? "");

    /// <summary>Null for a quest that the table promises nothing for.</summary>
    public GameReward? GetRewardForQuest(Quest quest) => questRewardsByDifficultyByQuestTypeByArenaIndex
        ?.GetValueOrDefault(quest.arenaIndex)?.GetValueOrDefault((int)quest.questType)?.GetValueOrDefault((int)quest.difficulty);
}

public class Quest
{
    [JsonPropertyName("ai")] public int arenaIndex;
    [JsonPropertyName("qt")] public QuestType questType;
    [JsonPropertyName("df")] public QuestDifficulty difficulty;
    [JsonPropertyName("goal")] public int goal;
    [JsonPropertyName("lk")] public string? localKey; // of the title, if it is not that of the type
    [JsonPropertyName("lv")] public string? localValue; // stands in the title; the stake that counts for a quest about one
}

/// <summary>Quest ids by difficulty and type.</summary>
public class ArenaQuests
{
    [JsonPropertyName("main")] public Dictionary<int, Dictionary<int, List<string>>>? mainQuestsByQuestTypeByDifficulty;
    [JsonPropertyName("meta")] public Dictionary<int, Dictionary<int, List<string>>>? metaQuestsByQuestTypeByDifficulty;
}
