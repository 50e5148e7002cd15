/*
 * Flies a die along a curve to another control while it shrinks and spins. Whether the flight ends
 * by itself or is stopped early, the same reset puts the die back in its place, hidden.
 */
using System.Numerics;

namespace Ruzizezare.Client.Table;

// A die that is rolled anew flies into the control that asked for it.
public sealed partial class Dice
{
    private Tween? discardRoutine;

    /// <summary>Where a discarded die goes: the re-roll control.</summary>
    public Node? undoHandlerTransform;

    public void DiscardAnimation(float discardTime)
    {
        Active = true;
        HideDoubleRings();
        var start = selfImage.WorldPosition;
        // Without a target the flight ends where it began, so the die only bobs and shrinks.
        var end = undoHandlerTransform?.WorldPosition ?? start;
        var above = (start + end) / 2 + new Vector2(0, Stage.Random.Next(10, 40));
        var spin = Stage.Random.NextSingle() * 20 - 10;
        discardRoutine = Tween.Run(discardTime, t =>
        {
            selfImage.Scale = new Vector2(1 - t * t);
            // Shift counts from the resting place, hence the start is subtracted from the curve's
            // point.
            selfImage.Shift = Curves.Quadratic(start, above, end, t) - start;
            selfImage.Rotation += spin;
        }).With(Eases.Linear).For(this).OnDone(ResetDiceAfterDiscard);
    }

    public void StopDiscardAnimation()
    {
        if (discardRoutine is not { IsAlive: true })
            return;
        discardRoutine.Kill();
        ResetDiceAfterDiscard();
    }

    private void ResetDiceAfterDiscard()
    {
        selfImage.Alpha = 1;
        GoToPlace();
        SetVisible(false);
    }
}
