using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(GetConfigMessage))]
[JsonSerializable(typeof(TableVersionsMessage))]
[JsonSerializable(typeof(ServerEventMessage))]
[JsonSerializable(typeof(UpdateLangMessage))]
[JsonSerializable(typeof(ConfigMessage<DialogPriorityConfig>))]
[JsonSerializable(typeof(ConfigMessage<VisibilityConfig>))]
[JsonSerializable(typeof(ConfigMessage<UnlockLevelConfig>))]
[JsonSerializable(typeof(LanguageConfig))]
internal partial class CoreRecords : JsonSerializerContext;
