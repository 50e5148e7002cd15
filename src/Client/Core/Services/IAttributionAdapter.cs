namespace Ruzizezare.Client.Core;

/// <summary>A service that knows which campaign brought a player, and is told what became of him.</summary>
public interface IAttributionAdapter
{
    /// <summary>Starts the service unless it runs.</summary>
    void Init();

    /// <summary>Starts the service, also when it runs: it looks for news after every time away.</summary>
    void InitSDK();

    /// <param name="eventName">The service's own name for it.</param>
    void TrackEvent(string eventName);

    /// <summary>An advertiser has paid for a look at an advert.</summary>
    void TrackAdRevenue(string source, double revenue, string currencyCode);

    /// <summary>The player has bought something.</summary>
    void TrackRevenueEvent(string eventName, double amount, string currency, string transactionID);

    /// <summary>What the service knows this device by.</summary>
    string GetAdId();

    string GetCampaign();

    string GetNetwork();
}
