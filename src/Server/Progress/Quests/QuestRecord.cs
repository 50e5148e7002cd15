/*
 * Stores one player's quests for one day, and through Follow carries the completed ones from the
 * last day's record into the next.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Progress;

internal sealed class QuestRecord : IRecord, IRound<QuestRecord>
{
    public static string Key => "daily-quests";

    /// <summary>
    /// Zero until a first day is opened.
    /// </summary>
    public int Day;

    public List<QuestData> Quests = [];

    /// <summary>When the times of the quests were as they are written here.</summary>
    public DateTimeOffset Counted;

    int IRound<QuestRecord>.Round { get => Day; set => Day = value; }

    /// <summary>What is complete waits until it is claimed.</summary>
    public void Follow(QuestRecord last)
    {
        var done = last.Quests.FindAll(static quest => quest.questState == QuestState.Completed);
        // The completed quests move rather than being copied, and a quest of the same id in the
        // new day gives way, so no id stands twice.
        last.Quests.RemoveAll(done.Contains);
        Quests.RemoveAll(quest => done.Exists(other => other.questID == quest.questID));
        Quests.InsertRange(0, done);
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(QuestRecord))]
internal sealed partial class QuestRecordJson : JsonSerializerContext;
