/*
 * Enters the album into the catalog: its player part, answer handlers, modals, lobby entries and
 * offers. AddTo runs through the registrations and leaves the lobby to AddLobby. Most conditions
 * are handed over as functions, so they read the player's state when asked and not at
 * registration, when nobody may be signed in. The album's entrances share OpenAlbum, which refuses
 * when no album is live.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Cards;

internal sealed class CardCollectionContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        // Own looks this part up on the user, so the pages below depend on its registration.
        catalog.PlayerPart<CardCollectionManager>();
        CardRequests.TakeAnswers(catalog);
        catalog.Modal<CardCollectionAlbumModal>(ModalNames.CardCollectionAlbumModal);
        catalog.Modal<CardCollectionSetPopup>(ModalNames.CardCollectionSetPopup);
        catalog.Modal<CardCollectionCardPopup>(ModalNames.CardCollectionCardPopup);
        // Has no entry in ModalNames; the name here must stay the one that Completions.Queue is
        // given as unlessOpen.
        catalog.Modal<PackModal>(nameof(PackModal));
        // One class serves two names, for a finished set and for the whole album.
        catalog.Modal<CardCollectionSetCompleteModal>(ModalNames.CardCollectionSetCompleteModal);
        catalog.Modal<CardCollectionSetCompleteModal>(ModalNames.CardCollectionAlbumCompleteModal);
        catalog.Modal<CardCollectionWildCardExchangeModal>(ModalNames.CardCollectionWildCardExchangeModal);
        catalog.Modal<CardCollectionNewAlbumPopup>(ModalNames.CardCollectionNewAlbumPopup);
        catalog.Modal<CardCollectionVipBoostModal>(ModalNames.CardCollectionVipBoostModal);
        AddLobby(catalog);
        // The claim itself goes out through CardRequests, like the other card requests.
        catalog.VipPresent(new(VipBoostsManager.CardCollection, CardPackReward.GetPicture(4), "REWARD_CARDS", CardRequests.TakeMembersPack));
        // Dice and boards are offered only while the feature is unlocked and an album is live.
        // Otherwise both lists are empty, also when nobody is signed in.
        catalog.CollectionOffer("card-collection", new("FROM_ALBUM")
        {
            Dice = static () => CardCollectionManager.IsUnlocked && CardCollectionManager.Own is { IsLive: true } ? CardCollectionManager.Table.GetDice() : [],
            Boards = static () => CardCollectionManager.IsUnlocked && CardCollectionManager.Own is { IsLive: true } && CardCollectionManager.Table.GetAlbumBoardSkin() is { } board ? [board] : [],
            Open = OpenAlbum,
        });
    }

    private static void AddLobby(Catalog catalog)
    {
        // The status is worked out here from the album's own countdown: with 30 seconds left it is
        // active, at 0 inactive. Without time data, or without a user, it is inactive and has no
        // times.
        catalog.Feature(FeatureType.CARD_COLLECTION, static () => new FeatureInfo
        {
            FeatureType = FeatureType.CARD_COLLECTION,
            EventType = FeatureEventType.CardCollection,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "CARD_COLLECTION", FeatureSprite = "lobby/album", ShopCard = static () => new CcSalesShopCard() },
            GetFeatureEventStatusCustomProvider = static () => CardCollectionManager.Own is { Album.featureEventTimeData: { } time } cards
                ? new(cards.IsLive ? FeatureEventStatus.Active : FeatureEventStatus.Inactive, (float)time.timeLeftToNextEndInSeconds, (float)time.timeLeftToNextStartInSeconds)
                : new(FeatureEventStatus.Inactive),
            CanShowShopCardCustomProvider = static () => CardCollectionManager.Own?.Sale != null,
            OpenEvent = static isInfo =>
            {
                // The info sheet opens even when no album is live; only the album itself is
                // guarded.
                if (isInfo)
                    AlbumInfo.Open();
                else
                    OpenAlbum();
            },
        });
        // The lobby entry counts unopened packs as waiting and looks again on each album update.
        // Its introduction makes sense only during a live album, and its progress stays null until
        // the album and its table match, so that cards are not counted against another event's
        // table.
        catalog.LobbyThing("card-collection", new(CabinetRow.Events, Place: 60)
        {
            Feature = FeatureType.CARD_COLLECTION,
            Modal = ModalNames.CardCollectionAlbumModal,
            Introduction = new(90, Prefs.CCLobbyFtueShown, "CARD_COLLECTION_INTRO", TutorialType.CardCollectionFTUE)
            {
                MakesSense = static () => CardCollectionManager.Own is { IsLive: true },
            },
            Title = "ALBUM",
            Waits = static () => CardCollectionManager.Own?.Album.GetTotalUnopenedPacksCount() ?? 0,
            Changes = [EventType.OnCardCollectionDataUpdate],
            Open = OpenAlbum,
            Keeper = static () => new PackNews(),
            Card = new("Harbour")
            {
                Sentence = "CARD_COLLECTION_INTRO",
                Action = "OPEN_IT",
                Progress = static () => CardCollectionManager.Own is { IsAlbumHere: true } cards ? new(cards.Album.GetOwnedCards().Count(), CardCollectionManager.Table.Cards.Count()) : null,
                Prize = static () => CardCollectionManager.Table.albumRewards?.FirstOrDefault(),
            },
        });
        // Lets the lobby look for a new album too, besides the check that follows each fetched
        // one.
        catalog.LobbyCheck("card-collection", order: 100, AlbumNews.Check);
    }

    /// <summary>
    /// Needs only a live event, not a fetched album, because the page fetches it itself. No user
    /// and no live event lead to the same message.
    /// </summary>
    private static void OpenAlbum()
    {
        if (CardCollectionManager.Own is { IsLive: true })
            ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
        else
            ModalManager.I.OpenFloatMessage("NEW_ALBUM_START_SOON");
    }
}
