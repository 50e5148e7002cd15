using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Platform;

/// <summary>The outside services that the client works with. Whatever is not in the table is not used.</summary>
[ConfigType(62)]
public class AppConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("plgnCnfgs")] public PluginConfigs? pluginConfigs;
    [JsonPropertyName("addresses")] public OwnAddresses? addresses;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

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

/// <summary>Where those who hand the game out can be found. What has no address is not offered to players.</summary>
public class OwnAddresses
{
    [JsonPropertyName("game")] public string? game; // the page that has the newest version
    [JsonPropertyName("privacy")] public string? privacy;
    [JsonPropertyName("terms")] public string? terms;
    [JsonPropertyName("support")] public string? support; // of mail
}

public class PluginConfigs
{
    [JsonPropertyName("dpLnkPrvdrsCnfg")] public DeepLinkPluginConfig? deepLinkPluginConfig;
    [JsonPropertyName("attrbtnPlgnCnfg")] public AttributionPluginConfig? attributionPluginConfig;
}
