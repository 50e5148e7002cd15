namespace Ruzizezare.Client.Platform;

/// <summary>The way to the service Adjust.</summary>
public interface IAdjustBridge
{
    /// <summary>What the service knows this device by; empty if it does not.</summary>
    string AdId { get; }

    /// <summary>What brought the player, as far as the service knows.</summary>
    string Campaign { get; }

    void Start(string appToken);

    void TrackEvent(string eventToken);

    void TrackRevenue(string eventToken, double revenue, string currency, string transactionID);

    void TrackAdRevenue(string source, double revenue, string currency);
}
