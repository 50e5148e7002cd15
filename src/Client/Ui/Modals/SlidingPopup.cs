/*
 * Slides a sheet's container between its resting place and a shift of its own full size, and lets
 * a swipe switch it between two heights. Show and Hide each kill both running sequences and build
 * a new one, whose last call ends the move: ShowDone after coming in, HideDone after going out.
 * Heights change apart from this through Resize, and Show calls Collapse before the slide begins.
 * The resting height is measured in OnStart, so the container needs its normal size by then.
 */
using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>The way a sheet moves when it comes in.</summary>
public enum SwipeDirection
{
    SlideUp = 0,
    SlideDown = 1,
    SlideLeft = 2,
    SlideRight = 3,
}

/// <summary>
/// A sheet that slides in from an edge of the screen and can be pulled from its own height to <see cref="maxHeight"/>. It opens by itself,
/// or as part of another modal with which it comes and goes.
/// </summary>
public abstract class SlidingPopup : BaseModal, IDraggable
{
    protected SwipeDirection direction;
    protected float slideDuration = .3f, swipeDuration = .25f, maxHeight;
    protected Ease showEase = Eases.OutBack, hideEase = Eases.InBack;
    private Tween? resizing;
    private bool isEntering;

    /// <summary>Height at rest.</summary>
    private float minHeight;

    internal bool isChildOfModal { get; set; }
    protected bool isExpanded { get; private set; }

    protected override void OnStart()
    {
        base.OnStart();
        minHeight = container.Height;
    }

    public override void Show()
    {
        // What is on its way in already need not begin anew.
        if (isEntering)
            return;
        isEntering = true;
        Active = true;
        hideSeq?.Kill();
        showSeq?.Kill();
        ShowSlidingPopups();
        // Comes before the shift is set, because HidePosition is measured from the container's
        // current height.
        Collapse();
        container.Shift = HidePosition;
        showSeq = new Sequence().Join(container.ShiftTo(Vector2.Zero, slideDuration).With(showEase));
        if (fadeInFadeOut)
            showSeq.Join(container.FadeTo(1, slideDuration));
        if (darkBackground != null)
            showSeq.Join(Darken(1, slideDuration));
        showSeq.CallAt(slideDuration, () =>
        {
            isEntering = false;
            ShowDone();
        });
        ListenToBack();
        Report(ModalStatEvents.PopUpLaunch);
    }

    public override void Hide()
    {
        if (!Active)
            return;
        // Cleared by hand because the killed show sequence no longer will; left true, it would
        // make the next Show return at once.
        isEntering = false;
        StopListeningToBack();
        showSeq?.Kill();
        hideSeq?.Kill();
        HideSlidingPopups();
        hideSeq = new Sequence().Join(container.ShiftTo(HidePosition, slideDuration).With(hideEase));
        // With the default slide of .3 seconds the fade is over after .2, ahead of the slide; a
        // slide shorter than .2 shortens the fade with it.
        if (fadeInFadeOut)
            hideSeq.Join(container.FadeTo(0, Math.Min(.2f, slideDuration)));
        if (darkBackground != null)
            hideSeq.Join(Darken(0, slideDuration));
        hideSeq.CallAt(slideDuration, HideDone);
    }

    public override void HideDone()
    {
        hideSeq?.Kill();
        // A child only switches itself off, as the modal around it brings it back; a sheet opened
        // by itself leaves the layer.
        if (isChildOfModal)
            Active = false;
        else
            LeaveLayer();
    }

    public virtual void OnDragSwipeUp() => Resize(maxHeight, expanded: true);

    public virtual void OnDragSwipeDown()
    {
        if (isExpanded)
            Resize(minHeight, expanded: false);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
    }

    public void OnDrag(PointerEvent pointer)
    {
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        // The sheet does not follow the finger: only the direction of the finished swipe counts. A
        // maxHeight left at 0 turns pulling up off.
        if (Swipe.DirectionOf(pointer) == SwipeDirection.SlideUp && maxHeight > 0)
            OnDragSwipeUp();
        else if (Swipe.DirectionOf(pointer) == SwipeDirection.SlideDown)
            OnDragSwipeDown();
    }

    private Vector2 HidePosition => direction switch
    {
        SwipeDirection.SlideDown => new Vector2(0, container.Height),
        SwipeDirection.SlideLeft => new Vector2(container.Width, 0),
        SwipeDirection.SlideRight => new Vector2(-container.Width, 0),
        _ => new Vector2(0, -container.Height),
    };

    private void Collapse()
    {
        resizing?.Kill();
        if (isExpanded)
            container.Height = minHeight;
        isExpanded = false;
    }

    private void Resize(float height, bool expanded)
    {
        // A swipe during a running resize is dropped. The flag changes only when the tween is
        // done, so until then isExpanded still tells the old state.
        if (resizing is { IsPlaying: true })
            return;
        resizing = Tween.Value(() => container.Height, height, swipeDuration, value => container.Height = value)
            .For(container).OnDone(() => isExpanded = expanded);
    }
}
