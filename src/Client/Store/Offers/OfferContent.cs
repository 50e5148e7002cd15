/*
 * Registers what the client needs to show and sell offers that run for a limited time. AddTo hands
 * the catalog delegates that look up the player's Offers and the config when they run, so lobby,
 * store and dialog follow the current offer without a new registration. Server data reaches Offers
 * through Update, and a purchase ends an offer through End. IsWelcome and IsBngn tell the kinds
 * apart, and the lobby cards and the features must keep using the same test.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

/// <summary>Offers for a limited time: in the lobby, in the store, and their purchase.</summary>
internal sealed class OfferContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<Offers>();
        catalog.PlayerNews<Offers, EdlpData>(UserPayloadURI.GetEDLPOfferData, static (offers, data) => offers.Update(data));
        catalog.Modal<OfferHandlerModal>(ModalNames.OfferHandlerModal);
        AddToLobby(catalog);
        AddFeatures(catalog);
        AddPurchases(catalog);
        // Choose runs twice, first to ask whether there is something to show and then to get the
        // action. The second call can give null if things changed in between, and then nothing
        // opens. The action may also open the low gold dialog instead of the offer.
        catalog.LobbyDialog(ModalNames.OfferHandlerModal, static () => LobbyOffer.I.Choose() != null, static () => LobbyOffer.I.Choose()?.Invoke(), reachesAll: true);
        catalog.CollectionOffer("welcome-pack", new("IN_WELCOME_PACK")
        {
            Dice = static () => UserManager.I.userData?.Part<Offers>().Active.dice ?? [],
            Open = static () => ModalManager.I.OpenOfferPackModal("collection"),
        });
        AddSamples(catalog);
    }

    /// <summary>One offer runs at a time, and one thing leads to it. The welcome pack and the bundles are events, too, each with a card of its own.</summary>
    private static void AddToLobby(Catalog catalog)
    {
        // The two cards below are copies of this entry and keep its Open, EndsIn and Changes.
        // EndsIn reads userData unchecked, so it must be asked only while IsThere holds.
        var thing = new LobbyThing(CabinetRow.Chances, Place: 60)
        {
            Title = "OFFER",
            Picture = static () => "lobby/welcome",
            IsThere = static () => UserManager.I.userData?.Part<Offers>() is { TimeLeft: > 0 },
            EndsIn = static () => UserManager.I.userData!.Part<Offers>().TimeLeft,
            Changes = [EventType.OfferUpdated],
            Open = static () =>
            {
                ModalManager.I.OpenOfferPackModal("lobby_cta");
                FirebaseManager.LogEvent("EDLP_lobby_click");
            },
        };
        var card = new EventFace("Harbour") { ActionNow = static () => StoreUtils.GetPrice(UserManager.I.userData!.Part<Offers>().Active.packageId ?? "", "OPEN") };
        catalog.LobbyThing("offer", thing);
        // IsBngn decides first: an offer with both flags set gets the bundle card and not this
        // one.
        catalog.LobbyThing("welcome-pack", thing with
        {
            IsOnlyCard = true,
            Feature = FeatureType.WelcomePack,
            IsThere = static () => UserManager.I.userData?.Part<Offers>() is { TimeLeft: > 0, IsWelcome: true, IsBngn: false },
            Card = card with { Sentence = "WELCOME_PACK_SENTENCE", TakesTurns = false },
        });
        catalog.LobbyThing("bundles", thing with
        {
            IsOnlyCard = true,
            Feature = FeatureType.BngnSaleEvent,
            IsThere = static () => UserManager.I.userData?.Part<Offers>() is { TimeLeft: > 0, IsBngn: true },
            Card = card with { Sentence = "BUNDLE_SENTENCE" },
        });
    }

    private static void AddFeatures(Catalog catalog)
    {
        Add(FeatureType.WelcomePack, FeatureEventType.WelcomePack, "WELCOME_PACK", static offers => offers is { IsWelcome: true, IsBngn: false });
        Add(FeatureType.BngnSaleEvent, FeatureEventType.BngnSaleEvent, "BUNDLE_DEAL", static offers => offers.IsBngn);

        void Add(FeatureType feature, FeatureEventType type, string title, Func<Offers, bool> runs)
        {
            // The status and shop card delegates call Find at each use, so one registration serves
            // later offers too. While a plain welcome pack runs, Find gives null for the bundle
            // feature, which then reports Inactive and shows no shop card.
            catalog.Feature(feature, () => new()
            {
                FeatureType = feature,
                EventType = type,
                AssetsRef = new()
                {
                    TitleLocaleTag = title,
                    FeatureSprite = "lobby/welcome",
                    ShopCard = () => new OfferShopCard(title),
                },
                GetFeatureEventStatusCustomProvider = () => Find() is { } offers ? new(FeatureEventStatus.Active, offers.TimeLeft) : new(FeatureEventStatus.Inactive),
                CanShowShopCardCustomProvider = () => Find() != null,
                OpenEvent = static _ => ModalManager.I.OpenOfferPackModal("lobby"),
                // It comes up by itself as a dialog.
                CanCallOut = static () => false,
            });

            Offers? Find() => UserManager.I.userData?.Part<Offers>() is { } offers && runs(offers) ? offers : null;
        }
    }

    /// <summary>
    /// Entries of offers come before those of baseEdlpOffers, and Find takes the first match, so
    /// this order decides which of two offers with one package is described. A missing table counts
    /// as empty.
    /// </summary>
    private static IEnumerable<Offer> GetAll()
    {
        var table = ConfigManager.I.GetConfig<EdlpConfig>();
        return (table.offers?.Values ?? Enumerable.Empty<Offer>()).Concat(table.baseEdlpOffers?.Values ?? Enumerable.Empty<Offer>());
    }

    /// <summary>Offers of one price can differ in what they hold, and the one that runs is meant.</summary>
    private static Offer Find(string product) =>
        UserManager.I.userData?.Part<Offers>().Active is { } active && active.packageId == product ? active : GetAll().First(offer => offer.packageId == product);

    private static void AddPurchases(Catalog catalog)
    {
        // Find throws for a product that is neither active nor in the tables, so descriptions must
        // be asked only for products listed here.
        catalog.Products("offers", static () => GetAll().Select(static offer => offer.packageId), static product => Prize.Describe(OfferGoods.Of(Find(product)).Select(static entry => entry.Prize)));
        catalog.Purchase("offer", 40, static receipt => receipt.welcomePack > 0, static (user, receipt) =>
        {
            // Looked up by the receipt's offer and not by the active one, so a purchase that
            // arrives after a change of offer still gives what was bought. The array serves twice,
            // for the player's goods and for the prizes returned.
            var contents = ConfigManager.I.GetConfig<EdlpConfig>().GetOfferDetails(receipt.offerID).GetContents().ToArray();
            user.AddGameRewardsInfo(contents);
            user.Part<Offers>().End(receipt.offerID, receipt.activeOffers);
            return new([.. contents.Select(Prize.Of)]);
        });
        // Bundle rewards come in the receipt itself, so no config is read for them. A null or
        // empty list does not match.
        catalog.Purchase("bundles", 50, static receipt => receipt.bngnRewards is { Count: > 0 }, static (user, receipt) =>
        {
            user.AddGameRewardsInfo(receipt.bngnRewards);
            user.Part<Offers>().End(receipt.offerID, receipt.activeOffers);
            return new([.. receipt.bngnRewards!.Select(Prize.Of)]);
        });
    }

    private static void AddSamples(Catalog catalog)
    {
        foreach (var (name, id) in new[] { ("welcome", 1), ("combo", EdlpConfig.GetOfferID(101, 1)), ("gold", EdlpConfig.GetOfferID(102, 2)), ("bundles", 30) })
        {
            catalog.ModalSample($"offer/{name}", modals =>
            {
                SignIn(id);
                modals.OpenOfferPackModal("");
            });
        }
        // The same offer as in the combo sample, but with a popup ID, which the others leave
        // empty.
        catalog.ModalSample("offer/festival", static modals =>
        {
            SignIn(EdlpConfig.GetOfferID(101, 1), "popup/newyear");
            modals.OpenOfferPackModal("");
        });
        catalog.Sample("offer/store", static () =>
        {
            SignIn(1);
            FeaturesHelper.RegisterAllStaticFeatures();
            return LobbySamples.GoTo(PageType.StorePage);
        });

        // The order matters: userData is used unchecked, so LobbySamples.SignIn comes first, and
        // Update must run before Active is read for its package. The price is then stored under
        // that package twice, as a number and as text.
        static void SignIn(int offer, string popup = "")
        {
            LobbySamples.SignIn();
            UserManager.I.userData!.BngnCohortV1 = 1;
            UserManager.I.userData.Part<Offers>().Update(new() { activeOffers = new() { [offer] = 85267 }, specialEventPopupID = popup, headerIndex = 1 });
            var product = UserManager.I.userData.Part<Offers>().Active.packageId;
            GamePrefs.SetFloat(Prefs.LocalPrice + product, (float)Product.GetPackPriceInUSD(product));
            GamePrefs.SetString(Prefs.StorePrice + product, LocalFigures.Price((decimal)Product.GetPackPriceInUSD(product), "$"));
        }
    }
}
