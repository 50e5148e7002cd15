using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Lobby;

/// <summary>How much gold or how many gems the player has. What he wins flies in and is counted as it lands.</summary>
public sealed class ConsumableButton : BaseComponent
{
    private const float FlightSeconds = .65f, Fan = 100, BumpSeconds = .05f;

    /// <summary>Longer than the answer takes that tells why something has come, also if the line had to be mended for it.</summary>
    private const double Patience = 2;

    private readonly GameCurrencyType gameCurrencyType;
    private readonly string picture;
    private readonly Counter counter;
    private readonly List<Flight> underway = [];
    private double lastBusy;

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

    /// <summary>Whether the page on which it stands is about to show what has come.</summary>
    public Func<bool>? IsFilledSoon { get; set; }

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

    /// <param name="layer">What flies lives there, and goes with it.</param>
    public void AddCurrency(EventDataCurrency won, Node layer)
    {
        var flight = new Flight(won);
        underway.Add(flight);
        UserManager.I.userData?.Expect(gameCurrencyType, underway.Sum(static one => one.Left));
        AudioManager.I.PlayEffect(AudioClipNames.coinBurst);
        new CoinStream { Picture = picture, Seconds = FlightSeconds, Fan = Fan, Landed = Arrive }
            .Fly(layer, won.originPos, counter.Find<Sprite>()!.WorldPosition);

        void Arrive(int number)
        {
            if (number == 1)
                AudioManager.I.PlayEffect(AudioClipNames.coinFlow);
            Land(flight, number);
        }
    }

    /// <summary>A player who does not wait for the flights has it all at once.</summary>
    public void FinishFlights()
    {
        foreach (var flight in underway.ToArray())
            Land(flight, CoinStream.Coins);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ConsumableUpdated] = _ => UpdateCount();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        lastBusy = Stage.RealTime;
        UpdateCount();
    }

    /// <summary>What nobody shows flies in by itself.</summary>
    protected override void Update()
    {
        base.Update();
        if (UserManager.I.userData is not { } user || user.GetUnseen(gameCurrencyType) is var unseen && (unseen == 0 || !IsInSight))
            lastBusy = Stage.RealTime;
        else if (unseen < 0)
            user.See(gameCurrencyType, unseen);
        else if (Stage.RealTime - lastBusy > Patience)
            ModalManager.I.OpenHudAnimModal([.. new[] { GameCurrencyType.Gold, GameCurrencyType.Gem }.Select(type => new EventDataCurrency { type = type, grant = user.GetUnseen(type) })]);
    }

    /// <summary>The player looks at this purse, and nothing else is about to fill it. At a table it could tell of a game's end before the board does.</summary>
    private bool IsInSight => IsFilledSoon?.Invoke() != true && GameHelper.IsActiveScene(SceneNames.Home) && !ScreenState.I.IsMatching && !ScreenState.I.IsAdOpen
        && !ModalManager.I.IsModalOnScreen(ModalNames.HudAnimModal) && WaitlistManager.I.GetCountByType(WaitlistType.Reward) == 0
        && (FindParent<BaseModal>() is { } page ? ModalManager.I.IsTopModal(page) : !ModalManager.I.IsScreenCovered);

    /// <param name="coins">So many have landed.</param>
    private void Land(Flight flight, int coins)
    {
        UserManager.I.userData?.See(gameCurrencyType, flight.Land(coins));
        Stage.Tweens.KillAll(counter);
        new Sequence().Append(counter.ScaleTo(1.1f, BumpSeconds)).Append(counter.ScaleTo(1, BumpSeconds)).For(counter);
        if (coins < CoinStream.Coins)
            return;
        underway.Remove(flight);
        AudioManager.I.PlayEffect(AudioClipNames.coinEndTing);
        flight.Won.callback?.Invoke();
    }

    private void UpdateCount() => counter.Text = NumberFormatter.ToSimpleK(UserManager.I.userData?.GetSeen(gameCurrencyType) ?? 0);

    private sealed class Flight(EventDataCurrency won)
    {
        public readonly EventDataCurrency Won = won;

        public long Left { get; private set; } = won.grant;

        /// <summary>Returns what the last coin has brought.</summary>
        public long Land(int coins)
        {
            var before = Left;
            Left = Won.grant - Won.grant * coins / CoinStream.Coins;
            return before - Left;
        }
    }
}
