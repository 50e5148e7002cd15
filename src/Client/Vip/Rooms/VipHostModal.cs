using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Vip;

/// <summary>Opens a table of the player's own: which game, for how much, and whether it can be doubled.</summary>
public sealed class VipHostModal : SlidingPopup
{
    private const float LampSize = 244, LampRise = 160, LightsAfter = .25f, CardsHeight = 470;

    private static readonly StageLocal<bool> isDoublingEnabled = new(static () => true);
    private static readonly RoomType[] modes = [RoomType.Classic, RoomType.Hypergammon];

    private readonly TableLamp lamp = new() { Size = new Vector2(LampSize), Top = -LampRise, IgnoreLayout = true };
    private readonly SlidingTabsHandler modeTabs = new() { Tabs = [new("CLASSIC"), new("HYPERGAMMON")] };
    private readonly BaseCarousel arenas = new() { Height = CardsHeight, PageGap = 24, ArrowsAtDots = true };
    private readonly Toggle doublingSwitch = new() { Name = "Doubling", IsOn = IsDoublingEnabled };
    private readonly List<VipArenaCard> cards = [];

    /// <summary>The next table has the cube as the last one had, until the program ends.</summary>
    public static bool IsDoublingEnabled { get => isDoublingEnabled.Value; private set => isDoublingEnabled.Value = value; }

    /// <summary>The key has just ended turns, and the dearest stake is picked out here.</summary>
    protected override bool TakesEnter => false;

    protected override void Build()
    {
        (showEase, hideEase) = (Eases.OutExpo, Eases.InExpo);
        fadeInFadeOut = false;
        modeTabs.TabSelected += OnModeChange;
        doublingSwitch.Changed += isOn =>
        {
            IsDoublingEnabled = isOn;
            UpdateDoublingInfo();
        };
        Children.Add(container = new SheetFrame
        {
            HasBrassEdge = true,
            Padding = (24, 88, 24, 62),
            Gap = 26,
            Children =
            {
                new Column { Gap = 4, Children = { new Locale("VIP_HOST") { Style = Styles.Title }, new Locale("VIP_HOST_INFO") { Style = Styles.Body, Align = Align.Center, Balances = true } } },
                modeTabs,
                arenas,
                new ListRow
                {
                    Surface = new PanelSurface(),
                    Title = "VIP_CUBE",
                    Detail = "VIP_CUBE_OFF",
                    Picture = new DoublingCube { Value = 2, Size = new Vector2(48) },
                    Children = { doublingSwitch },
                },
                lamp,
                new IconButton(Icons.Close, CloseModal) { Name = "Close", Top = 24, End = 24, IgnoreLayout = true },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.VipOnShowParticularBet] = news =>
        {
            news.GetValue(out string betAmount);
            GoToParticularBet(long.TryParse(betAmount, NumberStyles.None, CultureInfo.InvariantCulture, out var stake) ? stake : 0);
        };
    }

    /// <summary>A player who comes from a game finds the kind that he has just played.</summary>
    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var last = GameManager.I.lastGameConfiguration is { roomType: RoomType.Hypergammon } ? 1 : 0;
        if (modeTabs.selectedTabIndex < 0)
            modeTabs.OnTabSelection(last, sound: false);
        else
            ShowStakes();
        lamp.IsLit = false;
    }

    public override void ShowDone()
    {
        base.ShowDone();
        lamp.LightUp(LightsAfter);
    }

    private RoomType Mode => modes[modeTabs.selectedTabIndex];

    private List<BetOption> Stakes => ConfigManager.I.GetBetConfig(GameMode.Public, Mode, MatchType.None, SuiteType.Vip).GetBetOptions();

    private void OnModeChange(int mode)
    {
        var hasSwitched = cards.Count > 0; // and not only opened the sheet
        ShowStakes();
        if (!hasSwitched)
            return;
        AudioManager.I.PlayEffect(AudioClipNames.arenaCardFlip);
        FirebaseManager.LogEvent(Mode == RoomType.Classic ? "Classic_click" : "Hyper_click");
        cards.ForEach(static card => card.Flip());
    }

    /// <summary>One page for each arena. It opens on the dearest stake that the player can pay, which is also the one that is picked out.</summary>
    private void ShowStakes()
    {
        var stakes = Stakes;
        var dearest = stakes.FindLast(static stake => stake.betAmount <= UserManager.I.userData?.gold) ?? stakes.FirstOrDefault();
        cards.Clear();
        arenas.Initialize(stakes.GroupBy(static stake => stake.arenaID).Select(MakePage));
        arenas.ShowPage(GetPageOf(dearest?.betAmount));
        UpdateDoublingInfo();

        Node MakePage(IEnumerable<BetOption> arena)
        {
            var page = new CustomGridLayout { fixedColumns = 2, cellSize = new Vector2(304, 220) };
            foreach (var stake in arena)
            {
                var card = new VipArenaCard(stake, GoldHeap.Largest * stakes.IndexOf(stake) / Math.Max(1, stakes.Count - 1), isChosen: stake == dearest, () => VipGames.Host(stake, Mode, IsDoublingEnabled));
                cards.Add(card);
                page.Children.Add(card);
            }
            return page;
        }
    }

    /// <summary>Turns to the page where this stake stands.</summary>
    private void GoToParticularBet(long betAmount) => arenas.GoTo(GetPageOf(betAmount));

    /// <summary>A stake that the table lacks leads to the first page.</summary>
    private int GetPageOf(long? betAmount)
    {
        var stakes = Stakes;
        return stakes.Find(stake => stake.betAmount == betAmount) is { } found ? stakes.Select(static stake => stake.arenaID).Distinct().ToList().IndexOf(found.arenaID) : 0;
    }

    private void UpdateDoublingInfo() => cards.ForEach(card => card.UpdateDoublingInfo(IsDoublingEnabled));
}
