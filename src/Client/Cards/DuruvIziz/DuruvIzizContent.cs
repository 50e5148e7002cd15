/*
 * Registers the picking of cards with the catalog: the player's part, the server's answers, the
 * page, the products and their purchase, and through AddLobby the lobby's feature, its icon and a
 * check that opens the page by itself. The lambdas run later and look up the player's state each
 * time, which is null while nobody is signed in. The picks themselves are kept in
 * DuruvIzizManager.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Cards;

internal sealed class DuruvIzizContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<DuruvIzizManager>();
        // This answer and the next two end in a Take of the manager, so the state changes and
        // DuruvIzizUpdate goes out even if the page is closed.
        catalog.PlayerNews<DuruvIzizManager, CardBonus>(UserPayloadURI.CardBonus, static (picks, cards) => picks.Take(cards));
        catalog.PlayerNews<DuruvIzizManager, CardSelectResponse>(UserPayloadURI.CardSelectResponse, static (picks, pick) => picks.Take(pick));
        catalog.PlayerNews<DuruvIzizManager, CardSelectAgainAck>(UserPayloadURI.CardSelectAgainAck, static (picks, pick) => picks.Take(pick));
        catalog.Modal<DuruvIzizModal>(ModalNames.DuruvIzizModal);
        catalog.Products("card-picks", static () => PickOffer.Packs.Select(static pack => pack.pkgId), static _ => "PICK_CARD");
        // The picks are added first, whatever is shown. If both kinds were bought the prize reads
        // ×100; null stands for no prize while the page is open.
        catalog.Purchase("card-picks", order: 60, static receipt => receipt.cardBonus > 0 || receipt.cardBonus100 > 0, static (user, receipt) =>
        {
            user.Part<DuruvIzizManager>().Take(receipt);
            FirebaseManager.LogEvent("pick_a_card_buy");
            // Its own page shows what can be done with it.
            return ModalManager.I.IsModalOpenByName(ModalNames.DuruvIzizModal) ? null
                : new(new Prize(static room => new Sprite("lobby/pick") { Size = room }, receipt.cardBonus100 > 0 ? "×100" : "×10", "PICK_CARD"));
        });
        AddLobby(catalog);
    }

    private static void AddLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.DURUV_IZIZ, static () => new FeatureInfo
        {
            FeatureType = FeatureType.DURUV_IZIZ,
            IsForAllLevels = static () => UserManager.I.userData is { duruvIzizUnlockExperiment: true },
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "PICK_CARD", FeatureSprite = "lobby/pick" },
        });
        // Introduced only with a free pick ready, which is Multiplier 1, and after a first game.
        // RestsFor gives a time only if nothing can be picked: with 600 seconds left and a ×10
        // pick held, Multiplier is 10 and it gives 0.
        catalog.LobbyThing("pick-a-card", new(CabinetRow.EveryDay, Place: 50)
        {
            Feature = FeatureType.DURUV_IZIZ,
            Modal = ModalNames.DuruvIzizModal,
            Introduction = new(45, Prefs.DuruvIzizFTUE, "PICK_INTRO", TutorialType.DuruvIzizFTUE)
            {
                MakesSense = static () => IsExplained && DuruvIzizManager.Own is { Multiplier: 1 } && UserManager.I.userData is { gameStat.gamesPlayed: > 0 },
            },
            Waits = static () => DuruvIzizManager.Own?.GetAvailableDuruvIzizs() ?? 0,
            RestsFor = static () => DuruvIzizManager.Own is { Multiplier: 0 } picks ? picks.duruvIzizTimeLeft : 0,
            Changes = [EventType.DuruvIzizUpdate],
            Open = static () =>
            {
                FirebaseManager.LogEvent("pick_a_card_icon_click");
                ModalManager.I.OpenModal(ModalNames.DuruvIzizModal);
            },
        });
        catalog.LobbyCheck("pick-a-card", order: 160, static () =>
        {
            if (MayCallOut)
                WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, static () =>
                {
                    // Asked again, as the queue may run this later: the player may have picked by
                    // then, or another queued call may have opened the page.
                    if (!MayCallOut)
                        return;
                    // Set before opening, so that further checks stay quiet until Count clears it
                    // when the next free pick is ready.
                    DuruvIzizManager.Own!.HasCalledOut = true;
                    ModalManager.I.OpenModal(ModalNames.DuruvIzizModal);
                });
        }, reachesAll: false);
    }

    /// <summary>What a player has from the start needs no introduction.</summary>
    private static bool IsExplained => UserManager.I.userData is { duruvIzizFTUE: true, duruvIzizUnlockExperiment: false };

    /// <summary>Not before the player has been introduced.</summary>
    private static bool MayCallOut => UserManager.I.userData is { isDuruvIzizSurfacingEnabled: true } && !(IsExplained && IntroductionMemory.IsNew(Prefs.DuruvIzizFTUE))
        && DuruvIzizManager.Own is { HasCalledOut: false } picks && picks.GetAvailableDuruvIzizs() > 0;
}
