using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Lobby;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(AnnouncementDataMessage))]
[JsonSerializable(typeof(LobbyInfoGetMessage))]
[JsonSerializable(typeof(FTUEDataMessage))]
internal partial class LobbyRecords : JsonSerializerContext;
