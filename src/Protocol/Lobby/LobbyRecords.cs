using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Lobby;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(AnnouncementDataMessage))]
internal partial class LobbyRecords : JsonSerializerContext;
