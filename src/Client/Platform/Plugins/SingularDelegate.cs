/*
 * Receives the news that SingularClient has brought over to the stage's thread: a link's payload
 * goes on to DeepLinkManager, while campaign and network are kept in GamePrefs for SingularAdapter
 * to read.
 */
namespace Ruzizezare.Client.Platform;

/// <summary>Hears what the service Singular has to say.</summary>
internal sealed class SingularDelegate : ISingularDelegate
{
    private const string CAMPAIGN_NAME = "campaign_name", NETWORK = "network";

    public void HandlePassthroughParams(IReadOnlyDictionary<string, string> paramsMap)
    {
        // A link that carries no payload is passed over.
        if (paramsMap.TryGetValue(ShareLink.PayloadKey, out var payload))
            DeepLinkManager.I.OnDynamicLinkReceived(ShareLink.PayloadKey, payload);
    }

    /// <summary>The next sign-in tells the server of it.</summary>
    public void OnDeviceAttributionInfoReceived(IReadOnlyDictionary<string, string> attributionParams)
    {
        Keep(CAMPAIGN_NAME, Prefs.SingularCampaign);
        Keep(NETWORK, Prefs.SingularNetwork);
        GamePrefs.Flush();

        void Keep(string name, string pref)
        {
            // A missing or empty value leaves the stored one alone: with campaign_name "spring"
            // and network "", the campaign is replaced and the network stays.
            if (attributionParams.GetValueOrDefault(name) is not { Length: > 0 } value)
                return;
            GamePrefs.SetString(pref, value);
            FeatureLogger.LogProdInfo(FeatureLogger.Feature.Core, $"The player was brought by the {name} {value}");
        }
    }
}
