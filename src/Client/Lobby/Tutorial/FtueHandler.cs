using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// Introduces what is new in the lobby, one thing at a time: it waits until the screen is free, darkens all else and points at it. Features
/// ask for it by event, and end it by event when the player has followed.
/// </summary>
public sealed class FtueHandler : BaseComponent
{
    private const float OpeningSeconds = .5f, DarkenSeconds = .3f, PopSeconds = .2f;

    private readonly Spotlight spotlight = new();
    private readonly Dark overlay;
    private readonly Lid glass;
    private EventDataFTUE? shown;
    private Sequence? ftueSeq;

    /// <summary>Until then a tap does nothing: the player has not seen yet what it is about.</summary>
    private bool isOpening;

    public FtueHandler()
    {
        Inset = 0;
        Children.Add(overlay = new Dark(OnClickOverlay) { Active = false, Children = { new DarkBackHandler(Leave) } });
        Children.Add([spotlight, glass = new Lid(OnClickOverlay)]);
    }

    /// <summary>An introduction runs, or a hand shows the way: other news wait.</summary>
    public static bool IsTutorialActive => ScreenState.I.RunningTutorial != null;

    public static void TutorialStarted(TutorialType type) => ScreenState.I.RunningTutorial = type.ToString();

    public static void TutorialIsOver() => ScreenState.Instance?.RunningTutorial = null;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.TriggerFTUE] = data => Queue((EventDataFTUE)data!);
        eventsToListen[EventType.UntriggerFTUE] = data =>
        {
            data.GetValue(out string key);
            if (shown != null && shown.prefKey == key)
                HideFTUE();
        };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        TutorialIsOver();
    }

    /// <summary>A dialog that has to be answered would lie in the dark.</summary>
    protected override void Update()
    {
        if (shown != null && ModalManager.I.IsModalOpen())
            HideFTUE();
    }

    private void OnClickOverlay()
    {
        if (shown != null && !isOpening && (!shown.stubborn || DebugSwitches.IsOn(DebugPrefs.DisableFtuesAndPopups)))
            HideFTUE();
    }

    /// <summary>A stubborn one takes no tap beside it, but a player who wants out gets out.</summary>
    private void Leave()
    {
        if (shown != null && !isOpening)
            HideFTUE();
    }

    private void Queue(EventDataFTUE wish)
    {
        Debug.Log($"ShowFTUE Queuing: PrefKey:{wish.prefKey} tutorialType: {wish.tutorialType}");
        WaitlistManager.I.AddNewWaitlist(new(wish.waitlistType, () => ShowFTUE(wish))
        {
            priority = wish.priority,
            requirement = new() { sceneName = SceneNames.Home, waitInSecs = wish.delay, checkNoModal = wish.checkNoModal },
        });
    }

    private void ShowFTUE(EventDataFTUE wish)
    {
        // The lobby may have been built anew meanwhile.
        if (!IsAlive || !wish.targetTransform.IsActive)
            return;
        if (shown != null)
            shown.targetTransform.Layer = null;
        shown = wish;
        glass.Active = wish.isOnlyTold;
        TutorialStarted(wish.tutorialType);
        if (wish.prefKey != "")
            IntroductionMemory.Note(wish.prefKey);
        isOpening = true;
        overlay.Active = true;
        overlay.Alpha = 0;
        spotlight.SetText(wish.message);
        wish.preCallback?.Invoke();
        ftueSeq?.Kill();
        ftueSeq = new Sequence().Wait(OpeningSeconds).Call(() =>
        {
            isOpening = false;
            spotlight.Lift(wish.targetTransform, Dark.OverIt);
            AudioManager.I.PlayEffect(AudioClipNames.rewardUnlock);
        }).Append(overlay.FadeTo(Dark.Depth, DarkenSeconds));
        ftueSeq.For(this);
    }

    private void HideFTUE()
    {
        var done = shown!;
        shown = null;
        spotlight.PutBack();
        ftueSeq?.Kill();
        ftueSeq = new Sequence().Append(overlay.FadeTo(0, PopSeconds)).Call(() =>
        {
            overlay.Active = glass.Active = false;
            done.targetTransform.Layer = null;
            TutorialIsOver();
        });
        ftueSeq.For(this);
        done.postCallback?.Invoke();
    }

    /// <summary>Escape means what is explained, not the lobby below.</summary>
    private sealed class DarkBackHandler(Action hide) : BackHandler
    {
        protected override void GoBack() => hide();
    }
}
