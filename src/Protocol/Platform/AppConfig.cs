using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Platform;

/// <summary>The outside services that the client works with. Whatever is not in the table is not used.</summary>
public class AppConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("plgnCnfgs")] public PluginConfigs? pluginConfigs;

    [JsonIgnore] public override int Version => version;

    public DeepLinkSDK GetDeepLinkConfigOfActiveProviderType() =>
        pluginConfigs?.deepLinkPluginConfig?.GetActiveProviderType() ?? DeepLinkSDK.Singular;

    public DeepLinkProviderConfig? GetDeepLinkConfigOfActiveProvider() =>
        pluginConfigs?.deepLinkPluginConfig?.GetDeepLinkConfigOfActiveProvider();

    public DeepLinkProviderConfig? GetDeepLinkConfigByProviderType(DeepLinkSDK provider) =>
        pluginConfigs?.deepLinkPluginConfig?.GetDeepLinkConfigByProviderType(provider);

    public AttributionSDK GetAttributionActiveProviderType() =>
        pluginConfigs?.attributionPluginConfig?.GetActiveProviderType() ?? AttributionSDK.Singular;

    public List<AttributionSDK> GetActiveEventProviderTypes() =>
        pluginConfigs?.attributionPluginConfig?.GetActiveEventProviderTypes() ?? [AttributionSDK.Adjust];
}

public class PluginConfigs
{
    [JsonPropertyName("dpLnkPrvdrsCnfg")] public DeepLinkPluginConfig? deepLinkPluginConfig;
    [JsonPropertyName("attrbtnPlgnCnfg")] public AttributionPluginConfig? attributionPluginConfig;
}
