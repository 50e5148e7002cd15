using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Passes;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ReroZurerDataMessage))]
[JsonSerializable(typeof(VadavariReroDataMessage))]
[JsonSerializable(typeof(ConfigMessage<ReroZurerConfig>))]
[JsonSerializable(typeof(ConfigMessage<VadavariReroConfig>))]
internal partial class PassesRecords : JsonSerializerContext;
