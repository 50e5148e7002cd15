using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Modes;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ConfigMessage<ZidaVuvaConfig>))]
internal partial class ModesRecords : JsonSerializerContext;
