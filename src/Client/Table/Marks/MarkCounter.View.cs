/*
 * Builds the counter's picture and number and slides them in from the side and out again. Fly
 * opens it before the first medal leaves, and Land closes it once no flight is left. Medals aim at
 * Goal, which takes the current Shift off the picture's position, so they head for its resting
 * place even while Slide is moving it.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

public sealed partial class MarkCounter
{
    /// <summary>Where there is less room, the number shrinks.</summary>
    public const float FullWidth = 112;

    private const float PictureWidth = 58, Overhang = 8, WayIn = 220;

    private readonly Sprite picture = new() { Start = -Overhang, Top = -4, Width = PictureWidth, Height = PictureWidth };
    private readonly NumberAnimator number = new() { Style = Styles.Heading, Align = Align.Center, Start = PictureWidth - Overhang, End = 12, MaxLines = 1, Shrinks = true };
    private Tween? slide;

    /// <summary>Where the picture is once the counter stands still, in the world.</summary>
    private Vector2 Goal => picture.WorldPosition - Shift * Parent!.WorldScale;

    protected override void Build()
    {
        Size = new Vector2(FullWidth, 52);
        Active = false;
        Surface = new CounterSurface();
        Children.Add(picture);
        Children.Add(number);
    }

    private void Open(TokenSpecialAttribute attribute, CheckerMark mark, int shown)
    {
        counted = attribute;
        number.UpdateNumber(shown, showAnimation: false);
        picture.PictureName = mark.Picture();
        // A counter that is already out changes its kind, number and picture without sliding in
        // anew.
        if (Active)
            return;
        Active = true;
        Slide(1, 0, Eases.OutBack);
    }

    private void Close() => Slide(0, 1, Eases.InBack).OnDone(() => Active = false);

    private Tween Slide(float from, float to, Ease ease)
    {
        var way = IsMirrored ? -WayIn : WayIn;
        // Two tweens would both write Shift and Alpha, so the earlier one has to end first.
        slide?.Kill();
        slide = Tween.Value(from, to, SlideSeconds, Show).With(ease).For(this);
        Show(from);
        return slide;

        void Show(float share)
        {
            Shift = new Vector2(way * share, 0);
            // Opaque up to a share of .5, half clear at .75 and gone at 1. The clamp holds when
            // OutBack overshoots below 0.
            Alpha = Math.Clamp(2 * (1 - share), 0, 1);
        }
    }

    /// <summary>A well with a lit brass edge.</summary>
    private sealed record CounterSurface : Surface
    {
        private const float Radius = 26;

        public override float Bleed => 30;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // The glow lies under the well and the edge over both. Its blur reaches past the box,
            // which Bleed leaves room for.
            canvas.Box(box, Radius, Palette.Brass300.Faded(.3f), blur: 10);
            new WellSurface(Radius).Draw(canvas, box);
            canvas.Edge(box, Radius, 2, Palette.Brass300);
        }
    }
}
