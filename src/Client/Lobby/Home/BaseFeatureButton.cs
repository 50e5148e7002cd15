using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// A feature's button in the lobby: locked until the player's level allows it, with the time that is left and a badge for what waits. A feature
/// derives its own, brings it up to date when it shows, and says what a click does.
/// </summary>
public abstract class BaseFeatureButton : BaseComponent, IObjectGroupItem, IClickable, IPressable
{
    private static readonly TextStyle caption = new() { Size = 15, LineHeight = 18, Weight = 700, Cut = FontCut.SemiCondensed, Color = Palette.Ivory100 };

    private static readonly Surface atRest = new PanelSurface(18), lifted = new PanelSurface(18) { Lit = true };

    private readonly Sprite featureIcon = new() { Size = new Vector2(58), Top = 6 };
    private readonly CountDownTimer timer = new() { Style = caption, Bottom = 4, Active = false, timerParameters = new() { shortFormat = true, unitCounts = 2 } };
    private readonly Locale title = new() { Style = caption, Bottom = 4, MaxWidth = 78, MaxLines = 1, Shrinks = true };
    private readonly Locale unlockLevel = new() { Style = caption, Bottom = 4, Active = false };
    private readonly Sprite lockedAssets = new(Icons.Lock) { Size = new Vector2(22), Top = 4, Start = 4, Active = false };
    private readonly NotifCountHandler notifCountHandler = new();
    private int notifCount;

    /// <summary>For what belongs to no feature with a level of its own.</summary>
    protected string FeatureSprite { set => featureIcon.PictureName = value; }

    /// <summary>The key of the word under the picture, where neither a time nor a level stands.</summary>
    protected string Title { set => title.SetLocaleText(value); }

    /// <summary>What the feature has to offer rests at the moment, and the time says how long.</summary>
    protected bool LooksAsleep { set => featureIcon.Grey = value; }

    /// <summary>Whose button this is. The lobby knows it from the entry that the feature made.</summary>
    public FeatureType featureType { get; internal set; }

    /// <summary>The introduction was asked for, and the player has not followed it yet.</summary>
    protected bool ftueTriggered { get; private set; }

    protected FeatureBaseButtonInfo _buttonInfo { get; private set; } = new();

    protected override void Build()
    {
        Size = new Vector2(84);
        CatchesPointer = true;
        Surface = atRest;
        foreach (var part in new Node[] { featureIcon, title, timer, unlockLevel, lockedAssets, notifCountHandler })
            Children.Add(part);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SyncNotifJump] = _ => StartNotifJump();
        eventsToListen[EventType.ShowFtueOfType] = ShowFtueOfType;
    }

    /// <summary>Takes on the feature's look and state.</summary>
    public virtual void Initialize(FeatureType feature)
    {
        featureType = feature;
        _buttonInfo = FeatureManager.I.GetFeatureButtonInfo(feature) ?? new();
        featureIcon.PictureName = FeatureManager.I.GetFeatureRefs(feature)?.FeatureSprite;
        Title = FeatureManager.I.GetFeatureTitle(feature);
        Active = FeatureManager.I.IsFeatureVisible(feature);
        notifCountHandler.Active = FeatureManager.I.IsFeatureUnlocked(feature);
        UpdateFeatureState();
    }

    public virtual void UpdateFeatureState()
    {
        var level = FeatureManager.I.GetFeatureUnlockLevel(featureType);
        if (UserManager.I.GetCurrentLevel() < level)
            LockFeature(level);
        else
            UnLockFeature();
    }

    /// <summary>Whenever the home page shows: the player may have reached the feature's level meanwhile.</summary>
    public virtual void InitializeIObjectGroupItem()
    {
        if (featureType != FeatureType.None)
            Initialize(featureType);
    }

    /// <summary>A feature has just opened, and introduces itself by its button. The event says which.</summary>
    public virtual void ShowFtueOfType(EventData? data)
    {
        data.GetValue(out int feature);
        if (feature == (int)featureType && featureType != FeatureType.None)
            ShowFTUE();
    }

    /// <summary>Lifts the button out of the lobby as soon as the screen is free.</summary>
    public virtual void ShowFTUE(EventData? data = null)
    {
        ftueTriggered = true;
        EventManager.I.TriggerEvent(EventType.TriggerFTUE, new EventDataFTUE(this, _buttonInfo.Introduction ?? FeatureManager.I.GetFeatureTitle(featureType))
        {
            prefKey = _buttonInfo.PrefKey,
            prefValue = _buttonInfo.PrefValue,
            stubborn = _buttonInfo.IsFtueStubborn,
            tutorialType = _buttonInfo.TutorialType,
            priority = _buttonInfo.FtueWaitlistPriority,
            preCallback = () =>
            {
                FindParent<ScrollArea>()?.BringIntoView(this);
                Surface = lifted;
            },
            postCallback = () => Surface = atRest,
        });
    }

    public virtual void HideFTUE(EventData? data = null)
    {
        ftueTriggered = false;
        EventManager.I.TriggerEvent(EventType.UntriggerFTUE, _buttonInfo.PrefKey);
    }

    /// <summary>An override calls the base where the click counts as a look at the feature.</summary>
    public virtual void OnFeatureButtonClick()
    {
        HideFTUE();
        AudioManager.I.PlayClickEffect();
        notifCountHandler.StartJumpNotif(false);
        GamePrefs.SetInt(Key(Prefs.LastFeatureNotifCount), notifCount);
        if (notifCount > 0)
            GamePrefs.SetInt(Key(Prefs.LastFeatureInteract), Today);
        GamePrefs.Flush();
    }

    public void OnClick(PointerEvent pointer) => OnFeatureButtonClick();

    public void OnPress(PointerEvent pointer) => Scale = new Vector2(.96f);

    public void OnRelease(PointerEvent pointer) => Scale = Vector2.One;

    /// <summary>How many things wait for the player. All badges of the lobby begin to hop together.</summary>
    protected void UpdateNotifCounts(int count)
    {
        notifCount = count;
        notifCountHandler.Initialize(count);
        EventManager.I.TriggerEvent(EventType.SyncNotifJump);
    }

    protected void StartTimer(double seconds, Action? timeUp = null)
    {
        timer.StartTimer(seconds);
        ShowTitle();
        if (seconds <= 0)
            return;
        lockedAssets.Active = false;
        timer.TimeUp = timeUp ?? timer.TimeUp;
    }

    protected void StopTimer()
    {
        timer.Active = false;
        ShowTitle();
    }

    protected double GetTimeLeft() => timer.TimeLeft;

    protected void LockFeature(int level)
    {
        unlockLevel.SetLocaleText("LEVEL_NUM", ("NMBR", level.ToString(CultureInfo.InvariantCulture)));
        timer.Active = false;
        ShowLock(true);
    }

    protected void UnLockFeature() => ShowLock(false);

    private static int Today => ClockTime.LocalNow.Day;

    private void ShowLock(bool locked)
    {
        featureIcon.Grey = lockedAssets.Active = unlockLevel.Active = locked;
        ShowTitle();
    }

    private void ShowTitle() => title.Active = !timer.Active && !unlockLevel.Active;

    /// <summary>A badge hops when it shows more than the player has seen, or when he has not looked today.</summary>
    private void StartNotifJump()
    {
        if (_buttonInfo.FeatureModalName != "" && ModalManager.I.IsModalOpenByName(_buttonInfo.FeatureModalName))
        {
            GamePrefs.SetInt(Key(Prefs.LastFeatureNotifCount), notifCount);
            GamePrefs.Flush();
        }
        else if (notifCount > 0)
            notifCountHandler.StartJumpNotif(GamePrefs.GetInt(Key(Prefs.LastFeatureNotifCount)) < notifCount || GamePrefs.GetInt(Key(Prefs.LastFeatureInteract)) != Today);
    }

    private string Key(string name) => name + ((int)featureType).ToString(CultureInfo.InvariantCulture);
}
