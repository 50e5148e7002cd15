using System.Numerics;

namespace Ruzizezare.Client.Table;

// Taps and drags.
public sealed partial class TokenHandler : IClickable, IDraggable
{
    private const double DoubleTapDelta = .3;
    private const float GrabTime = .1f;

    internal double LastTap { get; private set; } = double.NegativeInfinity;

    private bool isDragged;
    private Vector2 hand, grip;

    internal bool IsInHand => isDragged;

    public bool InvitesClick => IsMovable || currentPointHandler is { isHighlighted: true } or { tokens: [.., { IsMovable: true }] };

    public void OnClick(PointerEvent pointer)
    {
        if (IsMovable)
            Tap(pointer.PressTime);
        else
            board.OnIdleTokenClicked(this, pointer);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (IsMovable)
            TakeUp(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsMovable)
            return;
        if (!isDragged)
            TakeUp(pointer);
        hand = board.FromStage(pointer.Place);
        FollowHand();
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!isDragged)
            return;
        isDragged = false;
        if (pointer.IsLetGo && board.FindDropTarget(this, board.FromStage(pointer.Place)) is { } target)
            board.RequestMove(target);
        else
            CancelMove();
    }

    /// <summary>Flies back to its place, and the player may choose again, also this one, unless his turn has ended meanwhile.</summary>
    public void CancelMove()
    {
        isSelected = false;
        // Whoever clicks a checker there now no longer means the way of this one.
        board.RevertPointHighlights();
        GoHome(() =>
        {
            if (IsMovable)
                board.ReactivateTokens();
        });
    }

    internal void Tap(double time)
    {
        var isDouble = time < LastTap + DoubleTapDelta;
        LastTap = isDouble ? double.NegativeInfinity : time;
        if (board.moveType == MoveType.Tap)
        {
            // The board may have chosen it already, as the only one that can move.
            if (!isSelected)
                SelectToken(showHighlights: false);
            TriggerMoveToken();
        }
        else if (isDouble)
            TriggerMoveToken();
        else if (isSelected)
            Unselect();
        else
            SelectToken(showHighlights: true);
    }

    /// <summary>Moves by the largest die that it can use.</summary>
    private void TriggerMoveToken()
    {
        if (validSteps is [var largest, ..])
            board.RequestMove(this, [largest]);
    }

    private void Unselect()
    {
        isSelected = false;
        board.OnTokenUnselected(this);
        ActivateToken(validSteps);
    }

    private void TakeUp(PointerEvent pointer)
    {
        StopFlight();
        isDragged = true;
        currentPointHandler?.RemoveToken(this);
        SelectToken(showHighlights: true);
        marks.Active = false;
        MoveTo(board.selectedTokenParent);
        EventManager.I.TriggerEvent(EventType.TokenDragged, new EventDataToken(this));
        hand = board.FromStage(pointer.Place);
        // From where the hand has caught it, the checker rises into the hand.
        grip = Spot - hand;
        var (from, scale) = (grip, Scale);
        movement = Tween.Run(GrabTime, t =>
        {
            grip = Vector2.Lerp(from, new Vector2(0, CheckerFigure.HoverHeight), t);
            Scale = Vector2.Lerp(scale, new Vector2(HeldScale), t);
            figure.Lift = t;
            FollowHand();
        }).For(this);
    }

    private void FollowHand() => Spot = hand + grip;
}

/// <summary>How a checker is moved by taps.</summary>
public enum MoveType
{
    /// <summary>A tap moves it by its largest die.</summary>
    Tap = 0,

    /// <summary>A tap shows where it can go.</summary>
    Highlight = 1,
}
