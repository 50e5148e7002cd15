using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Progress;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(UnlockSeasonPassTierMessage))]
[JsonSerializable(typeof(SeasonPassRewardsClaimMessage))]
internal partial class SeasonPassRecords : JsonSerializerContext;
