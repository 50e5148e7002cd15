namespace Ruzizezare.Client.Ui;

/// <summary>Shows toasts one after the other, when the moment suits. One that may not show yet lets those behind it pass.</summary>
public sealed class ToastManager : Singleton<ToastManager>
{
    private const int MAX_EACH_TYPE = 3;
    private const float NewsSeconds = 2.5f;

    private readonly List<GameToastParams> toastQueue = [];
    private readonly HashSet<long> invites = [];
    private bool isPaused;

    protected override void OnCreate()
    {
        base.OnCreate();
        Every(.25, TryPop, firstAfter: 1);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.CloseToast] = data =>
        {
            data.GetValue(out string uniqueId);
            toastQueue.RemoveAll(toast => toast.uniqueId == uniqueId);
        };
    }

    /// <summary>False if it is known already, if too many of its kind are waiting, or if no player has signed in whom it could concern.</summary>
    public bool AddNew(GameToastParams toast, bool addInFront = false)
    {
        if (SignedInPlayer.I == null
            || toast.uniqueId == ""
            || toastQueue.Exists(other => other.uniqueId == toast.uniqueId)
            || toastQueue.Count(other => other.type == toast.type) >= MAX_EACH_TYPE)
            return false;
        toastQueue.Insert(addInFront ? 0 : toastQueue.Count, toast);
        isPaused &= !addInFront;
        return true;
    }

    public void RemoveToast(GameToastParams toast) => toastQueue.Remove(toast);

    public void RemoveToastWithRoomID(string roomID)
    {
        if (toastQueue.Find(toast => toast.roomID == roomID) is { } found)
            toastQueue.Remove(found);
    }

    public void Reload() => toastQueue.Clear();

    /// <summary>Holds all toasts back until <see cref="Resume"/>, or until one is added in front.</summary>
    public void Pause() => isPaused = true;

    public void Resume() => isPaused = false;

    /// <summary>Says no the first time it is asked about an invitation, and yes from then on.</summary>
    public bool HasShownInvite(long id) => !invites.Add(id);

    public void ShowUpgrade()
    {
        var modals = ModalManager.I;
        if (DeviceManager.ApplicationPage == "")
        {
            modals.OpenFloatMessage("NEW_UPDATE_SOFT", NewsSeconds);
            return;
        }
        modals.OpenCommonModal(new CommonModalParams
        {
            heading = "UPGRADE_QUES",
            message = "UPGRADE_MSG",
            stubborn = true,
            greenBtnName = "YES",
            greenBtnAction = _ =>
            {
                modals.CloseCommonModal();
                DeviceManager.OpenApplicationURL();
            },
            redBtnName = "NO",
            redBtnAction = _ => modals.CloseCommonModal(),
        });
    }

    private void TryPop()
    {
        // A toast that shows stays in the queue until it is gone.
        if (toastQueue.Count == 0 || isPaused || !IsGoodMoment())
            return;
        if (toastQueue.Find(MayShow) is { } next)
            ModalManager.I.OpenModal(ModalNames.GameToast, next);
    }

    private static bool IsGoodMoment()
    {
        var modals = ModalManager.I;
        var waitlist = WaitlistManager.I;
        return !modals.IsModalOnScreen(ModalNames.GameToast)
            && !modals.IsModalOpenByName(ModalNames.LevelupModal)
            && !ScreenState.I.IsJoiningGame
            && !ScreenState.I.IsAdOpen
            && !GameHelper.IsActiveScene(SceneNames.Loading)
            && !waitlist.tempPause
            && waitlist.GetCountByType(WaitlistType.Levelup) == 0
            && !waitlist.AnyHighPriorityWaitlist(WaitlistType.LobbyChatToast);
    }

    /// <summary>That a friend came online is news for the lobby alone, and a reward that opens there doesn't wait for it.</summary>
    private static bool MayShow(GameToastParams toast) =>
        toast.type != ToastType.Status || GameHelper.IsActiveScene(SceneNames.Home) && WaitlistManager.I.GetCountByType(WaitlistType.Reward) == 0;
}
