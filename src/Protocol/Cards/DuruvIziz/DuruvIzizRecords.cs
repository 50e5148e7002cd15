using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Cards;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CardBonusMessage))]
[JsonSerializable(typeof(CardSelectMessage))]
[JsonSerializable(typeof(CardSelectResponseMessage))]
[JsonSerializable(typeof(CardSelectAgainMessage))]
[JsonSerializable(typeof(CardSelectAgainAckMessage))]
internal partial class DuruvIzizRecords : JsonSerializerContext;
