using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<WireMessage>, FromServer<QuestsDataMessage>] public const string DailyQuestsData = "DQD";
        [FromClient<ClaimQuestReward>] public const string ClaimQuestReward = "CQR";
        [FromServer<ClaimQuestAckMessage>] public const string ClaimQuestAck = "CQA";
        [FromClient<ClaimQuestReward>] public const string TestCompleteQuest = "TQC"; // testers need not play for it
        [FromClient<ClaimQuestReward>] public const string TestOpenQuests = "TQU"; // nor wait for the next ones
        [FromClient<WireMessage>] public const string UpdateExpiredQuest = "UET";
        [FromServer<DailyQuestUpdateExpiredQuestAck>] public const string UpdateExpiredQuestAck = "UETA";
    }
}

namespace Ruzizezare.Protocol.Progress
{
    public class QuestsDataMessage : WireMessage<List<QuestData>>;

    /// <summary>The ids of quests whose rewards the player takes.</summary>
    public class ClaimQuestReward : WireMessage<List<string>>;

    public class ClaimQuestAck
    {
        [JsonPropertyName("ER")] public int errorCode;
        [JsonPropertyName("QD")] public List<QuestData>? questsData; // the quests that are left; empty leaves the client's as they are
        [JsonPropertyName("CQ")] public List<string>? claimedQuests; // those whose rewards are paid
    }

    public class ClaimQuestAckMessage : WireMessage<ClaimQuestAck>;

    public class DailyQuestUpdateExpiredQuestAck : WireMessage<List<QuestData>>;

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(QuestsDataMessage))]
    [JsonSerializable(typeof(ClaimQuestReward))]
    [JsonSerializable(typeof(ClaimQuestAckMessage))]
    [JsonSerializable(typeof(DailyQuestUpdateExpiredQuestAck))]
    internal partial class QuestRecords : JsonSerializerContext;
}
