using System.Text.Json.Serialization;

namespace Ruzizezare.Server.Progress;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(XpBoostRecord))]
[JsonSerializable(typeof(OnARollRecord))]
internal sealed partial class StreakRecords : JsonSerializerContext;
