/*
 * Puts the doubling offer, the re-roll button and the probability meter into the gallery, each in
 * a fixed state. A sample is a factory for a SampleTable, whose callback gets the game and the
 * board and brings them into that state. The two local functions capture their arguments, so one
 * body serves several samples.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Table;

/// <summary>What is at stake and what luck costs, in the gallery.</summary>
internal sealed class StakesSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        AddOffer("confirm", new DoublingModalData { confirmed = true });
        AddOffer("wait", new DoublingModalData { offered = true });
        AddOffer("answer", new DoublingModalData());
        AddOffer("watch", new DoublingModalData { isSpectator = true, receiverName = "Marco" });
        AddReRoll("open", cost: 5, nudges: false);
        // At cost 0 CanPay holds for any user, so the nudge opens as long as rerollNudgeShown is
        // still false.
        AddReRoll("free", cost: 0, nudges: true);
        catalog.Sample("stakes/re-roll advert", static () => new SampleTable(static (_, board) =>
        {
            board.actions.undoHandler.Active = true;
            // EnableForTime turns to an advert only if CanPay fails, so the cost has to exceed the
            // user's gems; a user with 500,000 or more would see the price instead.
            board.actions.undoHandler.EnableForTime(500_000, 5, showRerollNudge: false, canShowAdBasedReRoll: true);
        }));
        catalog.Sample("stakes/chance", static () => new SampleTable(static (_, board) =>
            board.SetProbabilityMeter(new() { WinRate = .72f, MaxTooltipShows = 3 })));

        void AddOffer(string name, DoublingModalData data) => catalog.Sample($"stakes/double {name}", () => new SampleTable((game, _) =>
        {
            (game.nextDoubleBet, game.doubleOfferTime, game.doubleOfferTimeLeft) = (2000, 15, 12);
            ModalManager.I.OpenModal(ModalNames.DoublingOffer, data);
        }));

        void AddReRoll(string name, int cost, bool nudges) => catalog.Sample($"stakes/re-roll {name}", () => new SampleTable((_, board) =>
        {
            board.actions.undoHandler.Active = true;
            board.actions.undoHandler.EnableForTime(cost, 5, nudges);
        }));
    }
}
