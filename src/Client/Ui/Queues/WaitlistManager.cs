namespace Ruzizezare.Client.Ui;

/// <summary>
/// The queue of what is to be done as soon as the screen is free: popups, tutorials, rewards. Forced actions come before high ones and
/// those before normal ones, but whatever cannot run yet holds up nothing behind it.
/// <code>WaitlistManager.I.AddNewWaitlist(new(WaitlistType.AutoPopup, OpenOffer) { requirement = new() { sceneName = SceneNames.Home, checkNoModal = true } });</code>
/// </summary>
public sealed class WaitlistManager : Singleton<WaitlistManager>
{
    /// <summary>So many tutorials, popups, progress shows, level-ups and rewards may wait at once; beyond that the less important ones give way.</summary>
    public const int MaxWaitlistInPriorityQueue = 5;

    private const double RepeatRate = .1;

    private readonly List<Waitlist> waitingList = [];
    private bool hasBegun;
    private TimedCall? pass;
    private Node? heldBack;
    private readonly HashSet<Node> showing = [];

    /// <summary>Set while an animation must not be disturbed. A hold that is not taken back ends with the scene in which it was set.</summary>
    public bool tempPause
    {
        get => IsHeldBack || IsShowing;
        set => heldBack = value ? Stage.Scenes.Active ?? Stage.Root : null;
    }

    private bool IsHeldBack => heldBack is { IsAlive: true };

    private bool IsShowing => showing.Any(static node => node.IsActive);

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Input.PointerPressed += OnPress;
    }

    protected override void OnDestroy()
    {
        Stage.Input.PointerPressed -= OnPress;
        base.OnDestroy();
    }

    /// <summary>Holds everything back while a widget shows something. Several may do so at once. One that leaves the screen in the middle of it
    /// holds nothing any more.</summary>
    public void HoldFor(Node widget)
    {
        showing.RemoveWhere(static node => !node.IsActive);
        showing.Add(widget);
    }

    public void Release(Node widget) => showing.Remove(widget);

    public void AddNewWaitlist(WaitlistParameters parameters)
    {
        if (!MakeRoomFor(parameters.waitlistType))
            return;
        var behind = waitingList.FindIndex(other => other.Priority < parameters.priority);
        waitingList.Insert(behind < 0 ? waitingList.Count : behind, new Waitlist(parameters));
        Schedule();
    }

    /// <summary>Does it in the lobby, as soon as no modal is open there.</summary>
    public void QueueInLobby(WaitlistType type, Action action, Priority priority = Priority.NORMAL, float waitInSecs = 0) =>
        AddNewWaitlist(new(type, action) { priority = priority, requirement = new() { sceneName = SceneNames.Home, checkNoModal = true, waitInSecs = waitInSecs } });

    /// <summary>Nothing runs before the first lobby or game says that it is there.</summary>
    public void Resume()
    {
        hasBegun = true;
        Schedule();
    }

    public void Reload()
    {
        waitingList.Clear();
        showing.Clear();
        tempPause = false;
    }

    public int GetCountByType(WaitlistType type) => waitingList.Count(waiting => waiting.Type == type);

    public int GetWaitlistCountForPriorityQueue() => waitingList.Count(static waiting => IsPriorityType(waiting.Type));

    public void RemoveWaitlistOfType(WaitlistType type) => waitingList.RemoveAll(waiting => waiting.Type == type);

    /// <summary>Whether an action of this kind is the next in the queue.</summary>
    public bool AnyHighPriorityWaitlist(WaitlistType type) => waitingList.Count > 0 && waitingList[0].Type == type;

    private void OnPress(Node? pressed) => waitingList.ForEach(static waiting => waiting.Hurry());

    private static bool IsPriorityType(WaitlistType type) => type is >= WaitlistType.FTUE and <= WaitlistType.Reward;

    private bool MakeRoomFor(WaitlistType type)
    {
        var tooMany = GetWaitlistCountForPriorityQueue() - MaxWaitlistInPriorityQueue + 1;
        if (tooMany <= 0 || !IsPriorityType(type))
            return true;
        switch (type)
        {
            case WaitlistType.AutoPopup:
                return false;
            case WaitlistType.FTUE:
                RemoveFromBack(WaitlistType.FTUE, tooMany);
                return GetCountByType(WaitlistType.FTUE) == 0;
            case WaitlistType.Reward:
                tooMany -= RemoveFromBack(WaitlistType.AutoPopup, tooMany);
                RemoveFromBack(WaitlistType.FTUE, tooMany);
                return true;
            default:
                return true;
        }
    }

    private int RemoveFromBack(WaitlistType type, int most)
    {
        var removed = 0;
        for (var i = waitingList.Count - 1; i >= 0 && removed < most; i--)
            if (waitingList[i].Type == type)
            {
                waitingList.RemoveAt(i);
                removed++;
            }
        return removed;
    }

    private void Schedule()
    {
        if (hasBegun && pass is not { IsPlanned: true })
            pass = Every(RepeatRate, TryApplying, firstAfter: 0);
    }

    private void TryApplying()
    {
        // An action may queue, remove or hold back others.
        for (var i = 0; i < waitingList.Count && !IsHeldBack; i++)
            if (waitingList[i] is var waiting && !(waiting.WaitsForWidgets && IsShowing) && waiting.CheckValid())
                waiting.Apply(this);
        waitingList.RemoveAll(static waiting => waiting.IsDirty);
        if (waitingList.Count == 0)
            pass!.Cancel();
    }
}
