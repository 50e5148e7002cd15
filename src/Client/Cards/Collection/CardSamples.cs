/*
 * Registers gallery samples that open the card modals without a server. Each sample first calls
 * SignIn, which puts a made-up user with an album, a sale, new cards and a members' boost in
 * place, and then opens its modal. Flags that a sample needs otherwise are set after SignIn, and
 * the pack samples hand a made-up answer straight to the manager.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Cards;

/// <summary>The album and all that opens from it, in the gallery.</summary>
internal sealed class CardSamples : IContent
{
    /// <summary>
    /// How many cards of each set the album holds, set 1 first: cards 1 to 7 of set 1, cards 1 to 9
    /// of set 2, down to cards 1 and 2 of set 9.
    /// </summary>
    private static readonly int[] found = [7, 9, 8, 6, 9, 5, 4, 3, 2];

    public void AddTo(Catalog catalog)
    {
        Sample("album", ModalNames.CardCollectionAlbumModal);
        catalog.ModalSample("cards/on-sale", static modals =>
        {
            SignIn();
            // The key holds the EventId, so it can be made only when SignIn has set the album.
            GamePrefs.SetBool(Prefs.CCAlbumFtueShown + CardCollectionManager.Own!.EventId, true);
            modals.OpenModal(ModalNames.CardCollectionAlbumModal);
        });
        catalog.ModalSample("cards/set", static modals =>
        {
            SignIn();
            modals.OpenModal(ModalNames.CardCollectionAlbumModal);
            modals.OpenModal(ModalNames.CardCollectionSetPopup, new ModalData<int>(1));
        });
        // Set 8 has just cards 1 to 3 in the album of SignIn, so this is a card the player lacks.
        Sample("card", ModalNames.CardCollectionCardPopup, static () => new ModalData<CardCollectionCardData>(new() { SetNumber = 8, CardNumber = 8 }));
        Sample("packs", nameof(PackModal));
        Sample("wild-cards", ModalNames.CardCollectionWildCardExchangeModal);
        Sample("new-album", ModalNames.CardCollectionNewAlbumPopup);
        Sample("sale", ModalNames.CcSalesModal);
        catalog.ModalSample("cards/first-sale", static modals =>
        {
            SignIn();
            // Must follow SignIn, which sets the same flag to true.
            GamePrefs.SetBool(Prefs.CcSalesFtueShown, false);
            modals.OpenModal(ModalNames.CcSalesModal, new CcSalesPackModalData { ShowFtue = true });
        });
        Sample("member", ModalNames.CardCollectionVipBoostModal);
        Sample("set-complete", ModalNames.CardCollectionSetCompleteModal, static () => new CompletionData(new(4, []), static () => { }));
        Sample("album-complete", ModalNames.CardCollectionAlbumCompleteModal, static () => new CompletionData(new(0, []), static () => { }));
        catalog.ModalSample("cards/taken", static modals =>
        {
            SignIn();
            modals.OpenModal(ModalNames.CardCollectionVipBoostModal);
            // The event is raised here by hand, with the modal already open, as if the claim had
            // been answered.
            modals.After(1, static () => EventManager.I.TriggerEvent(EventType.CardCollectoinVipBoostClaimRes));
        });
        catalog.ModalSample("cards/info", static _ =>
        {
            SignIn();
            AlbumInfo.Open();
        });
        // Each number is a set and a card: 85 is card 5 of set 8. Whether it is a double follows
        // from found. Types 1 and 2 bring only cards that the album has, type 4 has one new card
        // (85), and type 5 has two (47 and 99).
        foreach (var (type, cards) in new[] { (1, new[] { 11, 16 }), (2, [11, 21, 35]), (4, [16, 21, 56, 74, 85]), (5, [11, 12, 36, 47, 58, 99]) })
            catalog.ModalSample($"cards/open-{type}", modals =>
            {
                SignIn();
                GamePrefs.SetBool(Prefs.CCPackFtueShown + CardCollectionManager.Own!.EventId, true);
                modals.OpenModal(nameof(PackModal));
                // Given after the modal has opened, in place of a server's answer. The album
                // starts with 2 wild cards, so the count of 3 for type 5 means one more, and 2
                // means none.
                CardCollectionManager.Own.Take(new OpenCCCardPackResponse
                {
                    packType = type,
                    openedPackData = new() { PackType = type, Cards = [.. cards.Select(static card => new CardCollectionCardData { SetNumber = card / 10, CardNumber = card % 10 })] },
                    updatedWildCardCount = type == 5 ? 3 : 2,
                    updatedDuplicateStars = 14,
                });
            });

        // The data comes from a function, so that each opening gets a fresh object; without one
        // the modal gets null.
        void Sample(string name, string modal, Func<ModalData>? data = null) => catalog.ModalSample($"cards/{name}", modals =>
        {
            SignIn();
            modals.OpenModal(modal, data?.Invoke());
        });
    }

    private static void SignIn()
    {
        GamePrefs.SetBool(Prefs.CcSalesFtueShown, true);
        // A new user for each sample, so that nothing done to the album in one is carried into the
        // next.
        UserManager.I.userData = new UserData(new UserPayload { coins = 128450, gems = 340, xp = 100000 });
        // The time left is 12.4 days in seconds, 1071360.
        var album = new CardCollectionAlbumData
        {
            unopenedPacksCounts = new() { [1] = 2, [3] = 1, [5] = 1 },
            wildCardData = new() { UnclaimedWildCardsCount = 2, DuplicateStarPoints = 11 },
            featureEventTimeData = new() { currentEventId = "1", timeLeftToNextEndInSeconds = 12.4 * 24 * 60 * 60 },
            ccSalesPackData = new()
            {
                SaleEndsIn = 20000,
                pkgId = "ruz_store_cardpacks_2.99usd",
                cost = "2.99",
                currency = "USD",
                Rewards = [new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 5 } }, new() { type = GameRewardType.Gold, gold = 10000 }],
            },
        };
        // The index counts from 0 and sets from 1, hence i + 1.
        foreach (var (i, count) in found.Index())
            for (var card = 1; card <= count; card++)
                album.AddCard(new() { SetNumber = i + 1, CardNumber = card });
        // These are in the album already from the loop above. Card 1 is thus added twice and card
        // 4 three times, which gives the album doubles to show.
        album.AddCard(new() { SetNumber = 1, CardNumber = 1 });
        album.AddCard(new() { SetNumber = 1, CardNumber = 4 });
        album.AddCard(new() { SetNumber = 1, CardNumber = 4 });
        var cards = CardCollectionManager.Own!;
        cards.SetAlbum(album);
        // All three are among the cards added above. Add also writes them to the device's
        // preferences, so they outlast the sample.
        cards.NewCards.Add([new() { SetNumber = 1, CardNumber = 5 }, new() { SetNumber = 1, CardNumber = 7 }, new() { SetNumber = 6, CardNumber = 3 }]);
        UserManager.I.userData.Part<VipBoostsManager>().AddOrUpdateBoost(new(VipBoostsManager.CardCollection, 0, [new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 4 } }]));
    }
}
