using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Progress;

internal sealed class QuestRecord : IRecord
{
    public static string Key => "daily-quests";

    public int Day;

    public List<QuestData> Quests = [];

    /// <summary>When the times of the quests were as they are written here.</summary>
    public DateTimeOffset Counted;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(QuestRecord))]
internal sealed partial class QuestRecordJson : JsonSerializerContext;
