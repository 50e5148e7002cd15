using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Platform;

/// <summary>The services that make links, and the one of them that is in use.</summary>
public class DeepLinkPluginConfig
{
    [JsonPropertyName("dpLnkPrvdr")] public DeepLinkSDK activeDeepLinkProvider;
    [JsonPropertyName("dpLnkPrvdrCnfg")] public Dictionary<int, DeepLinkProviderConfig>? deepLinkConfigsByProviders;

    public DeepLinkSDK GetActiveProviderType() => activeDeepLinkProvider;

    public List<DeepLinkSDK> GetAllProviderTypes() => [.. (deepLinkConfigsByProviders ?? []).Keys.Select(static provider => (DeepLinkSDK)provider)];

    public DeepLinkProviderConfig? GetDeepLinkConfigOfActiveProvider() => GetDeepLinkConfigByProviderType(activeDeepLinkProvider);

    public DeepLinkProviderConfig? GetDeepLinkConfigByProviderType(DeepLinkSDK provider) =>
        deepLinkConfigsByProviders?.GetValueOrDefault((int)provider);
}

/// <summary>What links begin with; what they carry is put behind it.</summary>
public class DeepLinkProviderConfig
{
    // The same addresses once more, for those who read the table under these names.
    [JsonPropertyName("GetInviteDeepLink")] public string? GetInviteDeepLink => inviteDeepLinkUrl;
    [JsonPropertyName("GetShareDeepLink")] public string? GetShareDeepLink => sharDeepLinkUrl;
    [JsonPropertyName("GetDefaultDeepLink")] public string? GetDefaultDeepLink => defaultDeepLinkUrl;

    [JsonPropertyName("default_deepLink_url")] public string? defaultDeepLinkUrl; // to the game itself, shared as it is
    [JsonPropertyName("share_deepLink_url")] public string? sharDeepLinkUrl;
    [JsonPropertyName("invite_deepLink_url")] public string? inviteDeepLinkUrl;
    [JsonPropertyName("meta_params")] public Dictionary<string, string>? meta_params;

    /// <summary>Empty if there is none.</summary>
    public string GetMetaParamsFromConfigByKey(string key) => meta_params?.GetValueOrDefault(key) ?? "";
}
