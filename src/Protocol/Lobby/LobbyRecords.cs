using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Lobby;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(AnnouncementDataMessage))]
[JsonSerializable(typeof(LobbyInfoGetMessage))]
[JsonSerializable(typeof(FTUEDataMessage))]
[JsonSerializable(typeof(SkipOnboardingMessage))]
[JsonSerializable(typeof(ConfigMessage<LoadingSceneConfig>))]
[JsonSerializable(typeof(ConfigMessage<PriorityConfig>))]
internal partial class LobbyRecords : JsonSerializerContext;
