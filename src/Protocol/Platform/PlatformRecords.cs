using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Platform;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(GetAdRewardMessage))]
[JsonSerializable(typeof(AdRewardAckMessage))]
[JsonSerializable(typeof(InterstitialAdsStatMessage))]
[JsonSerializable(typeof(RerollAdModalSurfaceMessage))]
[JsonSerializable(typeof(ConfigMessage<AdRewardConfig>))]
[JsonSerializable(typeof(ConfigMessage<AppConfig>))]
[JsonSerializable(typeof(ConfigMessage<AttPopUpConfig>))]
[JsonSerializable(typeof(ConfigMessage<AppReviewConfig>))]
[JsonSerializable(typeof(ReviewStatDataMessage))]
[JsonSerializable(typeof(ShareData))]
[JsonSerializable(typeof(PayloadObject))]
internal partial class PlatformRecords : JsonSerializerContext;
