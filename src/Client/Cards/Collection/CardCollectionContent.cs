using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Cards;

internal sealed class CardCollectionContent : IContent
{
    private const float MessageSeconds = 1.5f;

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<CardCollection>();
        CardRequests.TakeAnswers(catalog);
        catalog.Modal<CardCollectionAlbumModal>(ModalNames.CardCollectionAlbumModal);
        catalog.Modal<CardCollectionSetPopup>(ModalNames.CardCollectionSetPopup);
        catalog.Modal<CardCollectionCardPopup>(ModalNames.CardCollectionCardPopup);
        catalog.Modal<PackModal>(nameof(PackModal));
        catalog.Modal<CardCollectionSetCompleteModal>(ModalNames.CardCollectionSetCompleteModal);
        catalog.Modal<CardCollectionSetCompleteModal>(ModalNames.CardCollectionAlbumCompleteModal);
        catalog.Modal<CardCollectionWildCardExchangeModal>(ModalNames.CardCollectionWildCardExchangeModal);
        catalog.Modal<CardCollectionNewAlbumPopup>(ModalNames.CardCollectionNewAlbumPopup);
        catalog.Modal<CardCollectionVipBoostModal>(ModalNames.CardCollectionVipBoostModal);
        AddLobby(catalog);
        AddGames(catalog);
        AddSale(catalog);
        catalog.VipPresent(new(VipBoostsManager.CardCollection, CardPackReward.GetPicture(4), "REWARD_CARDS", CardRequests.TakeMembersPack));
        catalog.CollectionOffer("card-collection", new("FROM_ALBUM")
        {
            Dice = static () => CardCollection.IsUnlocked && CardCollection.Own is { IsLive: true } ? CardCollection.Table.GetDice() : [],
            Boards = static () => CardCollection.IsUnlocked && CardCollection.Own is { IsLive: true } && CardCollection.Table.GetAlbumBoardSkin() is { } board ? [board] : [],
            Open = OpenAlbum,
        });
    }

    private static void AddLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.CARD_COLLECTION, static () => new FeatureInfo
        {
            FeatureType = FeatureType.CARD_COLLECTION,
            EventType = FeatureEventType.CardCollection,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "CARD_COLLECTION", FeatureSprite = "lobby/album", ShopCard = static () => new CcSalesShopCard() },
            BaseButtonInfo = new FeatureBaseButtonInfo
            {
                TutorialType = TutorialType.CardCollectionFTUE,
                Introduction = "CARD_COLLECTION_INTRO",
                PrefKey = Prefs.CCLobbyFtueShown,
                FeatureModalName = ModalNames.CardCollectionAlbumModal,
            },
            GetFeatureEventStatusCustomProvider = static () => CardCollection.Own is { Album.featureEventTimeData: { } time } cards
                ? new(cards.IsLive ? FeatureEventStatus.Active : FeatureEventStatus.Inactive, (float)time.timeLeftToNextEndInSeconds, (float)time.timeLeftToNextStartInSeconds)
                : new(FeatureEventStatus.Inactive),
            CanShowShopCardCustomProvider = static () => CardCollection.Own?.Sale != null,
            OpenEvent = static isInfo =>
            {
                if (isInfo)
                    AlbumInfo.Open();
                else
                    OpenAlbum();
            },
        });
        catalog.LobbyThing("card-collection", new(CabinetRow.Events, Place: 60)
        {
            Feature = FeatureType.CARD_COLLECTION,
            Title = "ALBUM",
            Waits = static () => CardCollection.Own?.Album.GetTotalUnopenedPacksCount() ?? 0,
            Changes = [EventType.OnCardCollectionDataUpdate],
            Open = OpenAlbum,
            Keeper = static () => new PackNews(),
            Card = new("Harbour")
            {
                Sentence = "CARD_COLLECTION_INTRO",
                Action = "VIEW_ALBUM",
                Progress = static () => CardCollection.Own is { IsAlbumHere: true } cards ? new(cards.Album.GetOwnedCards().Count(), CardCollection.Table.Cards.Count()) : null,
                Prize = static () => CardCollection.Table.albumRewards?.FirstOrDefault(),
            },
        });
        catalog.LobbyCheck("card-collection", order: 100, AlbumNews.Check);
        catalog.LobbyTutorial("card-collection", order: 65, static () =>
        {
            if (GamePrefs.GetBool(Prefs.CCLobbyFtueShown) || !CardCollection.IsUnlocked || CardCollection.Own is not { IsLive: true })
                return false;
            EventManager.I.TriggerEvent(EventType.ShowFtueOfType, (int)FeatureType.CARD_COLLECTION);
            return true;
        });
    }

    private static void AddGames(Catalog catalog)
    {
        // The stakes show before the server has told of the album.
        catalog.ArenaFigure("card-packs", order: 8, static stake => CardCollection.IsUnlocked && CardCollection.Own is { IsLive: true } or { EventId: "" }
            && ConfigManager.I.GetConfig<CardCollectionDispensationConfig>().GetAvailablePackTypesForDispensationId(stake.ccDispensationId) is { Count: > 0 } packs
            ? new(CardPackReward.GetPicture(packs[^1]), "+1") : null);
        catalog.GameEndNews("card-collection", order: 60, static game => game.Result.cCCardPackRoomData is { PackType: > 0 and var type } ? new EndNews("album")
        {
            State = NewsState.Ready,
            Weight = 70,
            Gain = "+1",
            Title = "CARD_PACK_WON",
            Art = new Sprite(CardPackReward.GetPicture(type)) { Size = new(66, 88) },
            Action = new("OPEN_IT", static button => PackModal.Open(left: () =>
            {
                if (button.IsAlive && CardCollection.Own?.Album.GetTotalUnopenedPacksCount() == 0)
                    button.Settle();
            })),
        } : null);
    }

    private static void AddSale(Catalog catalog)
    {
        catalog.Modal<CcSalesPackModal>(ModalNames.CcSalesModal);
        catalog.LobbyDialog(ModalNames.CcSalesModal, static () => CardCollection.Own?.Sale != null);
        catalog.Products("card-packs", static () => StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.CcSale).Select(static pack => pack.pkgId));
        catalog.Purchase("card-packs", order: 150, static receipt => receipt.ccSalesPackRewards is { Count: > 0 }, static (user, receipt) =>
        {
            user.AddGameRewardsInfo(receipt.ccSalesPackRewards);
            user.Part<CardCollection>().SetSale(receipt.ccSalesPackData);
            EventManager.I.TriggerEvent(EventType.OnCcSalesPackPurchased);
            return new([.. receipt.ccSalesPackRewards!.Select(Prize.Of)]);
        });
    }

    private static void OpenAlbum()
    {
        if (CardCollection.Own is { IsLive: true })
            ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
        else
            ModalManager.I.OpenFloatMessage("NEW_ALBUM_START_SOON", MessageSeconds);
    }
}
