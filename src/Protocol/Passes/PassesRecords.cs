using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Passes;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PassMessage<ReroZurerData>))]
[JsonSerializable(typeof(PassMessage<VadavariReroData>))]
[JsonSerializable(typeof(PassMessage<PassRewardsClaimRequest>))]
[JsonSerializable(typeof(PassMessage<ReroZurerRewardsClaimResponse>))]
[JsonSerializable(typeof(PassMessage<VadavariReroRewardsClaimResponse>))]
[JsonSerializable(typeof(PassMessage<TumblerDiceRoll>))]
[JsonSerializable(typeof(PassMessage<PropellerRoll>))]
[JsonSerializable(typeof(PassMessage<TumblerDiceRollData>))]
[JsonSerializable(typeof(PassMessage<PropellerRollData>))]
[JsonSerializable(typeof(PassMessage<TumblerDiceClaim>))]
[JsonSerializable(typeof(PassMessage<PropellerClaim>))]
[JsonSerializable(typeof(PassMessage<TumblerDicePurchaseResponse>))]
[JsonSerializable(typeof(PassMessage<PropellerPurchaseResponse>))]
[JsonSerializable(typeof(PassMessage<PassVIPBoost>))]
[JsonSerializable(typeof(ConfigMessage<ReroZurerConfig>))]
[JsonSerializable(typeof(ConfigMessage<VadavariReroConfig>))]
internal partial class PassesRecords : JsonSerializerContext;
