using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Coop;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CoOpEventDataAckMessage))]
[JsonSerializable(typeof(CoOpEventWheelSpinReqMessage))]
[JsonSerializable(typeof(CoopEventWheelSpinResponseMessage))]
[JsonSerializable(typeof(CoOpObjectiveProgressUpdateMessage))]
[JsonSerializable(typeof(CoOpEventUpdateLastViewProgressPointMessage))]
[JsonSerializable(typeof(CoOpEventClaimObjectRewardMessage))]
[JsonSerializable(typeof(CoOpEventClaimObjectRewardResponseMessage))]
[JsonSerializable(typeof(CoOpEventFreeAmmoClaimMessage))]
[JsonSerializable(typeof(CoOpEventPokeReqMessage))]
[JsonSerializable(typeof(CoOpEventPokeResMessage))]
[JsonSerializable(typeof(CoOpEventPokeSeenAckMessage))]
[JsonSerializable(typeof(CoOpEventInviteReqPayload))]
[JsonSerializable(typeof(CoOpEventInviteAckMessage))]
[JsonSerializable(typeof(CoOpInviteReceiveAckMessage))]
[JsonSerializable(typeof(CoOpInviteReactionPayload))]
[JsonSerializable(typeof(CoOpInviteAcceptAckMessage))]
[JsonSerializable(typeof(CoOpInviteRejectAckMessage))]
[JsonSerializable(typeof(ConfigMessage<CoOpEventConfig>))]
[JsonSerializable(typeof(ConfigMessage<SlotWheelProgressPointsConfig>))]
[JsonSerializable(typeof(ConfigMessage<CoOpEventObjectiveStageDetailsConfig>))]
[JsonSerializable(typeof(ConfigMessage<CoOpEventAmmoCostMultiplierConfig>))]
internal partial class CoopRecords : JsonSerializerContext;
