/*
 * Registers all that the collector's sale needs in the catalog: its state, server messages, popup,
 * lobby card, store card, collection offer, purchase handling and samples. What the server sends
 * ends in CollectiblesInSaleManager.Update, and the callbacks here read that manager anew whenever
 * they are asked. Most of them hang on IsAnnouncedOrOpen, which needs a player, a running phase
 * and an unlocked feature.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

internal sealed class CollectiblesSaleContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<CollectiblesInSaleManager>();
        // This is also the answer that the manager asks for when one of its times runs out or the
        // line is back.
        catalog.PlayerNews<CollectiblesInSaleManager, CollectiblesInSaleInfo>(UserPayloadURI.CollectiblesInSaleData, static (sale, info) => sale.Update(info));
        catalog.ReadAlong<LobbyInfoGet>("collectibles-sale", UserPayloadURI.LobbyInfoGet, static lobby =>
        {
            // A lobby message without sale info leaves the manager as it is.
            if (lobby.collectiblesInSaleInfo is { } info)
                UserManager.I.userData?.Part<CollectiblesInSaleManager>().Update(info);
        });
        catalog.Modal<CollectiblesInSalePopup>(ModalNames.CollectiblesInSalePopup);
        // The two phases differ here. Before the sale GetStatus says Inactive, yet the lobby card
        // counts as Active and the store has no card; once it is live, all three show it.
        catalog.Feature(FeatureType.CollectiblesInSales, static () => new()
        {
            FeatureType = FeatureType.CollectiblesInSales,
            EventType = FeatureEventType.CollectiblesInSales,
            AssetsRef = new()
            {
                TitleLocaleTag = "COLLECTORS_SALE",
                FeatureSprite = "cards/icons/prize",
                ShopCard = static () => new CollectiblesInSaleShopCard(),
            },
            GetFeatureEventStatusCustomProvider = GetStatus,
            // It shows in the lobby before it begins.
            GetCardStatusCustomProvider = static () => IsAnnouncedOrOpen ? FeatureEventStatus.Active : null,
            CanShowShopCardCustomProvider = static () => Sale?.Status == CollectiblesInSaleStatus.SaleLive,
            OpenEvent = static _ => ModalManager.I.OpenCollectiblesInSalePopup("lobby"),
            OpensInAnyStatus = true,
            CanCallOut = static () => false,
        });
        // The note reads Sale without a null test, so it may be asked for only while IsThere
        // holds.
        catalog.LobbyThing("collectibles-sale", new(CabinetRow.Chances, Place: 55)
        {
            Feature = FeatureType.CollectiblesInSales,
            IsThere = static () => IsAnnouncedOrOpen,
            Changes = [EventType.CollectiblesInSaleEventChange],
            Card = new("Palace") { Action = "OPEN", Sentence = "ON_SALE_NOW", Note = static () => Sale!.Name },
        });
        // Each list holds one id at most, that of the event's main reward, and is empty while the
        // feature is locked or the sale inactive.
        catalog.CollectionOffer("collectibles-sale", new("ON_SALE_NOW")
        {
            Dice = static () => IsAnnouncedOrOpen && Sale!.Event.PrimaryReward is { type: GameRewardType.Dice, diceInfo.diceId: { } dice } ? [dice] : [],
            Boards = static () => IsAnnouncedOrOpen && Sale!.Event.PrimaryReward.boardSkinInfo?.boardSkinId is { } board ? [board] : [],
            IsSale = true,
            Open = static () => ModalManager.I.OpenCollectiblesInSalePopup("collection"),
        });
        catalog.LobbyDialog(ModalNames.CollectiblesInSalePopup, MakesSense, static () =>
        {
            // MakesSense compares this time with today, so it must be written when the
            // announcement opens, or it would come up again the same day. The live sale goes by
            // the last game instead and needs no mark.
            if (Sale?.Status == CollectiblesInSaleStatus.PreSaleLive)
                GamePrefs.SetLong(Prefs.LastCollectiblesPreSaleShown, ClockTime.UnixTimeNow);
            ModalManager.I.OpenModal(ModalNames.CollectiblesInSalePopup, LobbySurfaces.FromLobby());
        });
        AddPurchase(catalog);
        catalog.Sound(AudioClipNames.collectibleInSalePopupEntry, 2.6f, static mix =>
        {
            mix.Add(new Struck(Body.Board, 320, .9f), at: .32f);
            mix.Add(new Struck(Body.Board, 410, .5f), at: .62f);
            mix.Play("E5 A5 C#6 E6", static pitch => new Struck(Body.Kalimba, pitch, .5f), .1f, at: 1, volume: .6f);
            mix.Room(.35f, 1.2f);
        }, level: .6f);
        // A time of -1 marks a phase as past. With start -1 the status falls through to SaleLive
        // with 1500 seconds left; with 150 it stops at PreSaleLive with 150 left. The pre-sale
        // start has to be negative in all three, since from 0 up the status is InActive and the
        // popup would close itself.
        foreach (var (name, id, start) in new[] { ("dice", "1", -1), ("board", "2", -1), ("announced", "1", 150) })
            catalog.ModalSample($"collectibles/{name}", modals =>
            {
                // Sale is null without a player, so the sign-in comes before the update.
                LobbySamples.SignIn();
                Sale!.Update(new() { CurEventId = id, TimeLeftToPreSaleStartInSeconds = -1, TimeLeftToSaleStartInSeconds = start, TimeLeftToSaleEndInSeconds = 1500 });
                modals.OpenCollectiblesInSalePopup("");
            });
    }

    private static CollectiblesInSaleManager? Sale => UserManager.I.userData?.Part<CollectiblesInSaleManager>();

    /// <summary>To a player whose level has not opened it yet it is no news.</summary>
    private static bool IsAnnouncedOrOpen => Sale is { Status: not CollectiblesInSaleStatus.InActive } && FeatureManager.I.IsFeatureUnlocked(FeatureType.CollectiblesInSales);

    /// <summary>
    /// TimeLeft changes its meaning with the status: until the end when live, until the start
    /// before that. Hence it goes into a different argument in each case, and with no phase running
    /// no time is given.
    /// </summary>
    private static FeatureEventStatusSpecificInfo GetStatus() => Sale switch
    {
        { Status: CollectiblesInSaleStatus.SaleLive } sale => new(FeatureEventStatus.Active, timeToEndInSeconds: (float)sale.TimeLeft),
        { Status: CollectiblesInSaleStatus.PreSaleLive } sale => new(FeatureEventStatus.Inactive, timeToStartInSeconds: (float)sale.TimeLeft),
        _ => new(FeatureEventStatus.Inactive),
    };

    /// <summary>Once a day it is announced; the sale itself comes up after a sign-in, not after every game.</summary>
    private static bool MakesSense() => IsAnnouncedOrOpen && Sale?.Status switch
    {
        CollectiblesInSaleStatus.SaleLive => GameManager.I.lastGameConfiguration == null,
        CollectiblesInSaleStatus.PreSaleLive => DayOf(GamePrefs.GetLong(Prefs.LastCollectiblesPreSaleShown)) != DayOf(ClockTime.UnixTimeNow),
        _ => false,
    };

    /// <summary>
    /// Days change at midnight UTC, not at the player's own: 86399 falls on 1 January 1970 and
    /// 86400 on the 2nd.
    /// </summary>
    private static DateTime DayOf(long time) => DateTimeOffset.FromUnixTimeSeconds(time).Date;

    private static void AddPurchase(Catalog catalog)
    {
        // The description is that of the current event, whichever product is asked about. It is
        // empty without a player, or when the main reward is neither dice nor a board and so has
        // no name.
        catalog.Products("collectibles-sale", static () => StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.CollectiblesSale).Select(static pack => pack.pkgId),
            static _ => Sale is { Name: not "" } sale ? Prize.Describe(sale.Event.GetContents().Select(Prize.Of)) : "");
        // Goes by the event on the receipt, which need not be the current one. If "1" was paid for
        // while "2" is current, the contents of "1" are granted and shown, and "2" is not marked
        // as bought. If they are the same, OnBought makes the status InActive, and an open popup
        // closes on the change event.
        catalog.Purchase("collectibles-sale", 140, static receipt => !string.IsNullOrEmpty(receipt.CollectiblesInSalesEventId), static (user, receipt) =>
        {
            user.Part<CollectiblesInSaleManager>().OnBought(receipt.CollectiblesInSalesEventId!);
            return new([.. CollectiblesInSaleManager.GetEvent(receipt.CollectiblesInSalesEventId).GetContents().Select(Prize.Of)]);
        });
    }
}
