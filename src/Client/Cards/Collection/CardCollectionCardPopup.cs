/*
 * Shows a single card large, with a light picture behind it; the container takes its size from the
 * card face.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>Holds a card into the light.</summary>
public sealed class CardCollectionCardPopup : BaseModal
{
    private const float CardWidth = 420;

    private readonly CardFace cardItem = new(CardWidth);

    protected override void Build() => Children.Add(container = new Node { Size = cardItem.Size, Children = { new Sprite("cards/light-chosen") { Inset = 0 }, cardItem } });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The caller must pass ModalData holding the card; null or another type of data throws
        // here.
        cardItem.Show(((ModalData<CardCollectionCardData>)data!).value);
    }
}
