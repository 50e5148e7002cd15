using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

/// <summary>The payload URIs under which tables travel. Each feature adds those of its own tables in its own folder.</summary>
[RoutedOn(RouterHeader.User)]
public static partial class ConfigURI
{
    [FromClient<GetConfigMessage>] public const string GetConfig = "GC";
    [FromClient<TableVersionsMessage>, FromServer<WireMessage>] public const string TableVersions = "TBV";
    [FromServer<ConfigMessage<DialogPriorityConfig>>] public const string DialogPriorityConfig = "DPC";
    [FromServer<ConfigMessage<VisibilityConfig>>] public const string VisibilityConfig = "VIC";
    [FromServer<ConfigMessage<UnlockLevelConfig>>] public const string UnlockLevelConfig = "ULC";
}
