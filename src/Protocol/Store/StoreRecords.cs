using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Store;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(StoreOption))]
[JsonSerializable(typeof(EverLastSaleDataMessage))]
[JsonSerializable(typeof(EverLastSaleRefreshMessage))]
[JsonSerializable(typeof(EverLastSaleClaimResponseMessage))]
[JsonSerializable(typeof(ConfigMessage<EverLastSaleConfig>))]
[JsonSerializable(typeof(ConfigMessage<StoreConfig>))]
[JsonSerializable(typeof(CreatePaymentIDMessage))]
[JsonSerializable(typeof(CreatePaymentIDAckMessage))]
[JsonSerializable(typeof(CompletePurchaseMessage))]
[JsonSerializable(typeof(CompletePurchaseAckMessage))]
[JsonSerializable(typeof(TestPurchaseMessage))]
[JsonSerializable(typeof(InitiatePurchaseRequestMessage))]
[JsonSerializable(typeof(InitiatePurchaseResponseMessage))]
[JsonSerializable(typeof(GetPurchaseMessage))]
[JsonSerializable(typeof(LowGoldPackMessage))]
[JsonSerializable(typeof(TestSaleMessage))]
[JsonSerializable(typeof(EdlpDataMessage))]
[JsonSerializable(typeof(CollectiblesInSalesDataMessage))]
[JsonSerializable(typeof(ConfigMessage<CollectiblesInSaleConfig>))]
[JsonSerializable(typeof(ConfigMessage<EdlpConfig>))]
[JsonSerializable(typeof(ConfigMessage<BnGnSaleConfig>))]
[JsonSerializable(typeof(ConfigMessage<ThemeConfig>))]
internal partial class StoreRecords : JsonSerializerContext;
