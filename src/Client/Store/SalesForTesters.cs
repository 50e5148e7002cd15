/*
 * Adds a debug option for each sale, which asks the server to start that sale and, after a pause,
 * opens the modal that shows it.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

/// <summary>Lets testers see every sale without waiting for it.</summary>
internal sealed class SalesForTesters : IContent
{
    /// <summary>
    /// The modal is opened after this pause and not upon an answer, so a slower server leaves it to
    /// open without the new sale.
    /// </summary>
    private const double SecondsForAnswer = 1;

    public void AddTo(Catalog catalog)
    {
        foreach (var offer in new[] { "welcome", "combo", "bundles", "gold", "gems", "festival" })
            Add(offer, ModalNames.OfferHandlerModal);
        Add("endless", ModalNames.EverlastSaleModal);
        Add("dice", ModalNames.CollectiblesInSalePopup);
        Add("board", ModalNames.CollectiblesInSalePopup);
        Add("cards", ModalNames.CcSalesModal);

        void Add(string sale, string modal) => catalog.DebugOption($"Sale: {sale}", () =>
        {
            PayloadSender.Send(UserPayloadURI.TestSale, new TestSaleMessage { Payload = new() { saleName = sale } });
            ModalManager.I.After(SecondsForAnswer, () =>
            {
                // The player may have signed out during the pause.
                if (UserManager.I.userData != null)
                    ModalManager.I.OpenModal(modal);
            }, sale);
        });
    }
}
