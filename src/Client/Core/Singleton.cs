namespace Ruzizezare.Client.Core;

/// <summary>
/// Base of every manager: one per stage, made on first access, and kept when scenes change. It can own countdowns and hears how long the
/// program was away.
/// </summary>
public abstract class Singleton<T> : BaseComponent where T : Singleton<T>, new()
{
    private static readonly StageLocal<T?> instance = new(static () => null);

    private readonly List<Ticker> tickers = [];
    private double lastPause;

    /// <summary>The manager, for code that may run while the stage is torn down: then there is none once it is gone.</summary>
    public static T? Instance
    {
        get
        {
            if (instance.Value is { IsAlive: true } there)
                return there;
            if (Stage.Current.IsQuitting)
                return null;
            var made = new T { Name = typeof(T).Name };
            instance.Value = made;
            Stage.Current.Scenes.Lasting.Children.Add(made);
            return made;
        }
    }

    /// <summary>The manager, for all other code.</summary>
    public static T I => Instance!;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (instance.Value is { IsAlive: true } there && there != this)
        {
            Destroy();
        }
        else if (instance.Value != this)
        {
            instance.Value = (T)this;
            MoveTo(Stage.Scenes.Lasting);
        }
        RegisterTickers();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        ClearTickers();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            lastPause = Stage.RealTime;
        else
            OnApplicationResume((float)(Stage.RealTime - lastPause));
    }

    /// <summary>The program is back after this many real seconds.</summary>
    public virtual void OnApplicationResume(float resumedAfterSeconds)
    {
    }

    /// <summary>Calls <see cref="AddTicker"/> for each of the manager's countdowns.</summary>
    protected virtual void RegisterEventsToTicker()
    {
    }

    /// <summary>Lists a countdown as the manager's own. It runs from the next <see cref="RegisterTickers"/> on.</summary>
    protected void AddTicker(Ticker ticker)
    {
        if (!tickers.Contains(ticker))
            tickers.Add(ticker);
    }

    protected void RegisterTickers()
    {
        RegisterEventsToTicker();
        foreach (var ticker in tickers)
            TickerManager.Instance?.RegisterTicker(ticker);
    }

    protected void ClearTickers()
    {
        foreach (var ticker in tickers)
            TickerManager.Instance?.DeregisterTicker(ticker);
        tickers.Clear();
    }
}
