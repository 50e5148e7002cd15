using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Cards;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ReceiveRezezErerMessage))]
[JsonSerializable(typeof(ConfigMessage<RezezErerConfig>))]
internal partial class CardsRecords : JsonSerializerContext;
