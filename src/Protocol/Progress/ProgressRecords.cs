using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Progress;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SeasonPassDataMessage))]
[JsonSerializable(typeof(XpBoostDataMessage))]
[JsonSerializable(typeof(OnARollDataMessage))]
[JsonSerializable(typeof(GetDailyLoginDataUpdateMessage))]
[JsonSerializable(typeof(ClaimDailyLoginRewardMessage))]
[JsonSerializable(typeof(DailyLoginAdRewardAckMessage))]
[JsonSerializable(typeof(ConfigMessage<SeasonPassConfig>))]
[JsonSerializable(typeof(ConfigMessage<XpBoostConfig>))]
[JsonSerializable(typeof(ConfigMessage<DailyLoginRewardConfig>))]
[JsonSerializable(typeof(ConfigMessage<VipDailyLoginConfig>))]
[JsonSerializable(typeof(ConfigMessage<DailyQuestConfig>))]
internal partial class ProgressRecords : JsonSerializerContext;
