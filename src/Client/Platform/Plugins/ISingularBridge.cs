namespace Ruzizezare.Client.Platform;

/// <summary>The way to the service Singular.</summary>
public interface ISingularBridge
{
    void Init(string sdkKey, string sdkSecret, string fcmToken);

    void TrackEvent(string eventToken, IReadOnlyDictionary<string, string> attributionParams);

    void TrackRevenueEvent(double price, string currencyCode, IReadOnlyDictionary<string, string> attributes);

    void TrackAdRevenueEvent(string source, double revenue, string currencyCode);

    /// <summary>Who hears what the service has to say, from any thread.</summary>
    void SetDelegate(ISingularDelegate singularDelegate);

    /// <summary>Answers once, from any thread: with nothing if it cannot make the link.</summary>
    void GenerateDeepLink(string deepLinkUrl, IReadOnlyDictionary<string, string> passthroughParams, Action<string?> onComplete);
}

public interface ISingularDelegate
{
    /// <summary>The game was opened with a link of the service, which carried this.</summary>
    void HandlePassthroughParams(IReadOnlyDictionary<string, string> paramsMap);

    /// <summary>The service has found out what brought the player.</summary>
    void OnDeviceAttributionInfoReceived(IReadOnlyDictionary<string, string> attributionParams);
}
