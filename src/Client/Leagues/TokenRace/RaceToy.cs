/*
 * Draws a wind-up plane or car that carries a racer's avatar and a plate with the rank. The base
 * class owns the avatar, the plate and two separate motions: the spring bobs the toy through
 * Shift, while driving changes AnchoredPosition, so both can run at once. The subclasses lay out
 * their pictures in unscaled units through Lay, SeatAt and PlaceAt, and add their turning parts in
 * Run. RaceTrack seats the racers, winds the toys up and moves them.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Leagues;

/// <summary>A clockwork toy with a racer at the wheel. Its spring lasts for some seconds; then it rests until it is wound up again.</summary>
internal abstract class RaceToy : Node
{
    protected const float SpringSeconds = 8;

    private const float BobHeight = 3, BobSeconds = 1.1f, PlateRadius = 12;

    private static readonly TextStyle numberStyle = new() { Weight = 800, Color = 0xFF2A1810 };

    private readonly float size;
    /// <summary>
    /// Stays hidden until Seat is given a player.
    /// </summary>
    private readonly Avatar racer = new() { Active = false };
    private readonly Label place = new() { Align = Align.Center, RightToLeft = false };
    private Sequence? spring;
    private Tween? way;

    /// <param name="size">1 is the size in which it was drawn. Toys of several sizes stand beside each other.</param>
    protected RaceToy(float size, float width, float height)
    {
        this.size = size;
        Size = new Vector2(width, height) * size;
        Anchor = new Vector2(0, 1);
        KeepsDirection = true;
        place.Style = numberStyle with { Size = 17 * size, LineHeight = 2 * PlateRadius * size };
    }

    /// <summary>It is empty before the race.</summary>
    public void Seat(PlayerMiniInfo? player, int rank)
    {
        racer.Active = player != null;
        if (player != null)
        {
            racer.Show(player);
            // Comes after Show, so that no frame or level set there remains on the small avatar.
            racer.SetFrame(null);
            racer.Level = 0;
        }
        place.Text = rank > 0 ? $"{rank}" : "";
    }

    /// <summary>
    /// Starts the spring afresh, also while it is still running. The number of swings is rounded
    /// down to an even one, 8 / 1.1 / 2 = 3.6, so 3 * 2 = 6, and the toy ends at the height where
    /// it began.
    /// </summary>
    public void WindUp(float delay)
    {
        spring?.Kill();
        // A spring that is stopped in mid-swing leaves the toy raised, and the next one would bob
        // from there.
        Shift = Vector2.Zero;
        spring = new Sequence().Insert(delay, this.ShiftTo(new(0, BobHeight), BobSeconds).With(Eases.InOutQuad).Loop((int)(SpringSeconds / BobSeconds / 2) * 2, swing: true));
        // The turning parts join the same sequence, so killing the spring stops them together with
        // the bobbing.
        Run(spring);
        spring.For(this);
    }

    /// <summary>Drives to a place: its middle, from the track's upper left corner.</summary>
    public Tween Go(float x, float y, float seconds)
    {
        // Two drives at once would both write the position. The new tween is returned so that the
        // caller can add easing and delay.
        way?.Kill();
        return way = Tween.Value(() => AnchoredPosition, new Vector2(x, -y), seconds, place => AnchoredPosition = place).For(this);
    }

    public void Stand(float x, float y)
    {
        // Without this a drive still under way would carry the toy off again.
        way?.Kill();
        AnchoredPosition = new Vector2(x, -y);
    }

    /// <summary>What turns goes round.</summary>
    protected abstract void Run(Sequence spring);

    /// <summary>
    /// Without a width the picture covers the whole toy. Size is already scaled then and must not
    /// be multiplied again.
    /// </summary>
    protected Sprite Lay(string picture, float left = 0, float top = 0, float width = 0, float height = 0) => new(picture)
    {
        Left = left * size,
        Top = top * size,
        Size = width > 0 ? new Vector2(width, height) * size : Size,
    };

    /// <summary>
    /// Takes the middle and the radius: (118, 52, 27) becomes a square of 54 with its corner at
    /// (91, 25), all times the size.
    /// </summary>
    protected Avatar SeatAt(float x, float y, float radius)
    {
        (racer.Left, racer.Top, racer.Size) = ((x - radius) * size, (y - radius) * size, new Vector2(2 * radius * size));
        return racer;
    }

    protected Label PlaceAt(float x, float y)
    {
        (place.Left, place.Top, place.Size) = ((x - PlateRadius) * size, (y - PlateRadius) * size, new Vector2(2 * PlateRadius * size));
        return place;
    }
}

internal sealed class ToyPlane : RaceToy
{
    private const float Tilt = 5; // the nose up
    private const float ShimmerSeconds = .12f;

    private readonly Sprite propeller;

    /// <param name="color">Of its coat: "brass", "violet", "garnet", "jade" or "sky".</param>
    public ToyPlane(string color, float size) : base(size, 224, 156)
    {
        Rotation = Tilt;
        // Kept in a field because Run fades it.
        propeller = Lay("modes/planes/propeller");
        Children.Add([Lay("modes/planes/wind", -118, 90, 130, 32), Lay("modes/planes/under"), SeatAt(118, 52, 27), propeller, Lay($"modes/planes/{color}"), PlaceAt(50, 90)]);
    }

    /// <summary>
    /// The count is even here, too: 8 / .12 / 2 = 66.7 / 2, rounded down to 33, makes 66 fades in
    /// 7.92 seconds, and the propeller ends fully visible.
    /// </summary>
    protected override void Run(Sequence spring) => spring.Insert(0, propeller.FadeTo(.45f, ShimmerSeconds).Loop((int)(SpringSeconds / ShimmerSeconds / 2) * 2, swing: true));
}

internal sealed class ToyCar : RaceToy
{
    private const float FrontWheel = 190, RearWheel = 64, AxleHeight = 99, WheelSize = 56, SpokesSize = 32;
    private const int Turns = 7;

    private readonly Sprite[] spokes;

    /// <param name="color">As of a <see cref="ToyPlane"/>.</param>
    public ToyCar(string color, float size) : base(size, 252, 150)
    {
        spokes = [LayWheel("spokes", RearWheel, SpokesSize), LayWheel("spokes", FrontWheel, SpokesSize)];
        // The spokes are separate pictures over the wheels, and only they turn.
        Children.Add([Lay("modes/cars/shadow"), SeatAt(120, 32, 28), Lay($"modes/cars/{color}"), LayWheel("wheel", RearWheel, WheelSize), LayWheel("wheel", FrontWheel, WheelSize), .. spokes, PlaceAt(138, 74)]);
    }

    /// <summary>
    /// Seven whole turns, -2520 degrees in all, slow down towards the end of the spring. As the
    /// turns are whole, the spokes stop at the angle 0 from which they started.
    /// </summary>
    protected override void Run(Sequence spring) =>
        spring.Insert(0, Tween.Value(0, -360 * Turns, SpringSeconds, angle => Array.ForEach(spokes, wheel => wheel.Rotation = angle % 360)).With(Eases.OutSine));

    /// <summary>
    /// Here x is the wheel's middle: a front wheel of 56 at 190 gets its left edge at 162 and its
    /// top at 71.
    /// </summary>
    private Sprite LayWheel(string part, float x, float wide) => Lay($"modes/cars/{part}", x - wide / 2, AxleHeight - wide / 2, wide, wide);
}
