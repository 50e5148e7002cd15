/*
 * Draws a curtain of two halves and moves them apart or together. Gap is the one state behind
 * this: its setter shifts both halves, Close sets it at once, and the two slow methods return
 * tweens that run it to 0 or 1. Each Half places itself at the middle, follows the width of the
 * stage and paints its own cloth.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Vip;

/// <summary>Two halves of violet velvet that meet in the middle. They hide the way from the lobby to a table.</summary>
internal sealed class VelvetCurtain : Node
{
    private const float CloseSeconds = .5f, OpenSeconds = .5f;

    private readonly Half left = new(isLeft: true), right = new(isLeft: false);

    public VelvetCurtain()
    {
        Inset = 0;
        KeepsDirection = true;
        Children.Add([left, right]);
    }

    /// <summary>0 when it is closed, 1 when nothing of it is seen any more.</summary>
    private float Gap
    {
        get;
        set
        {
            field = value;
            // The 24 equals the Bleed of a half, so its shadow leaves the window too. With Width
            // 640 and Stage.Side 40, a half is 360 wide and goes 384 at 1, or 192 at .5.
            var way = (Width / 2 + Stage.Side + 24) * value;
            (left.Shift, right.Shift) = (new Vector2(-way, 0), new Vector2(way, 0));
        }
    }

    public void Close() => Gap = 0;

    public Tween CloseSlowly()
    {
        // Set when the method is called, not when the tween starts, so the halves are already out
        // of sight if the tween has to wait in a sequence.
        Gap = 1;
        return Tween.Value(() => Gap, 0, CloseSeconds, value => Gap = value).With(Eases.OutCubic).For(this);
    }

    /// <summary>
    /// Sets no start of its own: the halves part from where they are, so a caller who wants the
    /// whole way calls Close first.
    /// </summary>
    public Tween OpenSlowly() => Tween.Value(() => Gap, 1, OpenSeconds, value => Gap = value).With(Eases.InQuad).For(this);

    private sealed class Half(bool isLeft) : Node
    {
        private const float Hem = 14;

        protected override bool RunsOn => true;

        protected override Caching Caching => Caching.Picture;

        protected override float Bleed => 24;

        protected override void OnCreate()
        {
            base.OnCreate();
            Top = Bottom = 0;
            // The inner edge is the pivot and sits on the middle, so a change of width moves only
            // the outer edge.
            Pivot = new Vector2(isLeft ? 1 : 0, .5f);
            Anchor = new Vector2(.5f, .5f);
            AnchorMin = new Vector2(.5f, 0);
            AnchorMax = new Vector2(.5f, 1);
        }

        protected override void Update()
        {
            base.Update();
            // The window may be made wider while it hangs.
            if (Width != 320 + Stage.Side)
                Width = 320 + Stage.Side;
        }

        protected override void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, Width, Height);
            canvas.Shadow(box, 0, 0, 10, .6f);
            // Both seams lie on the inner edge, so the folds are counted from the line where the
            // halves meet. The hems lie there too, and closed they make one brass strip of 28.
            Velvet.Draw(canvas, box, seam: isLeft ? Width : 0);
            canvas.Box(SKRect.Create(isLeft ? Width - Hem : 0, 0, Hem, Height), 0, Metal.Brass);
        }
    }
}
