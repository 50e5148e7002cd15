/*
 * Checks what the app's configuration answers about deep links and attribution, with and without
 * services in its JSON. Each test reads a literal through the wire codec and asks the resulting
 * table.
 */
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Tests;

public class AppConfigTests
{
    /// <summary>
    /// The services are missing at three depths: no plugins at all, plugins without members, and
    /// members that are null.
    /// </summary>
    public static TheoryData<string> WithoutServices() => ["{}", """{"plgnCnfgs":{}}""", """{"plgnCnfgs":{"dpLnkPrvdrsCnfg":null,"attrbtnPlgnCnfg":null}}"""];

    [Theory, MemberData(nameof(WithoutServices))]
    public void WithoutServicesEveryQuestionStillHasAnAnswer(string json)
    {
        var table = Read(json);

        Assert.Equal((DeepLinkSDK.Singular, AttributionSDK.Singular), (table.GetDeepLinkConfigOfActiveProviderType(), table.GetAttributionActiveProviderType()));
        // Without any configuration Adjust stands in for events, whereas a configuration that
        // names none gives an empty list, as the other test shows.
        Assert.Equal([AttributionSDK.Adjust], table.GetActiveEventProviderTypes());
        Assert.Null(table.GetDeepLinkConfigOfActiveProvider());
        Assert.Null(table.GetDeepLinkConfigByProviderType(DeepLinkSDK.Firebase));
    }

    [Fact]
    public void EachServiceHasItsOwnLinksAndNames()
    {
        var table = Read("""
            {"plgnCnfgs":{
              "dpLnkPrvdrsCnfg":{"dpLnkPrvdr":2,"dpLnkPrvdrCnfg":{"7":{},"2":{"GetShareDeepLink":"old","share_deepLink_url":"new","meta_params":{"a":"b"}}}},
              "attrbtnPlgnCnfg":{"actvAttrbtnPrvdr":2,"attrbtnCnfgsByPrvdrs":{"1":{"prvdrvntsByCmmnvntKys":{"APP_OPEN":"x1"}},"2":{}}}}}
            """);

        var links = table.GetDeepLinkConfigOfActiveProvider()!;
        // Of the two keys for the share link the value "new" is taken, and an unknown meta key
        // gives empty text, not null.
        Assert.Equal(("new", "b", ""), (links.GetShareDeepLink, links.GetMetaParamsFromConfigByKey("a"), links.GetMetaParamsFromConfigByKey("c")));
        Assert.Equal([(DeepLinkSDK)7, DeepLinkSDK.Singular], table.pluginConfigs!.deepLinkPluginConfig!.GetAllProviderTypes());
        var attribution = table.pluginConfigs.attributionPluginConfig!;
        Assert.Equal("x1", attribution.GetTrackEventByEventKeyAttributionKey(AttributionSDK.Adjust, "APP_OPEN"));
        // The event is known to provider 1 only, and the active one is 2.
        Assert.Null(attribution.GetTrackEventByEventKey("APP_OPEN"));
        Assert.Empty(table.GetActiveEventProviderTypes());
    }

    private static AppConfig Read(string json) => WireCodec.Read<AppConfig>(System.Text.Encoding.UTF8.GetBytes(json));
}
