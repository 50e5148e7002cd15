using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Friends;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PlayerMiniInfo))]
[JsonSerializable(typeof(InviteMessage))]
[JsonSerializable(typeof(BuddyChallengeInfoMessage))]
[JsonSerializable(typeof(BadWordsConfig))]
internal partial class FriendsRecords : JsonSerializerContext;
