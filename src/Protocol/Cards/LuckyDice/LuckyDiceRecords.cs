using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Cards;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ReceiveRezezErerMessage))]
[JsonSerializable(typeof(UseRezezErerMessage))]
[JsonSerializable(typeof(UseRezezErerAckMessage))]
[JsonSerializable(typeof(RezezErerDataMessage))]
[JsonSerializable(typeof(SendRezezErerMessage))]
[JsonSerializable(typeof(SendRezezErerAckMessage))]
[JsonSerializable(typeof(ConfigMessage<RezezErerConfig>))]
internal partial class LuckyDiceRecords : JsonSerializerContext;
