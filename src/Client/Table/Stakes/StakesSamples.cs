using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>What is at stake and what luck costs, in the gallery.</summary>
internal sealed class StakesSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        Offer("confirm", new DoublingModalData { confirmed = true });
        Offer("wait", new DoublingModalData { offered = true });
        Offer("answer", new DoublingModalData());
        Offer("watch", new DoublingModalData { isSpectator = true, receiverName = "Marco" });

        catalog.Sample("stakes/re-roll open", static () => ReRoll(static button => button.EnableForTime(5, 5, showRerollNudge: false)));
        catalog.Sample("stakes/re-roll free", static () => ReRoll(static button => button.EnableForTime(0, 5, showRerollNudge: true)));
        catalog.Sample("stakes/re-roll closed", static () => ReRoll(static _ => { }));

        void Offer(string name, DoublingModalData data) => catalog.Sample($"stakes/double {name}", () =>
        {
            var scene = new GameScene { Inset = 0 };
            scene.After(.1, () =>
            {
                SampleBoard.Make([24, 24, 13, 8, 8, 6], [13, 13, 8, 6, 6], [5, 3]);
                var game = GameManager.I.gameData!;
                (game.nextDoubleBet, game.doubleOfferTime, game.doubleOfferTimeLeft) = (2000, 15, 12);
                ModalManager.I.OpenModal(ModalNames.DoublingOffer, data);
            });
            return scene;
        });
    }

    private static ActionBar ReRoll(Action<UndoHandler> show)
    {
        var bar = new ActionBar { doublingButton = { Active = true, LooksOff = true }, undoHandler = { Active = true }, Top = 600 };
        SampleBoard.Make([24, 24, 13, 8, 8, 6], [13, 13, 8, 6, 6], [5, 3]);
        bar.After(.1, () => show(bar.undoHandler));
        return bar;
    }
}
