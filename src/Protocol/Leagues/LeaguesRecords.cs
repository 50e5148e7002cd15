using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Leagues;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(GetLeaderboardResult))]
[JsonSerializable(typeof(LeagueMessage))]
internal partial class LeaguesRecords : JsonSerializerContext;
