using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Store;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(StoreOption))]
[JsonSerializable(typeof(EverLastSaleDataMessage))]
[JsonSerializable(typeof(ConfigMessage<EverLastSaleConfig>))]
internal partial class StoreRecords : JsonSerializerContext;
