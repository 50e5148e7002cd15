using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Coop;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CoOpEventUpdateLastViewProgressPointMessage))]
internal partial class CoopRecords : JsonSerializerContext;
