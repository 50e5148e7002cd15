using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Cards;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(UseCCWildCardReqMessage))]
internal partial class CardsRecords : JsonSerializerContext;
