/*
 * Shows one card on its way out of a pack. The owner calls HideIn to put it at the pack, small and
 * inactive, and then plays the sequence from Fall, which lifts it, drops it into its place, turns
 * it over and shows either the light of a new card or the shade and stars of a double. Stars
 * decides between the two throughout.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Cards;

/// <summary>A card out of a pack. It falls with its face down and turns over: a new one shines, a double goes dim and shows its stars.</summary>
internal sealed class DealtCard : Node
{
    /// <summary>
    /// Fall takes .22 + .34 + .13 + .13 + .2 = 1.02 seconds, and its waits on top.
    /// </summary>
    private const float CardWidth = 174, RiseSeconds = .22f, FallSeconds = .34f, TurnSeconds = .13f, InPack = .55f, InMiddle = 1.12f;

    private static readonly TextStyle starStyle = new() { Size = 19, LineHeight = 40, Weight = 800, Color = Palette.Brass200 };

    private readonly Sprite light = new("cards/light-new") { Inset = 0, Alpha = 0 }, back;
    private readonly CardFace face;
    private readonly Node shade = new() { Inset = 0, Surface = new CardShade(.42f), Alpha = 0 };
    private readonly Row starPlate;
    /// <summary>
    /// The card in the middle ends at 1.12 and the others at 1. The tilt is a whole number from 2
    /// to 5, to either side, as the upper bound of Next is left out.
    /// </summary>
    private readonly float scale, tilt;

    public DealtCard(OpenedCard card, string color, bool isInMiddle)
    {
        // Set first, because the label on the star plate reads it further down.
        Stars = card.Stars;
        face = new CardFace(card.Card, CardWidth) { Active = false };
        Size = face.Size;
        back = new Sprite($"cards/back/{color}") { Inset = 0 };
        starPlate = new Row
        {
            Top = CardWidth * .5f,
            Left = 44,
            Right = 44,
            Height = 40,
            Gap = 6,
            Justify = Align.Center,
            Surface = new StarPlate(),
            Active = false,
            Children = { new Sprite("cards/star") { Size = new Vector2(28) }, new Label(string.Create(CultureInfo.InvariantCulture, $"+{Stars}")) { Style = starStyle, RightToLeft = false } },
        };
        // The shade comes after face and back to cover both, and the plate after the shade, so
        // that the stars are not dimmed.
        Children.Add([light, face, back, shade, starPlate]);
        (scale, tilt) = (isInMiddle ? InMiddle : 1, Engine.Stage.Current.Random.Next(2, 6) * (Engine.Stage.Current.Random.Next(2) == 0 ? 1 : -1));
    }

    /// <summary>0 for a new card.</summary>
    public int Stars { get; }

    public Vector2 StarPlace => starPlate.WorldPosition;

    /// <param name="way">To the pack, rightwards and downwards.</param>
    public void HideIn(Vector2 way)
    {
        // Shift counts upwards and way downwards, so (10, 40) becomes (10, -40). Call this before
        // Fall, which reads Shift at once, when it builds the sequence.
        Shift = way with { Y = -way.Y };
        Scale = new Vector2(InPack);
        Active = false;
    }

    /// <param name="waits">Keeps the player waiting so long before it turns over.</param>
    public Sequence Fall(float waits) => new Sequence()
        .Call(() => Active = true)
        .Append(this.ShiftTo(Shift + new Vector2(0, 150), RiseSeconds))
        .Append(this.ShiftTo(Vector2.Zero, FallSeconds).With(Eases.Out))
        .Join(this.ScaleTo(scale, FallSeconds))
        .Join(this.TurnTo(tilt, FallSeconds))
        .Wait(waits)
        .Append(this.ScaleTo(new Vector2(0, scale * 1.05f), TurnSeconds).With(Eases.InQuad))
        .Call(TurnOver)
        .Append(this.ScaleTo(scale, TurnSeconds))
        .Append(Stars > 0 ? shade.FadeTo(1, .2f) : light.FadeTo(1, .2f))
        .Call(() => starPlate.Active = Stars > 0);

    /// <summary>
    /// Runs when the card is scaled to a width of 0, so that nobody sees face and back change
    /// places.
    /// </summary>
    private void TurnOver()
    {
        (face.Active, back.Active) = (true, false);
        AudioManager.I.PlayEffect(Stars > 0 ? AudioClipNames.ccDuplicateCard : AudioClipNames.ccCardReveal);
    }

    private sealed record StarPlate : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // Half the height as radius makes the ends fully round.
            canvas.Box(box, box.Height / 2, Palette.Night950, .86f);
            canvas.Edge(box, box.Height / 2, 2, Palette.Brass300);
        }
    }
}
