using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Friends;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PlayerMiniInfo))]
[JsonSerializable(typeof(GetProfileMessage))]
[JsonSerializable(typeof(GetProfileAckMessage))]
[JsonSerializable(typeof(InviteMessage))]
[JsonSerializable(typeof(BuddyChallengeInfoMessage))]
[JsonSerializable(typeof(BadWordsConfig))]
[JsonSerializable(typeof(ConfigMessage<AvatarConfig>))]
internal partial class FriendsRecords : JsonSerializerContext;
