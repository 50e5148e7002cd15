namespace Ruzizezare.Client.Core;

/// <summary>Takes a second off every registered countdown once a second, and the time that the program was away when it comes back.</summary>
public sealed class TickerManager : Singleton<TickerManager>
{
    private readonly List<Ticker> tickersData = [];
    private TimedCall? beat;

    /// <summary>Registering again moves a countdown to the end of the order, it never counts twice.</summary>
    public void RegisterTicker(Ticker ticker)
    {
        beat ??= Every(1, () => ForEach(static ticker => ticker.UpdateTime(1)));
        tickersData.Remove(ticker);
        tickersData.Add(ticker);
    }

    public void DeregisterTicker(Ticker ticker) => tickersData.Remove(ticker);

    public override void OnApplicationResume(float resumedAfterSeconds) => ForEach(ticker => ticker.ComeBack(resumedAfterSeconds));

    /// <summary>Callbacks may register, deregister and fail: each countdown of the moment has its turn once, unless it left meanwhile.</summary>
    private void ForEach(Action<Ticker> step)
    {
        foreach (var ticker in tickersData.ToArray())
        {
            if (!tickersData.Contains(ticker))
                continue;
            try
            {
                step(ticker);
            }
            catch (Exception error)
            {
                Stage.Log.Error(this, "a countdown's callback", error);
            }
        }
    }
}
