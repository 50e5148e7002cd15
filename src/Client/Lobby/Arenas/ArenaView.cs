using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>The way into a public game: one page for each arena, with the stakes that are played there.</summary>
public sealed partial class ArenaView : BaseComponent
{
    private const float PageWidth = 520, Gap = 18, DotsHeight = 26;

    /// <summary>With less room beside the view only the edges of the neighbours are seen.</summary>
    private const float RoomForNeighbours = 60;
    private const int TapsUntilHePlays = 10000;

    private readonly BaseCarousel scrollSnap = new() { Inset = 0, PageWidth = PageWidth, PageGap = Gap, HasArrows = false };
    private readonly List<Arena> arenas = [];
    private ArenaNeighbours neighbours = null!;
    private Node before = null!, after = null!;
    private int shownLevel; // of the player, by which the stakes are open
    private bool showsAllIn;

    protected override void Build()
    {
        Children.Add(neighbours = new ArenaNeighbours(() => Position, TurnTo, PageWidth) { Left = 0, Right = 0, Top = 0, Bottom = DotsHeight });
        Children.Add(scrollSnap);
        Children.Add([before = new Strip(() => TurnTo((scrollSnap.currentIndex + arenas.Count - 1) % arenas.Count)) { Start = 0 }, after = new Strip(() => TurnTo((scrollSnap.currentIndex + 1) % arenas.Count)) { End = 0 }]);
    }

    protected override void Update()
    {
        base.Update();
        // In a wide window the neighbours take their clicks themselves.
        before.Active = after.Active = arenas.Count > 1 && Stage.Side <= RoomForNeighbours;
        // Only the card in the middle has something to say; the others are pictures behind it.
        foreach (var (number, arena) in arenas.Index())
            arena.Alpha = Math.Clamp(1.1f - 2.5f * Math.Abs(ArenaNeighbours.StepsTo(number, Position, arenas.Count)), 0, 1);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // A player who comes back from a game finds the kind that he has just played.
        if (GameManager.I.lastGameConfiguration is { roomType: RoomType.Hypergammon })
            currentMode = ArenaMode.Hyper;
        ShowStakes();
        scrollSnap.PageChanged += Arrive;
        ShowDefaultArena();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // While another page of the lobby showed, nothing was heard of a new level, nor of the purse.
        if (shownLevel != UserManager.I.GetCurrentLevel())
            ShowStakesAnew();
        FollowPurse();
    }

    private void FollowPurse()
    {
        // A stake that is just being paid comes back if nobody is found.
        if (!ScreenState.I.IsMatching && showsAllIn != (AllInStake != null))
            ShowStakesAnew();
    }

    private void ShowStakesAnew()
    {
        ShowStakes();
        SetArena(scrollSnap.currentIndex);
    }

    /// <summary>The two kinds of game need not be played for the same stakes, nor at the same places.</summary>
    private void ShowStakes()
    {
        shownLevel = UserManager.I.GetCurrentLevel();
        var places = GetStakes().GroupBy(static stake => stake.arenaDisplayName ?? "").Select(static stakes => stakes.ToArray()).ToArray();
        if (!places.Select(static stakes => stakes[0].arenaDisplayName ?? "").SequenceEqual(arenas.Select(static arena => arena.Name)))
        {
            arenas.Clear();
            arenas.AddRange(places.Select(stakes => new Arena(this, stakes[0].arenaDisplayName ?? "", stakes[0].arenaName)));
            scrollSnap.Initialize(arenas);
            neighbours.Show(places.Select(static stakes => stakes[0].arenaName));
        }
        foreach (var (arena, stakes) in arenas.Zip(places))
            arena.Show(stakes);
    }

    /// <summary>A player who may go all in finds that in the place of the highest stake.</summary>
    private List<BetOption> GetStakes()
    {
        List<BetOption> stakes = [.. GetBetConfigForCurrentMode().GetBetOptions()];
        showsAllIn = AllInStake != null;
        if (AllInStake is { } allIn)
        {
            allIn.arenaDisplayName ??= stakes[^1].arenaDisplayName;
            stakes[^1] = allIn;
        }
        return stakes;
    }

    /// <summary>For whoever can't pay the highest stake right now.</summary>
    private BetOption? AllInStake
    {
        get
        {
            var table = GetBetConfigForCurrentMode();
            return table.GetBetOptions() is [.., var highest] && !CanPay(highest) ? table.GetBetOptionForAllIn() : null;
        }
    }

    /// <summary>With gold or a free ticket.</summary>
    internal bool CanPay(BetOption stake) => UserManager.I.userData?.gold >= stake.betAmount || HasTicketFor(stake);

    internal bool HasTicketFor(BetOption stake) => UserManager.I.userData?.HasTicketFor(ConfigFor(stake)) == true;

    internal GameConfiguration ConfigFor(BetOption stake) => new()
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = GetCurrentRoomType(),
        roomCost = stake.betAmount,
        isAllInBet = stake.isAllInBet,
        isRemoteGame = true,
        gameStartSource = GameStartSource.Lobby,
    };

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ConsumableUpdated] = _ => FollowPurse();
        eventsToListen[EventType.ArenaViewUpdated] = _ =>
        {
            FollowPurse();
            ShowDefaultArena();
        };
        eventsToListen[EventType.OnShowParticularBet] = data =>
        {
            data.GetValue(out string stake);
            GoTo(long.TryParse(stake, out var betAmount) ? betAmount : 0);
        };
        // A tester has another level now, so other stakes are open.
        eventsToListen[EventType.OnCustomUpdateMessageResponse] = _ => ShowStakesAnew();
        eventsToListen[EventType.InitHyperMode] = _ => InitHyperMode();
        eventsToListen[EventType.InitClassicMode] = _ => InitClassicMode();
    }

    /// <summary>Explains the first free ticket that the player sees.</summary>
    public static bool IntroduceTicket() => Centered?.Cards.Any(static card => card.ShowFreeTicketFTUE()) == true;

    /// <summary>The hand leads a new player to his first game, once.</summary>
    public static void ShowFirstGameNudge()
    {
        if (GamePrefs.GetBool(Prefs.PostOnboardingFtueShown) || Centered?.Cards.FirstOrDefault() is not { } card)
            return;
        GamePrefs.SetBool(Prefs.PostOnboardingFtueShown, true);
        GamePrefs.Flush();
        EventManager.I.TriggerEvent(EventType.ShowFTUE, new EventDataGuide
        {
            FindPlaces = () => (GuideHandler.BesideTextOf(card.StartButton), GuideHandler.BesideTextOf(card.StartButton)),
            tapCount = TapsUntilHePlays,
            handFtueAnimType = HandFtueAnimType.newAnim,
        });
    }

    private static Arena? Centered => Stage.Current.Scenes.Active?.FindAll<Arena>().FirstOrDefault(static arena => arena is { IsActive: true, TakesInput: true });

    private void ShowDefaultArena() => SetArena(GetDefaultArenaIndexToShow());

    /// <summary>Only the page in the middle takes taps: one on a neighbour would start a game that the player hardly sees.</summary>
    private void SetArena(int index)
    {
        scrollSnap.ShowPage(index);
        if (index < arenas.Count)
            Outside.Place = arenas[index].Stakes[0].arenaName ?? "";
        for (var i = 0; i < arenas.Count; i++)
            arenas[i].IsCentered = i == index;
    }

    private int GetDefaultArenaIndexToShow() => UserManager.I.userData switch
    {
        { showIncreasingBetOrder: > 0 and var order } => GetDefaultPlayableArenaIndex(order),
        _ => 0,
    };

    /// <summary>The arena of the highest stake that the player can pay and has reached.</summary>
    /// <param name="typeOfDefaultBet">With 2 the player is led to a lower one, unless a free ticket waits.</param>
    private int GetDefaultPlayableArenaIndex(int typeOfDefaultBet)
    {
        var user = UserManager.I.userData!;
        var level = ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(user.xp);
        var highest = GetBetConfigForCurrentMode().GetBetOptions().LastOrDefault(stake =>
            CanPay(stake) && (!user.betLevelLock || level >= stake.unlockLevel));
        if (highest == null)
            return 0;
        var index = GetArenaIndexForBet(highest.betAmount);
        var leadsLower = typeOfDefaultBet == 2 && !HasTicketFor(highest);
        return leadsLower ? Math.Max(0, index - 1) : index;
    }

    /// <summary>The short game has fewer stakes. What it lacks is played in the classic one.</summary>
    private void GoTo(long betAmount)
    {
        if (GetBetConfigForCurrentMode().GetBetOption(betAmount) == null)
            InitClassicMode();
        SetArena(GetArenaIndexForBet(betAmount));
    }

    /// <summary>By the place's name: all-in may lie where the stake was.</summary>
    private int GetArenaIndexForBet(long betAmount)
    {
        var place = GetBetConfigForCurrentMode().GetBetOption(betAmount)?.arenaDisplayName;
        return Math.Max(0, arenas.FindIndex(arena => arena.Name == place));
    }
}
