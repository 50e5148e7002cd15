/*
 * Registers the gift pictures, the gift modal and two gallery samples, one for choosing a gift and
 * one for its flight.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Table;

internal sealed class GiftContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        GiftPictures.AddTo(catalog);
        catalog.Modal<GiftModal>(ModalNames.GiftModal);
        catalog.Sample("gifts/choice", static () => new SampleTable(static (_, _) => ModalManager.I.OpenModal(ModalNames.GiftModal, new ModalData<int>(0))));
        catalog.Sample("gifts/flight", static () => new SampleTable(static (_, _) =>
        {
            // One gift goes each way between players 0 and 1, so both directions can be seen.
            GameManager.I.Gift(new() { giftId = "tea", sender = 1, receiver = 0 });
            GameManager.I.Gift(new() { giftId = "rose", sender = 0, receiver = 1 });
        }));
    }
}
