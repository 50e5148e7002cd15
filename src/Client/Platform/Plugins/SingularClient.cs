namespace Ruzizezare.Client.Platform;

/// <summary>
/// The game's side of the service Singular. What the service says on threads of its own is heard on the stage's, and each link that is asked for
/// has an answer of its own.
/// </summary>
internal sealed class SingularClient(ISingularBridge bridge) : ISingularDelegate
{
    private readonly Stage stage = Stage.Current;
    private ISingularDelegate? singularDelegate;

    public void Init(string sdkKey, string sdkSecret, string fcmToken, ISingularDelegate singularDelegate)
    {
        this.singularDelegate = singularDelegate;
        bridge.SetDelegate(this);
        bridge.Init(sdkKey, sdkSecret, fcmToken);
        Debug.Log("Singular Init done");
    }

    public void TrackEvent(string eventToken) => bridge.TrackEvent(eventToken, new Dictionary<string, string>());

    public void TrackRevenueEvent(double price, string currencyCode, IReadOnlyDictionary<string, string> attributes) =>
        bridge.TrackRevenueEvent(price, currencyCode, attributes);

    public void TrackAdRevenueEvent(string source, double revenue, string currencyCode) => bridge.TrackAdRevenueEvent(source, revenue, currencyCode);

    /// <summary>Null if the service cannot make the link.</summary>
    public Task<string?> GenerateDeepLink(string url, IReadOnlyDictionary<string, string> passthrough)
    {
        var link = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        bridge.GenerateDeepLink(url, passthrough, answer => link.TrySetResult(answer));
        return link.Task;
    }

    public void HandlePassthroughParams(IReadOnlyDictionary<string, string> paramsMap) => Hear(() => singularDelegate?.HandlePassthroughParams(paramsMap));

    public void OnDeviceAttributionInfoReceived(IReadOnlyDictionary<string, string> attributionParams) =>
        Hear(() => singularDelegate?.OnDeviceAttributionInfoReceived(attributionParams));

    private void Hear(Action news) => stage.Post(() => stage.Log.Guard(null, "news from Singular", news));
}
