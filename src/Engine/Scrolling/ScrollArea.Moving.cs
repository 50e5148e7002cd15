namespace Ruzizezare.Engine;

/// <summary>How the content follows a hand and what it does when let go.</summary>
public partial class ScrollArea : IDraggable, IWheelable
{
    /// <summary>Share of the speed that is left after a second of rolling on.</summary>
    private const float Rolling = .135f;

    /// <summary>How hard the ends pull back. The higher, the quicker.</summary>
    private const float Spring = 14;
    private const float WheelStep = 90;
    private const float LeastSpeed = 8;

    private float speed, pull, offsetBefore, wheelEnd;
    private IDraggable? passedOn;
    private bool isMovedByHand;
    private long movedIn; // which frame

    /// <summary>Movement of the content for each unit that the pointer moves.</summary>
    public float DragFactor { get; set; } = 1;

    /// <summary>Rolls on after it was let go.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>Can be drawn a little beyond its ends, and springs back.</summary>
    public bool IsElastic { get; set; } = true;

    /// <summary>Off: only code moves the content, and drags and the wheel go to whatever scrolls around it.</summary>
    public bool TakesDrags { get; set; } = true;
    public bool IsDragged { get; private set; }

    /// <summary>The content moves because the hand has moved it, and it is still the same.</summary>
    internal bool FollowsHand => isMovedByHand && (IsDragged || speed != 0 || IsGliding || movedIn == Stage.Frame);

    /// <summary>It may still move, and the hand is done with it.</summary>
    internal void LeaveHand() => isMovedByHand = false;

    /// <summary>Chance to choose a place of rest when the content is let go at this speed. Otherwise it rolls on by itself.</summary>
    private protected virtual bool Settles(float letGoSpeed) => false;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        var way = pointer.Place - pointer.PressPlace;
        var across = Horizontal ? Math.Abs(way.Y) > Math.Abs(way.X) : Math.Abs(way.X) > Math.Abs(way.Y);
        passedOn = !TakesDrags || across ? FindParent<IDraggable>() : null;
        if (passedOn != null)
        {
            passedOn.OnBeginDrag(pointer);
            return;
        }
        if (!TakesDrags)
            return;
        Stop();
        IsDragged = isMovedByHand = true;
        pull = Unbend(offset);
        offsetBefore = offset;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        passedOn?.OnDrag(pointer);
        if (!IsDragged)
            return;
        var step = FromStage(pointer.Place) - FromStage(pointer.Place - pointer.Step);
        pull -= DragFactor * (!Horizontal ? step.Y : IsMirrored ? -step.X : step.X);
        Offset = IsElastic ? Bend(pull) : Math.Clamp(pull, 0, MaxOffset);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        passedOn?.OnEndDrag(pointer);
        passedOn = null;
        if (!IsDragged)
            return;
        IsDragged = false;
        if (!Settles(speed) && !HasInertia)
            speed = 0;
    }

    public virtual void OnWheel(PointerEvent pointer)
    {
        var notches = Horizontal ? -pointer.Wheel.X : pointer.Wheel.Y;
        var outer = FindParent<IWheelable>();
        if (Horizontal && notches == 0 && outer == null)
            notches = pointer.Wheel.Y;
        if (!TakesDrags || !Turn(-notches))
            outer?.OnWheel(pointer);
    }

    /// <summary>Moves the content on by so many notches of the wheel. False where it cannot go any further.</summary>
    private protected virtual bool Turn(float notches)
    {
        var from = IsGliding ? wheelEnd : offset;
        var to = Math.Clamp(from + notches * WheelStep, 0, MaxOffset);
        if (to == from)
            return false;
        ScrollTo(to, .15f).InRealTime();
        (wheelEnd, isMovedByHand) = (to, true);
        return true;
    }

    protected override void Update()
    {
        var time = Stage.RealDelta;
        if (time <= 0 || IsGliding)
            return;
        if (IsDragged)
        {
            // Smoothed over a few frames, since pointers report in jerks.
            speed += ((offset - offsetBefore) / time - speed) * (1 - MathF.Exp(-25 * time));
            offsetBefore = offset;
            return;
        }
        if (IsHeld())
            speed = 0;
        var beyond = offset - Math.Clamp(offset, 0, MaxOffset);
        if (beyond != 0)
            SpringBack(beyond, time);
        else if (speed != 0)
            RollOn(time);
    }

    /// <summary>A finger on rolling content stops it.</summary>
    private bool IsHeld() => speed != 0 && Stage.Input.IsPressed && Contains(FromStage(Stage.Input.PointerPlace));

    private void RollOn(float time)
    {
        speed *= MathF.Pow(Rolling, time);
        if (Math.Abs(speed) < LeastSpeed)
            speed = 0;
        Offset = IsElastic ? offset + speed * time : Math.Clamp(offset + speed * time, 0, MaxOffset);
    }

    /// <summary>A spring that does not swing, solved for the whole frame so that long frames cannot make it burst.</summary>
    private void SpringBack(float beyond, float time)
    {
        var end = offset - beyond;
        var drive = speed + Spring * beyond;
        var fade = MathF.Exp(-Spring * time);
        var left = (beyond + drive * time) * fade;
        speed = (speed - Spring * drive * time) * fade;
        if (Math.Abs(left) < .25f || left * beyond < 0)
        {
            left = 0;
            speed = 0;
        }
        Offset = end + left;
    }

    /// <summary>Beyond an end the content follows the hand less and less.</summary>
    private float Bend(float pulled)
    {
        var end = Math.Clamp(pulled, 0, MaxOffset);
        var beyond = Math.Abs(pulled - end) / Math.Max(1, ViewLength) * .55f;
        return end + Math.Sign(pulled - end) * ViewLength * beyond / (beyond + 1);
    }

    private float Unbend(float shown)
    {
        var end = Math.Clamp(shown, 0, MaxOffset);
        var share = Math.Min(.95f, Math.Abs(shown - end) / Math.Max(1, ViewLength));
        return end + Math.Sign(shown - end) * ViewLength * share / (1 - share) / .55f;
    }
}
