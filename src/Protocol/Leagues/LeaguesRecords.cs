using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Leagues;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(GetLeaderboardResult))]
[JsonSerializable(typeof(LeagueMessage))]
[JsonSerializable(typeof(StartZeduRovodiRaceMessage))]
internal partial class LeaguesRecords : JsonSerializerContext;
