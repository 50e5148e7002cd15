namespace Ruzizezare.Client.Ui;

public enum WaitlistType
{
    None = 0,
    PurchaseComplete = 1,
    LobbyChatToast = 2,
    InAppReview = 3,
    FTUE = 4,
    AutoPopup = 5,
    FeatureProgress = 6,
    Levelup = 7,
    Reward = 8,
    Invitometer = 9,
    GameEndScreen = 10,
    EventCallout = 11,
    FtueCheck = 12,
    LeaderboardRank = 13,
    AdsManager = 14,
    TrophyRoad = 15,
    ExperienceSwitch = 16,

    /// <summary>To a friend's table.</summary>
    Invitation = 17,
}

public enum Priority { NORMAL = 0, HIGH = 1, FORCED = 2 }

/// <summary>When a waiting action may run.</summary>
public sealed record WaitListRequirement
{
    /// <summary>Only in this scene; empty means any.</summary>
    public string sceneName { get; init; } = "";

    /// <summary>Seconds from the first moment in that scene.</summary>
    public float waitInSecs { get; init; }

    /// <summary>Not while a modal is open or an opponent is searched for.</summary>
    public bool checkNoModal { get; init; }
    public bool checkNoAd { get; init; }

    /// <summary>So many seconds it waits for widgets that show something, see <see cref="WaitlistManager.HoldFor"/>. Usually for as long as they need. Where
    /// there is a limit, a click ends the wait, too.</summary>
    public double Patience { get; init; } = double.PositiveInfinity;

    /// <summary>Not while one of these modals is on the screen.</summary>
    public IReadOnlyList<string> checkModalNames { get; init; } = [];
}

/// <summary>What is to be done as soon as the screen is free for it.</summary>
public sealed record WaitlistParameters(WaitlistType waitlistType, Action action)
{
    public WaitListRequirement requirement { get; init; } = new();
    public Priority priority { get; init; }
}

/// <summary>One action in the queue.</summary>
internal sealed class Waitlist(WaitlistParameters parameters)
{
    private readonly WaitListRequirement requirement = parameters.requirement;
    private readonly double queued = Stage.Current.Time;
    private double? startTime;
    private bool isHurried;

    public WaitlistType Type => parameters.waitlistType;
    public Priority Priority => parameters.priority;

    public bool WaitsForWidgets => !isHurried && Stage.Current.Time - queued < requirement.Patience;

    /// <summary>Has run and waits for its removal.</summary>
    public bool IsDirty { get; private set; }

    /// <summary>The player has seen enough of what the widgets show.</summary>
    public void Hurry() => isHurried |= double.IsFinite(requirement.Patience);

    public void Apply(Node manager)
    {
        IsDirty = true;
        try
        {
            parameters.action();
        }
        catch (Exception error)
        {
            manager.Stage.Log.Error(manager, $"a waiting action of kind {Type}", error);
        }
    }

    public bool CheckValid()
    {
        var screen = ScreenState.I;
        var modals = ModalManager.I;
        if (IsDirty || requirement.sceneName != "" && !GameHelper.IsActiveScene(requirement.sceneName))
            return false;
        // The wait begins with the first check in the right scene, not with the queueing.
        var now = Stage.Current.Time;
        startTime ??= now;
        if (now - startTime < requirement.waitInSecs - 1e-3)
            return false;
        // One on its way out may still let coins fly.
        if (requirement.checkNoModal && (modals.Children.OfType<BaseModal>().Any() || screen.IsMatching))
            return false;
        if (requirement.checkNoAd && screen.IsAdOpen || requirement.checkModalNames.Any(modals.IsModalOnScreen))
            return false;
        if (screen.RunningTutorial != null && requirement.sceneName == SceneNames.Home)
            return false;
        return screen.OnHomePage || !NeedsHomePage;
    }

    private bool NeedsHomePage => Type is WaitlistType.FTUE or WaitlistType.AutoPopup or WaitlistType.FeatureProgress or WaitlistType.EventCallout;
}
