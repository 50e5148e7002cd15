using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Wire;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(WireMessage))]
[JsonSerializable(typeof(RouterJoinMessage))]
[JsonSerializable(typeof(EmptyRequest))]
internal partial class WireRecords : JsonSerializerContext;
