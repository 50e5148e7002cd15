using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Wire;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(WireMessage))]
[JsonSerializable(typeof(RouterJoinMessage))]
internal partial class WireRecords : JsonSerializerContext;
