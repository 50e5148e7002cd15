using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Lobby;

/// <summary>One stake: what it costs, what it can bring, and the button that starts a game for it.</summary>
public sealed partial class ArenaCard(ArenaView view) : BaseComponent
{
    private const string Unlocked = "bet:";
    private const float PopSeconds = .3f;

    private BetOption? betOption;
    private int cardIndex;
    private bool isTutorialRunning;   // the lock is just opening

    /// <summary>Where it is kept that the player has seen this stake open. Both kinds of game share it.</summary>
    public static string UnlockKey(BetOption stake) => Unlocked + stake.betAmount.ToString(CultureInfo.InvariantCulture);

    public void Initialize(BetOption? stake, int index)
    {
        if (stake == null)
        {
            Debug.LogError("ArenaCard.Initialize: betOption is null, cannot initialize");
            return;
        }
        (betOption, cardIndex) = (stake, index);
        startBtn.Kind = index == 0 ? ButtonKind.Main : ButtonKind.Second;
        ShowLock(IsLocked(stake) ? stake : null);
        ShowStake(stake);
        UpdateBetTicketUI();
        startBtn.Interactable = true;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.DisableStart] = _ => startBtn.Interactable = false;
        eventsToListen[EventType.DisappearAnimationIsOver] = _ => startBtn.Interactable = true;
        eventsToListen[EventType.ArenaViewUpdated] = _ => UpdateBetTicketUI();
        eventsToListen[EventType.ConsumableUpdated] = _ => ShowPrize();
        // The events that a stake brings something for read the same message.
        eventsToListen[EventType.OnLobbyInfoGet] = _ => After(0, () =>
        {
            if (betOption != null)
                ShowFigures(betOption);
        });
        eventsToListen[EventType.LocaleChange] = _ => Initialize(betOption, cardIndex);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        FeatureManager.I.Changed += UpdateFigures;
        UpdateFigures();
    }

    protected override void OnDisable()
    {
        FeatureManager.Instance?.Changed -= UpdateFigures;
        base.OnDisable();
    }

    /// <summary>Events begin and end while the player looks.</summary>
    private void UpdateFigures()
    {
        if (betOption is { } stake)
            ShowFigures(stake);
    }

    /// <summary>Opens the lock before the player's eyes, the first time that he meets a stake that his level allows.</summary>
    public void UnlockArena()
    {
        if (betOption is not { } stake || isTutorialRunning || !IsLocked(stake) || !IsReached(stake))
            return;
        GamePrefs.SetBool(UnlockKey(stake), true);
        GamePrefs.Flush();
        isTutorialRunning = true;
        OpenLock(() =>
        {
            ShowLock(null);
            isTutorialRunning = false;
        });
    }

    /// <summary>The server takes no stake above the player's level, if it looks at that.</summary>
    internal static bool IsAllowed(BetOption stake) => UserManager.I.userData is not { betLevelLock: true } || IsReached(stake);

    private static bool IsReached(BetOption stake) => UserManager.I.GetCurrentLevel() >= stake.unlockLevel;

    /// <summary>No player had to rise for the stakes of the first level, so they are simply there.</summary>
    private static bool IsLocked(BetOption stake) =>
        UserManager.I.userData is { betLevelLock: true }
        && !(IsReached(stake) && (stake.unlockLevel <= 1 || GamePrefs.GetBool(UnlockKey(stake))));

    private void ShowStake(BetOption stake)
    {
        if (stake.isAllInBet)
            betAmt.Text = LocaleManager.I.GetLocaleString("ALL_IN");
        else
            betAmt.Text = NumberFormatter.ToSimpleK(stake.betAmount);
        ShowPrize();
        ShowFigures(stake);
    }

    /// <summary>A player who goes all in plays for what is in his purse now.</summary>
    private void ShowPrize()
    {
        if (betOption is not { } stake)
            return;
        var cost = stake.isAllInBet ? Math.Max(stake.betAmount, UserManager.I.userData?.GetSeen(GameCurrencyType.Gold) ?? 0) : stake.betAmount;
        winAmount.Text = NumberFormatter.ToSimpleK(view.ConfigFor(stake).GetWinAmount(cost, WinType.Normal));
    }

    /// <summary>Experience, where a game here brings more of it than elsewhere.</summary>
    internal static ArenaFigure? ExperienceOf(BetOption stake)
    {
        if (UserManager.I.arenaXpBoosterCohort == 1)
            return new("xp", $"+{stake.xpPoints.ToString("0.##", CultureInfo.CurrentCulture)} XP");
        return stake.xpMultiplier > 1 ? new("xp", LocaleManager.I.GetLocaleString("XP_TIMES", ("NMBR", stake.xpMultiplier.ToString("0.##", CultureInfo.CurrentCulture)))) : null;
    }

    /// <summary>How high the cube can climb.</summary>
    private static ArenaFigure? DoublingOf(BetOption stake) => stake.HighestDoubling > 1 ? new("cube", string.Create(CultureInfo.InvariantCulture, $"×{stake.HighestDoubling}")) : null;

    private void UpdateBetTicketUI()
    {
        var hasTicket = betOption is { } stake && view.HasTicketFor(stake);
        if (hasTicket && !ticket.Active && IsActive)
            ticket.ScaleUpAndActivate(PopSeconds);
        else
            ticket.Active = hasTicket;
    }

    /// <summary>Says what a free ticket is, once. False if there is nothing to say.</summary>
    public bool ShowFreeTicketFTUE()
    {
        if (!ticket.Active || !IntroductionMemory.IsNew(Prefs.FreeTicketFTUE))
            return false;
        EventManager.I.TriggerEvent(EventType.TriggerFTUE, new EventDataFTUE(this, "FREE_TICKET_INFO") { prefKey = Prefs.FreeTicketFTUE, tutorialType = TutorialType.FreeTicketFTUE });
        return true;
    }

    /// <summary>Where the hand points that leads to a first game.</summary>
    public Node StartButton => startBtn;
}
