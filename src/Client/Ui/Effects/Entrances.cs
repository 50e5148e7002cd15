/*
 * Shows and hides nodes with short scale, fade and slide tweens. The extension methods first kill
 * the tweens running on the node, so that an entrance and an exit cannot pull at it together, and
 * the exits deactivate it only once their tween is done. SlideAnim works as a child instead and
 * moves its parent whenever it is enabled.
 */
using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>Ways to come and to go. Each ends whatever else moves the node.</summary>
public static class Entrances
{
    public static Tween ScaleUpAndActivate(this Node node, float seconds, float scale = 1)
    {
        node.Stage.Tweens.KillAll(node);
        node.Active = true;
        node.Scale = Vector2.Zero;
        return node.ScaleTo(scale, seconds).With(Eases.OutBack);
    }

    public static Tween ScaleDownAndDeactivate(this Node node, float seconds)
    {
        node.Stage.Tweens.KillAll(node);
        // Kept so that the node, once hidden, gets back the size it had rather than staying at
        // zero.
        var scale = node.Scale;
        return node.ScaleTo(0, seconds).With(Eases.InBack).OnDone(() =>
        {
            node.Active = false;
            node.Scale = scale;
        });
    }

    public static Tween FadeInAndActivate(this Node node, float seconds)
    {
        node.Stage.Tweens.KillAll(node);
        node.Active = true;
        node.Alpha = 0;
        return node.FadeTo(1, seconds);
    }

    public static Tween FadeOutAndDeactivate(this Node node, float seconds)
    {
        node.Stage.Tweens.KillAll(node);
        return node.FadeTo(0, seconds).OnDone(() =>
        {
            node.Active = false;
            node.Alpha = 1;
        });
    }
}

/// <summary>Lets its parent slide into its place each time it shows.</summary>
public sealed class SlideAnim : Node
{
    public Vector2 moveUpOffset { get; init; }
    public float delay { get; init; }
    public float maxDuration { get; init; } = .5f;

    protected override void Build() => IgnoreLayout = true;

    protected override void OnEnable()
    {
        Stage.Tweens.KillAll(this);
        // Set before the delayed tween starts, so the parent waits at the offset. The tween
        // belongs to this node, so the kill above ends an earlier slide without touching the
        // parent's own tweens.
        Parent!.Shift = moveUpOffset;
        Parent.ShiftTo(Vector2.Zero, maxDuration).With(Eases.OutBack).Delay(delay).For(this);
    }
}
