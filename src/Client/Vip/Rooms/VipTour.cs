using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Vip;

/// <summary>Shows what the club has to a player who comes for the first time, one thing after the other. Each tap leads on.</summary>
internal sealed class VipTour : Node
{
    private const float DarkenSeconds = .3f, Pause = .35f;

    /// <summary>Whoever has had a sentence before him for so long has read it.</summary>
    private const double ReadSeconds = 1.5;

    private readonly Spotlight spotlight = new();
    private readonly Dark dark;
    private readonly Node page;
    private Queue<(Func<Node?> Find, string Text)> stops = [];
    private Node? shown;
    private double shownAt;
    private bool isWalking;

    /// <param name="page">On which it takes place: a modal, or the scene.</param>
    public VipTour(Node page)
    {
        this.page = page;
        Inset = 0;
        dark = new Dark(GoOn) { Active = false };
        Children.Add([dark, spotlight]);
    }

    /// <summary>The player has seen everything. What breaks off before he could read it does not count.</summary>
    public Action? Concluded { get; init; }

    /// <summary>Seen to its end or not, it is over, and the page is the player's again.</summary>
    public Action? Ended { get; init; }

    public bool IsUnderWay { get; private set; }

    private bool IsCovered => ModalManager.I.IsModalOnScreen(ModalNames.GameToast) || (page is BaseModal modal ? !ModalManager.I.IsTopModal(modal) : ModalManager.I.IsScreenCovered);

    /// <param name="stops">What is shown, once it is there, and the key of what is said about it. What is not there is passed over.</param>
    public void Begin(params IEnumerable<(Func<Node?> Find, string Text)> stops)
    {
        this.stops = new(stops);
        IsUnderWay = true;
        (dark.Active, dark.Alpha) = (true, 0);
        dark.FadeTo(Dark.Depth, DarkenSeconds);
        GoOn();
    }

    /// <summary>He has followed the hand, or something has opened by itself: that must not lie in the dark.</summary>
    protected override void Update()
    {
        base.Update();
        if (!dark.Active || !IsCovered)
            return;
        BreakOff();
        Ended?.Invoke();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        BreakOff();
    }

    private void BreakOff()
    {
        var isRead = shown != null && stops.Count == 0 && Stage.Time - shownAt > ReadSeconds;
        stops.Clear();
        LeaveStop();
        dark.Active = isWalking = IsUnderWay = false;
        if (isRead)
            Concluded?.Invoke();
    }

    private void GoOn()
    {
        if (isWalking)
            return;
        LeaveStop();
        if (!stops.TryDequeue(out var stop))
        {
            dark.FadeTo(0, DarkenSeconds).OnDone(() => dark.Active = false);
            IsUnderWay = false;
            Concluded?.Invoke();
            Ended?.Invoke();
            return;
        }
        isWalking = true;
        // The way there may have to be opened first, and what is behind it made.
        stop.Find();
        After(Pause, () =>
        {
            isWalking = false;
            if (!dark.Active)
                return;
            if (stop.Find() is not { IsActive: true } target)
            {
                GoOn();
                return;
            }
            (shown, shownAt) = (target, Stage.Time);
            spotlight.SetText(stop.Text);
            spotlight.Lift(target, Dark.OverIt);
            AudioManager.I.PlayEffect(AudioClipNames.ping);
        });
    }

    private void LeaveStop()
    {
        spotlight.PutBack();
        shown?.Layer = null;
        shown = null;
    }
}
