/*
 * Registers both ammo passes with the catalog: the player parts, the ammo pieces, the modals and
 * the handlers for the server's answers. Everything is done per pass in pairs, so a further pass
 * needs its own entry in each group.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Passes;

internal sealed class PassContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<ReroZurerManager>();
        catalog.PlayerPart<VadavariReroManager>();
        catalog.AmmoPiece(AmmoType.ReroZurer, "events/tokens/cup");
        catalog.AmmoPiece(AmmoType.VadavariRero, "events/tokens/propeller");
        AddModals(catalog);
        // The class before the dot fixes the record types of the answers, and the type argument
        // says which player part receives them, so both must name the same manager.
        ReroZurerManager.TakeAnswers<ReroZurerManager>(catalog, PassNames.ReroZurer.Addresses);
        VadavariReroManager.TakeAnswers<VadavariReroManager>(catalog, PassNames.VadavariRero.Addresses);
        // Zero counts as news: points of -1 with 0 rolls pass, while -1 for both does not.
        catalog.AskAfterTest(UserPayloadURI.ReroZurerData, static news => news.reroZurerPoints >= 0 || news.reroZurerDiceRolls >= 0);
        catalog.AskAfterTest(UserPayloadURI.VadavariReroData, static news => news.vadavariReroPoints >= 0 || news.vadavariReroDiceRolls >= 0);
    }

    private static void AddModals(Catalog catalog)
    {
        catalog.Modal<ReroZurerModal>(ModalNames.ReroZurerModal);
        catalog.Modal<TumblerDiceClaimModal>(ModalNames.TumblerDiceClaimModal);
        catalog.Modal<TumblerDicePurchaseModal>(ModalNames.TumblerDicePurchaseModal);
        catalog.Modal<ReroZurerRoyalPassModal>(ModalNames.ReroZurerRoyalPassModal);
        catalog.Modal<VadavariReroModal>(ModalNames.VadavariReroModal);
        catalog.Modal<PropellerClaimModal>(ModalNames.PropellerClaimModal);
        catalog.Modal<PropellerPurchaseModal>(ModalNames.PropellerPurchaseModal);
        catalog.Modal<VadavariReroPassModal>(ModalNames.VadavariReroPassModal);
    }
}
