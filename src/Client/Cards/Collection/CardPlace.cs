/*
 * Draws one place in the grid of a set and passes presses on with the card it shows. The
 * constructor stacks the layers once; Show then switches them by the number of copies, so a place
 * can be used again for another set. The two nested surfaces paint the plate behind the number of
 * copies and the frame round the chosen card.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;
using SkiaSharp;

namespace Ruzizezare.Client.Cards;

/// <summary>The place of a card in its set: the card and how often the player has it, or what is missing.</summary>
internal sealed class CardPlace : Pressable
{
    public const float CardWidth = 176;

    private static readonly TextStyle copiesStyle = new() { Size = 18, LineHeight = 34, Weight = 800, Color = new SKColor(0xFF3A1D08) };

    /// <summary>
    /// The second face peeks out, tilted and darkened, from behind the first to suggest a pile.
    /// </summary>
    private readonly CardFace second = new(CardWidth) { Left = 7, Top = -7, Rotation = -3, IsNameless = true, Shade = .3f }, face = new(CardWidth);
    private readonly Label copies = new() { Style = copiesStyle, RightToLeft = false };
    private readonly Row plate;
    private readonly Node chosen;
    private readonly Ui.Components.Ribbon ribbon = new(LocaleManager.I.GetLocaleString("NEW_CARD")) { Start = 10, Top = -12, Height = 28 };
    /// <summary>
    /// Replaced at each Show; the empty card only fills the field until the first one.
    /// </summary>
    private CardCollectionCardData card = new();

    public CardPlace(Action<CardCollectionCardData> press)
    {
        CatchesPointer = true;
        Size = face.Size;
        plate = new Row { Top = -14, End = -12, Height = 34, MinWidth = 44, Padding = (10, 0), Justify = Align.Center, Surface = new BrassPlate(), Children = { copies } };
        chosen = new Node { Inset = 0, Surface = new ChosenFrame(), Children = { new Sprite("cards/wild") { End = -10, Top = -16, Size = new Vector2(46, 64), Rotation = -8 } } };
        // The order is the order of the layers: the second card at the back, the chosen frame on
        // top.
        Children.Add([second, face, plate, ribbon, chosen]);
        // The handler reads the field when pressed, so it passes the card shown last, not the one
        // from construction.
        Clicked += () => press(card);
    }

    public void Show(CardCollectionCardData shown, bool isWanted)
    {
        card = shown;
        var cards = CardCollectionManager.Own!;
        // The number of copies picks the look: 0 shows the card as missing, 1 shows it alone, and
        // 2 or more adds the second card and the plate, such as ×2.
        var count = cards.Album.GetCount(card);
        face.Show(card, isMissing: count == 0);
        second.Active = plate.Active = count > 1;
        if (count > 1)
            second.Show(card);
        copies.Text = string.Create(CultureInfo.InvariantCulture, $"×{count}");
        chosen.Active = isWanted;
    }

    public bool IsNew { set => ribbon.Active = value; }

    /// <summary>
    /// Only the front card moves. A press wins over hovering, because a pressed card is usually
    /// hovered too.
    /// </summary>
    protected override void Refresh() => face.Shift = new Vector2(0, IsPressed ? -2 : IsHovered ? 3 : 0);

    private sealed record BrassPlate : Surface
    {
        public override float Bleed => 10;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // Painted from back to front: shadow, dark rim, bright face, inner light. Half the
            // height as radius gives round ends; the rim grows by 2.5 in both size and radius, so
            // its width stays even round the curve.
            canvas.Shadow(box, box.Height / 2, 3, 3, .5f);
            canvas.Box(SKRect.Inflate(box, 2.5f, 2.5f), box.Height / 2 + 2.5f, Palette.Brass700);
            canvas.Box(box, box.Height / 2, Fill.Down(0xFFFFE697, 0xFFECA02B));
            canvas.Inner(box, box.Height / 2, 1.5f, SKColors.White);
        }
    }

    private sealed record ChosenFrame : Surface
    {
        private const float Radius = 17;

        public override float Bleed => 40;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            using var card = new SKRoundRect(box, Radius);
            canvas.Save();
            // The clip shuts out the inside of the card, so the blurred glow falls only around it
            // and does not tint the picture.
            canvas.ClipRoundRect(card, SKClipOperation.Difference, antialias: true);
            canvas.Box(box, Radius, Palette.Brass300, .45f, blur: 11);
            // The clip ends here, so it does not apply to the edge. That is drawn 3.5 outside the
            // box with a radius of 17 + 3.5 = 20.5, which keeps its corners parallel to the
            // card's.
            canvas.Restore();
            canvas.Edge(SKRect.Inflate(box, 3.5f, 3.5f), Radius + 3.5f, 3.5f, Palette.Brass300);
        }
    }
}
