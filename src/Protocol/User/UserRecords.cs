using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.User;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(UserGetMessage))]
[JsonSerializable(typeof(UserGetError))]
[JsonSerializable(typeof(UserPayloadMessage))]
[JsonSerializable(typeof(MissedGameMessage))]
[JsonSerializable(typeof(CustomUpdateMessage))]
[JsonSerializable(typeof(NameChangeMessage))]
[JsonSerializable(typeof(CountryChangeMessage))]
[JsonSerializable(typeof(LevelledUpMessage))]
[JsonSerializable(typeof(AvatarChangeMessage))]
[JsonSerializable(typeof(ChangeAckMessage))]
[JsonSerializable(typeof(ExperienceSwitchMessage))]
[JsonSerializable(typeof(ConfigMessage<LevelConfig>))]
[JsonSerializable(typeof(CountryConfig))]
[JsonSerializable(typeof(SwitchesConfig))]
internal partial class UserRecords : JsonSerializerContext;
