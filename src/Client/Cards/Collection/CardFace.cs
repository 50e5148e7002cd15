using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Cards;
using SkiaSharp;

namespace Ruzizezare.Client.Cards;

/// <summary>A card of the album: a thing before a place, at an hour that tells how rare it is. One that is missing shows the same without light.</summary>
internal sealed class CardFace : Node
{
    public const float Ratio = 1.4f;

    private const float LeastLetters = 15;

    private readonly Sprite paper = new() { Inset = 0 }, place = new() { Inset = 0 }, thing = new() { Inset = 0 };
    private readonly Locale name = new() { Align = Align.Center, MaxLines = 1, Shrinks = true };

    /// <param name="width">All else follows from it.</param>
    public CardFace(float width)
    {
        Size = new Vector2(width, width * Ratio);
        (name.Left, name.Right, name.Top, name.Height) = (width * .07f, width * .07f, width * 1.13f, width * .2f);
        Children.Add([paper, place, thing, name]);
    }

    public CardFace(CardCollectionCardData card, float width, bool isMissing = false) : this(width) => Show(card, isMissing);

    /// <summary>Only a picture, as for a card that is too small to be read.</summary>
    public bool IsNameless { set => name.Active = !value; }

    /// <summary>Stands behind another one.</summary>
    public float Shade { set => Children.Add(new Node { Inset = 0, Surface = new CardShade(value) }); }

    public void Show(CardCollectionCardData card, bool isMissing = false)
    {
        var grade = CardCollectionManager.Table.GetGrade(card);
        paper.PictureName = Part($"paper/{grade}", isMissing ? "-missing" : "");
        place.PictureName = Part($"place/{card.SetNumber}", isMissing ? "-missing" : $"-{grade}");
        thing.PictureName = Part($"motif/{card.CardNumber}", isMissing ? "-missing" : $"-{grade}");
        name.Style = new TextStyle
        {
            Size = Math.Max(LeastLetters, Width * .098f),
            LineHeight = Width * .2f,
            Weight = 700,
            Cut = FontCut.SemiCondensed,
            Color = isMissing ? Palette.Mist300 : new SKColor(0xFF2A1810),
        };
        name.SetLocaleText(CardCollectionManager.Table.GetCard(card)?.name ?? "");
    }

    private static string Part(string part, string kind) => string.Create(CultureInfo.InvariantCulture, $"cards/{part}{kind}");
}
