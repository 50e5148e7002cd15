/*
 * Registers the store: its lobby page and modals, the messages of a purchase, the sections that
 * sell packs and the prizes that a receipt brings. A purchase passes through two answers of the
 * server: CreatePaymentID hands the payment to PurchaseManager, and Purchase hands the receipt to
 * PurchaseCompletion. The Purchase entries then tell from the amounts in a receipt which prizes it
 * holds. GetPackName names the products that AddPacks lists.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

internal sealed class StoreContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.LobbyPage(new(PageType.StorePage, Icons.Storefront, "STORE", static () => new StoreItem()) { Report = "Store_click", NeedsLine = true });
        catalog.Modal<StoreModal>(ModalNames.StoreModal);
        catalog.Modal<PurchaseSuccessfulModal>(ModalNames.PurchaseSuccessfulModal);
        // The record's content is ignored; it only sets off the initialising.
        catalog.UserRecord("Store", order: 0, static _ => PurchaseManager.I.Initialise());
        catalog.UserMessage<CreatePaymentIDAck>(UserPayloadURI.CreatePaymentID, static payment => PurchaseManager.I.BuyProduct(payment));
        catalog.UserMessage<CompletePurchaseAck>(UserPayloadURI.Purchase, static receipt => PurchaseCompletion.I.OnPurchaseComplete(receipt));
        AddPacks(catalog);
        AddSamples(catalog);
    }

    /// <summary>"12K gold". What features sell in the store has its name from them.</summary>
    private static string GetPackName(string product)
    {
        // The search covers the packs of the player's cohort, or of cohort 0 while there is no
        // user data. If none matches, pack is null and section holds merely its default value, so
        // the null test must stay the first arm below; otherwise an arm for a section could read
        // from a null pack.
        var (section, pack) = ConfigManager.I.GetConfig<StoreConfig>().GetAllPacks(UserManager.I.userData?.storeCohort ?? 0).FirstOrDefault(entry => entry.Pack.pkgId == product);
        return section switch
        {
            _ when pack == null => "",
            StoreType.Gold => RewardLooks.Count(GameCurrencyType.Gold, pack.GetGrantAmount()),
            StoreType.Gem => RewardLooks.Count(GameCurrencyType.Gem, pack.GetGrantAmount()),
            StoreType.Boost => "REWARD_BOOST",
            _ => "",
        };
    }

    private static void AddPacks(Catalog catalog)
    {
        catalog.StoreSection(new(StoreType.Gold, 20, "REWARD_GOLD", static () => new BuySection(StoreType.Gold)) { Purpose = "GOLD_PURPOSE", Sources = [StoreSource.LobbyShop, StoreSource.BetModal, StoreSource.GameEndScreenNextButton, StoreSource.VIP] });
        // Lists the whole enum, so a source that is added to StoreSource later leads to gems
        // without a change here. The other two sections must be told of it by hand.
        catalog.StoreSection(new(StoreType.Gem, 30, "REWARD_GEMS", static () => new BuySection(StoreType.Gem)) { Purpose = "GEMS_PURPOSE", Sources = Enum.GetValues<StoreSource>() });
        catalog.StoreSection(new(StoreType.Boost, 40, "REWARD_BOOST", static () => new BuySection(StoreType.Boost)) { Purpose = "BOOST_PURPOSE", Sources = [StoreSource.GameEndScreenSuperBoost] });
        catalog.Products("packs", static () =>
        {
            var table = ConfigManager.I.GetConfig<StoreConfig>();
            // No cohort is given here, unlike in GetPackName. A product that is listed here but
            // not found among the packs of the player's cohort, such as an extra one, therefore
            // gets an empty name.
            return table.GetAllPacks().Select(static entry => entry.Pack.pkgId).Concat(table.extraPackIDsToFetch ?? []);
        }, GetPackName);
        // Each entry tests only its own amount: a receipt with 500 coins and 20 gems meets this
        // condition and the next one too.
        catalog.Purchase("gold", 10, static receipt => receipt.coins > 0, static (_, receipt) => new(Prize.Gold(receipt.coins)));
        catalog.Purchase("gems", 20, static receipt => receipt.gems > 0, static (_, receipt) => new(Prize.Gems(receipt.gems)));
        catalog.Purchase("boost", 60, static receipt => receipt.xpBoostMinutes > 0, static (user, receipt) =>
        {
            var boost = new GameRewardsInfo { type = GameRewardType.Boost, xpMulInfo = new() { minutes = receipt.xpBoostMinutes } };
            // Gold and gems only describe the prize here, but the boost is also added to the user,
            // so this callback does more than supply something to show.
            user.AddGameRewardInfo(boost);
            return new(Prize.Of(boost));
        });
    }

    private static void AddSamples(Catalog catalog)
    {
        catalog.Sample("store/page", static () =>
        {
            LobbySamples.SignIn();
            return LobbySamples.GoTo(PageType.StorePage);
        });
        catalog.Sample("store/purpose", static () =>
        {
            LobbySamples.SignIn();
            var lobby = LobbySamples.GoTo(PageType.StorePage);
            // The search runs when the delay is over, not when the lobby is made. Last throws if
            // there is no section head by then.
            lobby.After(.4, () => lobby.FindAll<SectionHead>().Last().ShowTooltip());
            return lobby;
        });
        catalog.ModalSample("store/bought", static modals => modals.OpenPurchaseSuccessModal(new(Prize.Gold(25000), Prize.Gems(300))));
        catalog.ModalSample("store/piece", static modals =>
        {
            LobbySamples.SignIn();
            modals.OpenPurchaseSuccessModal(new([.. new GameRewardsInfo[]
            {
                new() { type = GameRewardType.GameBoard, boardSkinInfo = new() { boardSkinId = "Jade" } },
                new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 2, PackInfo = "3" } },
                new() { type = GameRewardType.Gem, gem = 40 },
            }.Select(Prize.Of)]));
        });
        catalog.ModalSample("store/modal", static modals =>
        {
            LobbySamples.SignIn();
            // BetModal is a source of the gold and gem sections above, but not of the boost
            // section.
            modals.OpenStoreModal(StoreType.Gold, StoreSource.BetModal);
        });
    }
}
