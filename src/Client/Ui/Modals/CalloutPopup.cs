/*
 * Grows a modal's container from nothing at a stored position and shrinks it again on closing.
 * Initialize stores the position, Show moves the container there and plays showSeq, and Hide plays
 * the reverse as hideSeq, which ends in HideDone. Initialize has to run before Show, because the
 * position is applied only there.
 */
using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>Grows out of a place on the screen, which it is opened with.</summary>
public abstract class CalloutPopup : BaseModal
{
    protected float AppearDuration = .3f;
    private Vector2 calloutPosition;

    /// <summary>Takes a place in the world, as a <see cref="ModalData{T}"/>.</summary>
    public override void Initialize(ModalData? data)
    {
        // Null or data of another type leaves the position as it was.
        if (data is ModalData<Vector2> place)
            calloutPosition = place.value;
    }

    public override void Show()
    {
        if (showSeq is { IsPlaying: true })
            return;
        // A closing still under way would go on shrinking the container and then call HideDone on
        // the reopened modal.
        hideSeq?.Kill();
        Active = true;
        container.Scale = Vector2.Zero;
        container.WorldPosition = calloutPosition;
        showSeq = new Sequence().Join(container.ScaleTo(1, AppearDuration).With(Eases.OutBack));
        if (darkBackground != null)
            showSeq.Join(Darken(1, AppearDuration));
        ListenToBack();
        EventManager.I.TriggerEvent(EventType.ModalOpened, ModalNames.EventsCallOutPopup);
    }

    public override void Hide()
    {
        if (!Active)
            return;
        StopListeningToBack();
        showSeq?.Kill();
        hideSeq?.Kill();
        hideSeq = new Sequence().Join(container.ScaleTo(0, AppearDuration).With(Eases.InBack));
        if (darkBackground != null)
            hideSeq.Join(Darken(0, AppearDuration));
        hideSeq.CallAt(AppearDuration, HideDone);
    }

    public override void HideDone()
    {
        base.HideDone();
        EventManager.Instance?.TriggerEvent(EventType.ModalClosed, Name!);
    }
}
