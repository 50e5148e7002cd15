using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Platform;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(AdRewardAckMessage))]
[JsonSerializable(typeof(ConfigMessage<AdRewardConfig>))]
internal partial class PlatformRecords : JsonSerializerContext;
