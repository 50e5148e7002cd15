using System.Text.Json.Serialization;

namespace Ruzizezare.Server.Friends;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(Relations))]
[JsonSerializable(typeof(LobbyChat.Mail))]
[JsonSerializable(typeof(MetPlayers))]
[JsonSerializable(typeof(InviteMeter.InvitedPlayers))]
[JsonSerializable(typeof(InviteMeter.Invitation))]
internal sealed partial class FriendRecords : JsonSerializerContext;
