using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Modes;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ZidaVuvaCharacterConfig))]
internal partial class ZidaVuvaRecords : JsonSerializerContext;
