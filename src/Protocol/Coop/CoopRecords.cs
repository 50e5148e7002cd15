using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Coop;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CoOpEventWheelSpinReqMessage))]
[JsonSerializable(typeof(CoOpEventPokeReqMessage))]
[JsonSerializable(typeof(CoOpEventPokeSeenAckMessage))]
[JsonSerializable(typeof(CoOpEventClaimObjectRewardMessage))]
[JsonSerializable(typeof(CoOpEventUpdateLastViewProgressPointMessage))]
internal partial class CoopRecords : JsonSerializerContext;
