/*
 * Puts the page into the gallery in five states, each with a made-up player, and plays a pick
 * without the server by calling Choose and TurnFirst itself.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Cards;

/// <summary>The three cards in the gallery.</summary>
internal sealed class DuruvIzizSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        Sample("free", secondsLeft: 0);
        Sample("offer", secondsLeft: 18760);
        Sample("bought", secondsLeft: 18760, picks: 2);
        // Card 1 holds 20 gems but the answer is 500 gold, so PickedCards swaps it with card 0.
        Sample("open", secondsLeft: 0, mayPickAgain: false, picked: 1);
        Sample("again", secondsLeft: 0, picked: 0);

        void Sample(string name, int secondsLeft, int picks = 0, bool mayPickAgain = true, int? picked = null) => catalog.ModalSample($"picks/{name}", modals =>
        {
            // Must stand before the page opens, since Initialize deals the cards at once.
            UserManager.I.userData = new UserData(new UserPayload
            {
                coins = 128450,
                gems = 340,
                duruvIzizTimeLeft = secondsLeft,
                cards_10 = picks,
                experimentData = new() { [Experiment.PickCardAgain] = mayPickAgain ? 1 : 0 },
                cardsBonus = new() { quantity = [500, 20, 250], type = [GameCurrencyType.Gold, GameCurrencyType.Gem, GameCurrencyType.Gold], dbTimeLeft = secondsLeft },
            });
            modals.OpenModal(ModalNames.DuruvIzizModal);
            if (picked is not { } card)
                return;
            var page = modals.Stage.Root.Find<DuruvIzizModal>()!;
            // The deal takes .56 seconds, so the cards lie still by now. Choose has to come before
            // TurnFirst, which ignores an answer unless moment is Waiting.
            page.After(.8f, () => page.Choose(card));
            page.After(.85f, () => page.TurnFirst(new() { quantity = 500, type = GameCurrencyType.Gold }));
        });
    }
}
