/*
 * Lays out a meter and draws what it shows: a ring with a picture in its middle, an amount and a
 * badge with the reward. The constructor arranges the nodes for a small width, and OnResize does
 * it again for the real one. Show(int) turns a count into a step and hands it to Show(MeterStep),
 * while ShowFull puts a balance in its place until the count is shown again.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

public partial class Meter
{
    private const float WideFrom = 130, SmallWidth = 88, FullRing = 64, PieceSize = 34;

    private readonly MeterRing ring = new();
    private readonly Sprite picture = new();
    private readonly Label amount = new() { Align = Align.Center, Shrinks = true };
    private readonly Label reward = new();
    private readonly Row badge;
    /// <summary>
    /// Pieces on their way to the picture live here, apart from the meter's own nodes, so OnDisable
    /// can destroy them by emptying this one.
    /// </summary>
    private readonly Node flying = new() { Inset = 0, Layer = 5 };

    /// <param name="stepAt">What the meter shows with so many pieces in this game.</param>
    public Meter(string pictureName, Func<int, MeterStep> stepAt)
    {
        this.stepAt = stepAt;
        picture.PictureName = pictureName;
        CatchesPointer = true;
        Children.Add(ring);
        Children.Add(picture);
        Children.Add(amount);
        Children.Add(badge = new Row { Justify = Align.Center, IgnoreLayout = true, Surface = new RewardSurface(), Children = { reward } });
        Children.Add(flying);
        Arrange(SmallWidth);
    }

    protected string PictureName => picture.PictureName!;

    /// <summary>Of the part that is filled.</summary>
    public SKColor Color { init => ring.Color = value; }

    protected override void OnResize()
    {
        base.OnResize();
        Arrange(Width);
    }

    /// <summary>Small ones have their number below the ring, wide ones beside it.</summary>
    private void Arrange(float width)
    {
        var isWide = width > WideFrom;
        var small = Math.Min(FullRing, width - 8);
        Surface = new PanelSurface(isWide ? 20 : 18);
        // Ring and picture share a centre. At width 88 the ring is 64 wide from (12, 2) and the
        // picture 42.24 wide from (22.88, 12.88), both around (44, 34). At width 60 the ring
        // shrinks to 52, and its centre stays 34 down.
        Lay(ring, isWide ? (10, 7, 74) : ((width - small) / 2, 2 + (FullRing - small) / 2, small));
        Lay(picture, isWide ? (23, 20, 48) : ((width - small * .66f) / 2, 2 + FullRing / 2 - small * .33f, small * .66f));
        amount.Style = Number(isWide ? 28 : 16, isWide ? 34 : 20);
        (amount.Start, amount.End) = isWide ? (90, 14) : (4, 4);
        (amount.Top, amount.Bottom) = isWide ? (27f, float.NaN) : (float.NaN, 4f);
        (badge.Top, badge.End, badge.Height) = isWide ? (-12, -5, 30) : (-13, -5, 26);
        badge.Padding = (isWide ? 11 : 9, 0);
        reward.Style = Number(isWide ? 18 : 15, isWide ? 30 : 26) with { Color = new SKColor(0xFF3A1D08) };

        static void Lay(Node node, (float Start, float Top, float Size) place) => (node.Start, node.Top, node.Size) = (place.Start, place.Top, new Vector2(place.Size));

        static TextStyle Number(float size, float height) => Styles.Number with { Size = size, LineHeight = height };
    }

    private void Show(MeterStep step)
    {
        // Nothing more can be earned in this game.
        if (step.Of <= 0)
            return;
        // Without the cast 3/5 would be 0 by integer division. Of is above 0 here, as the check
        // before has returned otherwise.
        ring.Share = step.Have / (float)step.Of;
        amount.Text = string.Create(CultureInfo.InvariantCulture, $"{step.Have}/{step.Of}");
        reward.Text = string.Create(CultureInfo.InvariantCulture, $"+{step.Reward}");
        badge.Active = step.Reward > 0;
    }

    /// <summary>
    /// A piece that lands meanwhile calls Show and ends this view early.
    /// </summary>
    private void ShowFull(int balance)
    {
        ring.Share = 1;
        amount.Text = $"{balance}";
        badge.Active = false;
    }

    private sealed class MeterRing : Node
    {
        /// <summary>
        /// An empty ring still shows a tenth; Share runs over the other nine tenths.
        /// </summary>
        private const float LeastShare = .1f;

        public float Share { get; set => Set(ref field, value); }
        public SKColor Color { get; set => Set(ref field, value); } = Palette.Brass300;

        protected override void Build() => KeepsDirection = true;

        protected override void Draw(SKCanvas canvas)
        {
            var (middle, stroke) = (Width / 2, Width * .08f);
            // Puts the stroke's outer edge on that of the disc: at width 64 the radius is 32 - 1 -
            // 2.56 = 28.44, and half the stroke brings it to 31.
            var radius = middle - 1 - stroke / 2;
            canvas.Disc(middle, middle, middle - 1, Palette.Night900);
            canvas.Ring(middle, middle, radius, Palette.Night500, stroke);
            using var arc = new SKPathBuilder();
            // Starts at the top and runs clockwise. A Share of .6 gives .1 + .9 * .6 = .64 of the
            // turn, about 230 degrees; with 359.9 a full ring stays just short of a closed turn.
            arc.AddArc(Sketch.Around(middle, middle, radius), -90, 359.9f * (LeastShare + (1 - LeastShare) * Share));
            using var path = arc.Detach();
            canvas.Line(path, Color, stroke);
        }

        private void Set<T>(ref T field, T value)
        {
            field = value;
            InvalidateDrawing();
        }
    }

    /// <summary>A small brass plate.</summary>
    private sealed record RewardSurface : Surface
    {
        public override float Bleed => 4;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            var radius = box.Height / 2;
            // Box and radius both grow by 2, so the rim is equally wide all around the plate.
            canvas.Box(SKRect.Inflate(box, 2, 2), radius + 2, Tones.BadgeRing);
            canvas.Box(box, radius, Fill.Down(new SKColor(0xFFFFE697), new SKColor(0xFFECA02B)));
            canvas.Inner(box, radius, 1.5f, SKColors.White);
        }
    }
}
