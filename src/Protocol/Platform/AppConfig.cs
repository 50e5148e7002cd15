using System.Net.Mail;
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
    [JsonPropertyName("clients")] public ClientVersions? clients;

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

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables)
    {
        foreach (var (place, version) in new[] { ("clients.oldest", clients?.oldest), ("clients.newest", clients?.newest) })
            if (!string.IsNullOrEmpty(version) && ClientVersions.Read(version) is null)
                yield return new(place, "must be a version like 1.2.0");
        if (ClientVersions.Read(clients?.newest) is { } newest && ClientVersions.Read(clients?.oldest) > newest)
            yield return new("clients.oldest", "must not be above clients.newest, or nobody can play");
    }

    public override IEnumerable<TableFault> FindDoubts()
    {
        if (clients?.newest + clients?.oldest != "" && string.IsNullOrEmpty(addresses?.game))
            yield return new("clients", "needs addresses.game, the page where players get a newer version");
        foreach (var doubt in addresses?.FindDoubts() ?? [])
            yield return doubt;
    }
}

/// <summary>The versions of the game that players come with. Whoever hands out a new one says so here.</summary>
public class ClientVersions
{
    [JsonPropertyName("oldest")] public string? oldest; // that can still play here
    [JsonPropertyName("newest")] public string? newest; // it is offered to players with an older one

    /// <summary>Null for what is none.</summary>
    public static Version? Read(string? text) => Version.TryParse(text, out var version) && version is { Build: >= 0, Revision: < 0 } ? version : null;
}

/// <summary>Where those who hand the game out can be found. What has no address is not offered to players.</summary>
public class OwnAddresses
{
    [JsonPropertyName("game")] public string? game; // the page that has the newest version
    [JsonPropertyName("privacy")] public string? privacy;
    [JsonPropertyName("terms")] public string? terms;
    [JsonPropertyName("support")] public string? support; // of mail
    [JsonPropertyName("partners")] public string? partners; // what those who work for the host do with what they learn of players
    [JsonPropertyName("home")] public string? home; // the host's own page
    [JsonPropertyName("community")] public string? community; // where players meet
    [JsonPropertyName("photos")] public string? photos;

    /// <summary>The game opens nothing else.</summary>
    public static bool IsPage(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http";

    internal IEnumerable<TableFault> FindDoubts()
    {
        foreach (var (name, page) in new[] { ("game", game), ("privacy", privacy), ("terms", terms), ("partners", partners), ("home", home), ("community", community), ("photos", photos) })
            if (!string.IsNullOrEmpty(page) && !IsPage(page))
                yield return new($"addresses.{name}", "must be an address like https://example.org");
        if (!string.IsNullOrEmpty(support) && !(MailAddress.TryCreate(support, out var mail) && mail.Address == support))
            yield return new("addresses.support", "must be a mail address like help@example.org");
    }
}

public class PluginConfigs
{
    [JsonPropertyName("dpLnkPrvdrsCnfg")] public DeepLinkPluginConfig? deepLinkPluginConfig;
    [JsonPropertyName("attrbtnPlgnCnfg")] public AttributionPluginConfig? attributionPluginConfig;
}
