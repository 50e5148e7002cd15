using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Lobby;

/// <summary>How much gold or how many gems the player has. What he wins flies in and is counted as it lands.</summary>
public sealed class ConsumableButton : BaseComponent
{
    private const float FlightSeconds = .65f, Fan = 100, BumpSeconds = .05f;

    private readonly GameCurrencyType gameCurrencyType;
    private readonly string picture;
    private readonly Counter counter;
    private long localCurrencyValue;   // what shows
    private readonly List<EventDataCurrency> underway = [];
    private bool isAnimating;

    public ConsumableButton(GameCurrencyType gameCurrencyType)
    {
        this.gameCurrencyType = gameCurrencyType;
        picture = gameCurrencyType == GameCurrencyType.Gem ? "gem" : "coin";
        Name = gameCurrencyType.ToString();
        Height = 48;
        Children.Add(counter = new Counter(picture) { Left = 0, Right = 0 });
    }

    /// <summary>What the plus does where the lobby's store could not be seen.</summary>
    public Action? More { get; init; }

    /// <summary>False where the player has no store yet: the figure stands alone.</summary>
    public bool LeadsToMore { get; set; } = true;

    /// <summary>The purse holds this much more already, but the player is to see it come in later.</summary>
    public long StillToCome
    {
        get;
        set
        {
            field = value;
            UpdateCount();
        }
    }

    /// <summary>Leads to the store, where there is one.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        if (!LeadsToMore)
            return;
        if (More != null)
            counter.Clicked += More;
        else if (Stage.Catalog.Find<LobbyPage>(nameof(PageType.StorePage)) != null)
            counter.Clicked += () => EventManager.I.TriggerEvent(EventType.OpenShopType, (int)(gameCurrencyType == GameCurrencyType.Gem ? StoreType.Gem : StoreType.Gold));
    }

    /// <summary>Something still flies in.</summary>
    public bool IsFilling => underway.Count > 0;

    /// <summary>Shows less than the purse holds, until the rest has arrived.</summary>
    public void InitializeLocally(long value)
    {
        isAnimating = true;
        ShowLocalCount(value);
    }

    /// <param name="layer">What flies lives there, and goes with it.</param>
    public void AddCurrency(EventDataCurrency won, Node layer)
    {
        underway.Add(won);
        AudioManager.I.PlayEffect(AudioClipNames.coinBurst);
        new CoinStream { Picture = picture, Seconds = FlightSeconds, Fan = Fan, Landed = Arrive }
            .Fly(layer, won.originPos, counter.Find<Sprite>()!.WorldPosition);

        void Arrive(int number)
        {
            if (number == 1)
                AudioManager.I.PlayEffect(AudioClipNames.coinFlow);
            Land(won, isLast: number == CoinStream.Coins);
        }
    }

    /// <summary>A player who does not wait for the flights has it all at once.</summary>
    public void FinishFlights()
    {
        foreach (var won in underway.ToArray())
            Land(won, isLast: true);
        isAnimating = false;
        UpdateCount();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ConsumableUpdated] = _ => UpdateCount();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        UpdateCount();
    }

    private void Land(EventDataCurrency won, bool isLast)
    {
        if (isLast)
            underway.Remove(won);
        isAnimating = !isLast || underway.Count > 0;
        ShowLocalCount(isAnimating ? localCurrencyValue + won.grant / CoinStream.Coins : GetUserCurrency());
        Stage.Tweens.KillAll(counter);
        new Sequence().Append(counter.ScaleTo(1.1f, BumpSeconds)).Append(counter.ScaleTo(1, BumpSeconds)).For(counter);
        if (!isLast)
            return;
        AudioManager.I.PlayEffect(AudioClipNames.coinEndTing);
        won.callback?.Invoke();
    }

    private void UpdateCount()
    {
        if (!isAnimating)
            ShowLocalCount(GetUserCurrency());
    }

    private void ShowLocalCount(long value)
    {
        localCurrencyValue = value;
        counter.Text = NumberFormatter.ToSimpleK(value);
    }

    private long GetUserCurrency() => (gameCurrencyType, UserManager.I.userData) switch
    {
        (GameCurrencyType.Gem, { } user) => user.gems - user.Unseen.Gems - StillToCome,
        (GameCurrencyType.Gold, { } user) => user.gold - user.Unseen.Gold - StillToCome,
        _ => 0,
    };
}
