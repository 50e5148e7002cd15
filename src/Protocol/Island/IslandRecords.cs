using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Island;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(IslandMessage<ZedarovOdadirData>))]
[JsonSerializable(typeof(IslandMessage<ZedarovOdadirChestClaimRequest>))]
[JsonSerializable(typeof(IslandMessage<ZedarovOdadirChestClaimResponse>))]
[JsonSerializable(typeof(IslandMessage<ZedarovOdadirAmmoGrantResponse>))]
[JsonSerializable(typeof(IslandMessage<ZedarovOdadirLevelReviveResponse>))]
[JsonSerializable(typeof(IslandMessage<ZedarovOdadirLevelFailedResponse>))]
[JsonSerializable(typeof(IslandMessage<ZedarovOdadirVIPBoost>))]
[JsonSerializable(typeof(ConfigMessage<ZedarovOdadirConfig>))]
internal partial class IslandRecords : JsonSerializerContext;
