using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Vip;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(VipFreeTrialClaimMessage))]
[JsonSerializable(typeof(VipLeaderboardDataReqMessage))]
internal partial class VipRecords : JsonSerializerContext;
