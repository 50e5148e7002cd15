using System.Numerics;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// Base of everything that opens over a screen. A modal builds its <see cref="container"/>, which grows in and shrinks away, and gets the
/// dark behind it by itself. Escape and a tap beside it close it, unless it is <see cref="stubborn"/>.
/// </summary>
public abstract class BaseModal : RewardedAdsListener
{
    private const float ShowSeconds = .45f, HideSeconds = .2f, DarkenSeconds = .18f, TurnSeconds = .24f, TurnsFrom = 24;

    /// <summary>All that the modal shows, except the dark behind it. Without one the modal moves as a whole.</summary>
    protected Node container = null!;
    protected readonly Scrim? darkBackground;
    protected bool fadeInFadeOut = true;

    /// <summary>A whole page: it is there at once, and only fades in over the one before.</summary>
    protected bool isFullScreenModal;

    /// <summary>Sheets inside the modal that come and go with it.</summary>
    protected readonly List<SlidingPopup> slidingPopups = [];
    protected Sequence? showSeq, hideSeq;
    private readonly Vector2 containerScale;
    private Sequence? turning;
    private readonly Node lid = new() { Inset = 0, IgnoreLayout = true, CatchesPointer = true };

    protected BaseModal()
    {
        // What the modal shows was built before this runs; the dark comes behind it.
        (Inset, SpansWindow) = (0, true);
        if (Darkens)
            Children.Insert(0, darkBackground = new Scrim { Tapped = CloseByOverlay });
        else if (isFullScreenModal)
            CatchesPointer = true;
        if (TakesEnter)
            Children.Add(new MainKey(this));
        container ??= this;
        containerScale = container.Scale;
    }

    /// <summary>Neither Escape nor a tap beside it closes the modal.</summary>
    public bool stubborn { get; protected set; }

    /// <summary>What the modal was opened with.</summary>
    protected ModalData? ModalData { get; private set; }

    /// <summary>Only passes by, as a toast does: the screen behind it stays lit and usable, and Escape is not for it.</summary>
    protected internal virtual bool PassesBy => false;

    /// <summary>What lies behind it cannot be read any more.</summary>
    internal bool HidesScreen => Darkens || isFullScreenModal;

    /// <summary>On its way out a modal is covered: an impatient second press must neither answer again nor reach what lies behind.</summary>
    internal bool IsLeaving
    {
        set
        {
            if (value)
                container.Children.Add(lid);
            else
                lid.Parent?.Children.Remove(lid);
        }
    }

    /// <summary>One instance asks one thing after another.</summary>
    public override object? Meaning => Opening;

    /// <summary>Which of all openings this one is.</summary>
    internal int Opening { private get; set; }

    /// <summary>Enter presses the main button. Not where it could be meant for the game that goes on below.</summary>
    protected virtual bool TakesEnter => !PassesBy;

    /// <summary>Takes the screen behind it into the dark, and its taps.</summary>
    protected virtual bool Darkens => !PassesBy;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var sheet in slidingPopups)
            sheet.isChildOfModal = true;
    }

    protected override void OnDestroy()
    {
        StopListeningToBack();
        ModalManager.Instance?.Forget(this);
        base.OnDestroy();
    }

    /// <summary>Takes what the modal is opened with. Runs on every opening, before <see cref="Show"/>.</summary>
    public virtual void Initialize(ModalData? data)
    {
        data?.SessionID = ModalSessionTracker.GenerateSessionId(data.Name);
        ModalData = data;
    }

    public virtual void Show()
    {
        Active = true;
        if (isFullScreenModal)
            TurnIn();
        else
            GrowIn();
        ShowSlidingPopups();
        ListenToBack();
        Report(ModalStatEvents.PopUpLaunch);
        // What a page opens as it arrives lies over it, and hears of Escape after it.
        if (isFullScreenModal)
            ShowDone();
    }

    public virtual void Hide()
    {
        StopListeningToBack();
        if (isFullScreenModal)
            TurnAway();
        else
            ShrinkAway();
    }

    /// <summary>The modal has arrived: the moment to start its own content.</summary>
    public virtual void ShowDone() => showSeq?.Kill();

    public virtual void HideDone()
    {
        hideSeq?.Kill();
        LeaveLayer();
        container.Scale = containerScale;
    }

    /// <summary>Closes the modal on the player's behalf.</summary>
    public virtual void CloseModal()
    {
        ModalManager.I.CloseModal(this);
        Report(ModalStatEvents.PopUpCancel);
    }

    /// <summary>A page that stands beside this one leaves the dark free.</summary>
    public virtual void CloseByOverlay() => DismissWithClick();

    public virtual void OnBackBtn(EventData? data) => DismissWithClick();

    public virtual void ShowSlidingPopups()
    {
        foreach (var sheet in slidingPopups)
            sheet.Show();
    }

    public virtual void HideSlidingPopups()
    {
        foreach (var sheet in slidingPopups)
            sheet.Hide();
    }

    /// <summary>A hidden modal lies nowhere until it is opened again.</summary>
    protected void LeaveLayer()
    {
        Parent?.Children.Remove(this);
        Active = false;
    }

    /// <summary>One press closes one modal because the handlers stand in the order of opening: the top one hears of it last.</summary>
    protected void ListenToBack()
    {
        StopListeningToBack();
        EventManager.I.StartListening(EventType.BackButtonPressed, OnBackBtn);
    }

    protected void StopListeningToBack() => EventManager.Instance?.StopListening(EventType.BackButtonPressed, OnBackBtn);

    protected Tween Darken(float strength, float seconds) =>
        Tween.Value(() => darkBackground!.Strength, strength, seconds, value => darkBackground!.Strength = value).For(darkBackground!);

    /// <summary>Tells the server, if the caller that opened the modal asked for it.</summary>
    protected void Report(string eventName)
    {
        if (ModalData is not { ShouldLogServerEvents: true } data || SignedInPlayer.I is not { } player)
            return;
        ServerEventsHelper.I.SendServerEvent(new ServerEventPayload
        {
            Kingdom = eventName,
            Class = data.Name,
            Order = player.SessionID,
            Family = data.LaunchType.ToString(),
            Genus = data.LaunchSource,
            Species = data.SessionID,
        });
    }

    /// <summary>What Escape and a click beside the modal do. False if there is nothing to do now.</summary>
    protected virtual bool Dismiss()
    {
        CloseModal();
        return true;
    }

    /// <summary>Without a button it sounds as if one had been pressed.</summary>
    private void DismissWithClick()
    {
        if (!stubborn && ModalManager.I.IsTopModal(this) && Dismiss())
            AudioManager.I.PlayClickEffect();
    }

    private void TurnIn()
    {
        turning?.Kill();
        Alpha = 0;
        Shift = new Vector2(IsMirrored ? -TurnsFrom : TurnsFrom, 0);
        turning = new Sequence().Join(this.FadeTo(1, TurnSeconds)).Join(this.ShiftTo(Vector2.Zero, TurnSeconds).With(Eases.OutCubic));
    }

    private void TurnAway()
    {
        turning?.Kill();
        turning = new Sequence().Join(this.FadeTo(0, TurnSeconds)).CallAt(TurnSeconds, HideDone);
    }

    private void GrowIn()
    {
        hideSeq?.Kill();
        showSeq?.Kill();
        container.Scale = containerScale * .5f;
        showSeq = new Sequence().Join(container.ScaleTo(containerScale, ShowSeconds).With(Eases.OutBack));
        if (fadeInFadeOut)
        {
            container.Alpha = .5f;
            showSeq.Join(container.FadeTo(1, ShowSeconds));
        }
        if (darkBackground != null)
            showSeq.Join(Darken(1, DarkenSeconds));
        showSeq.CallAt(ShowSeconds, ShowDone);
    }

    private void ShrinkAway()
    {
        showSeq?.Kill();
        hideSeq?.Kill();
        hideSeq = new Sequence().Join(container.ScaleTo(0, HideSeconds).With(Eases.InCirc));
        if (fadeInFadeOut)
            hideSeq.Join(container.FadeTo(0, HideSeconds).With(Eases.InQuad));
        if (darkBackground != null)
            hideSeq.Join(Darken(0, HideSeconds));
        hideSeq.CallAt(HideSeconds, HideDone);
    }
}
