/*
 * Draws a card that can be moved, turned, lit and dimmed, and names the places where cards lie.
 * GoTo and Turn only build sequences, which the page strings together and plays. Turn swaps the
 * back for the face half-way, and Reset undoes it. Whether a card is open is read from the face
 * itself, so there is no second record to keep in step.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

namespace Ruzizezare.Client.Cards;

/// <summary>One of the three cards on the cloth. It lies with its face down until it is turned.</summary>
internal sealed class PickCard : Pressable
{
    /// <summary>
    /// TurnSeconds is half a turn, so a whole one takes .28.
    /// </summary>
    private const float CardWidth = 214, MoveSeconds = .3f, TurnSeconds = .14f;

    private static readonly TextStyle amountStyle = new() { Size = 40, LineHeight = 58, Weight = 800, Color = new SKColor(0xFF3A1D08) };

    private readonly Sprite light = new("cards/light-chosen") { Inset = 0, Alpha = 0 };
    private readonly Node back = new Sprite("cards/back/garnet") { Inset = 0 };
    private readonly Node face = new() { Inset = 0, Active = false };
    private readonly Row thing = new() { Left = 0, Right = 0, Top = CardWidth * .24f, Height = CardWidth * .74f, Justify = Align.Center };
    private readonly Label amount = new() { Style = amountStyle, Left = 14, Right = 14, Top = CardWidth * 1.06f, Align = Align.Center, Shrinks = true, RightToLeft = false };
    private readonly Node shade = new() { Inset = 0, Surface = new CardShade(.34f), Alpha = 0 };

    public PickCard(int number, Action<int> picked)
    {
        Name = string.Create(CultureInfo.InvariantCulture, $"Card{number + 1}");
        Size = new Vector2(CardWidth, CardWidth * CardFace.Ratio);
        CatchesPointer = true;
        // The page plays the click itself, and only for a click that picks a card.
        Sound = null;
        Clicked += () => picked(number);
        face.Children.Add([new Sprite("cards/pick-front") { Inset = 0 }, thing, amount]);
        // Later children lie over earlier ones: the light shines from beneath, and the shade dims
        // back and face alike.
        Children.Add([light, back, face, shade]);
    }

    public bool IsOpen => face.Active;

    /// <summary>A click picks it.</summary>
    public bool CanBePicked
    {
        get;
        set
        {
            field = value;
            // Lowers a raised back at once, even if the pointer stays where it is.
            Refresh();
        }
    }

    public override bool InvitesClick => CanBePicked;

    /// <summary>Draws the eye.</summary>
    public bool IsLit { set => light.FadeTo(value ? 1 : 0, .2f); }

    public bool IsDim { set => shade.FadeTo(value ? 1 : 0, .2f); }

    /// <summary>Face down, without light.</summary>
    public void Reset()
    {
        // Must come first, or a fade or movement still running would overwrite the values set
        // below.
        Stage.Tweens.KillAll(this);
        (face.Active, back.Active, CanBePicked) = (false, true, false);
        light.Alpha = shade.Alpha = 0;
        Alpha = 1;
    }

    public Sequence GoTo(PickPlace place, float seconds = MoveSeconds) => new Sequence()
        .Call(() =>
        {
            // Over the other cards, but never over a dialog that opens meanwhile.
            if (place == PickPlace.Middle)
                SiblingIndex = int.MaxValue;
        })
        .Append(this.ShiftTo(place.Shift, seconds).With(Eases.Out))
        .Join(this.ScaleTo(place.Scale, seconds).With(Eases.Out))
        .Join(this.TurnTo(place.Tilt, seconds).With(Eases.Out));

    /// <summary>
    /// The card narrows to nothing, and the face is put in while no width is left to see it change.
    /// It grows 5 % taller on the way, as if it came nearer: 1.1 becomes 1.155 and then 1.1 again.
    /// </summary>
    public Sequence Turn(PickWorth worth, float scale) => new Sequence()
        .Append(this.ScaleTo(new Vector2(0, scale * 1.05f), TurnSeconds).With(Eases.InQuad))
        .Call(() => Show(worth))
        .Append(this.ScaleTo(scale, TurnSeconds));

    protected override void Refresh() => back.Shift = new Vector2(0, CanBePicked && IsHovered && !IsPressed ? 8 : 0);

    private void Show(PickWorth worth)
    {
        (face.Active, back.Active) = (true, false);
        thing.Children.Clear();
        thing.Children.Add(worth.Type == GameCurrencyType.Gem ? new Sprite("gem") { Size = new Vector2(CardWidth * .48f) } : MakeHeap(worth.Amount));
        amount.Text = NumberFormatter.ToSimpleK(worth.Amount);
        AudioManager.I.PlayEffect(AudioClipNames.ccCardReveal);
    }

    private static Sprite MakeHeap(long gold)
    {
        // The amount is the one shown, with the multiplier in it. 250 gives heap 0, about 133
        // wide; 500 gives heap 2, about 171 wide; from 1,000 on it is the largest.
        var size = gold < 350 ? 0 : gold < 1000 ? 2 : GoldHeap.Largest;
        var width = CardWidth * (size == 0 ? .62f : .8f);
        return new Sprite(string.Create(CultureInfo.InvariantCulture, $"gold/{size}")) { Size = new Vector2(width, width * 108 / 152) };
    }
}

/// <summary>Where a card lies, seen from the middle of the cloth.</summary>
/// <param name="Shift">Upwards and to the right.</param>
internal sealed record PickPlace(Vector2 Shift, float Scale, float Tilt)
{
    private const float Side = 178, SideScale = .86f, SideTilt = 9;

    /// <summary>
    /// Has to stand before InRow, which takes it over: static initialisers run from top to bottom,
    /// and InRow would get null. GoTo compares places by value, so the middle card of the row also
    /// comes to the top.
    /// </summary>
    public static PickPlace Middle { get; } = new(Vector2.Zero, 1, 0);

    /// <summary>From left to right.</summary>
    public static PickPlace[] InRow { get; } = [new(new(-Side, -64), SideScale, -SideTilt), Middle, new(new(Side, -64), SideScale, SideTilt)];

    /// <summary>Where the cards come from and go to.</summary>
    public static PickPlace Stack { get; } = new(new(0, -560), .8f, 0);
}
