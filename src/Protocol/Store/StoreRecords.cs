using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Store;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(StoreOption))]
internal partial class StoreRecords : JsonSerializerContext;
