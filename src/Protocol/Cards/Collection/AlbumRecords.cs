using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Cards;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CardCollectionAlbumDataMessage))]
[JsonSerializable(typeof(CcSalesPackDataMessage))]
[JsonSerializable(typeof(OpenCCCardPackRequestMessage))]
[JsonSerializable(typeof(OpenCCCardPackResponseMessage))]
[JsonSerializable(typeof(UseCCWildCardReqMessage))]
[JsonSerializable(typeof(UseCCWildCardAckMsg))]
[JsonSerializable(typeof(ConvertCCWildCardsToCurrencyReqMessage))]
[JsonSerializable(typeof(ConvertCCWildCardsToCurrencyAckMsg))]
[JsonSerializable(typeof(ConfigMessage<CardCollectionConfig>))]
[JsonSerializable(typeof(ConfigMessage<CardCollectionDispensationConfig>))]
internal partial class AlbumRecords : JsonSerializerContext;
