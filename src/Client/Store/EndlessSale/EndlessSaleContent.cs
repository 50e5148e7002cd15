/*
 * Registers the endless sale with the catalog: the player's part, the handlers of its server
 * messages, its modal and lobby entries, its purchases, sounds and samples. The lambdas look up
 * the player and the tier table when they run, not when they are registered. Claims and purchases
 * end in EverlastManager, whose events tell the lobby entry and an open modal to change.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

internal sealed class EndlessSaleContent : IContent
{
    /// <summary>
    /// Looked up at each use, because a refresh message hands ConfigManager a new table.
    /// </summary>
    private static EverLastSaleConfig Table => ConfigManager.I.GetConfig<EverLastSaleConfig>();

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<EverlastManager>();
        catalog.PlayerNews<EverlastManager, EverLastSaleData>(UserPayloadURI.EverLastSaleData, static (sale, data) => sale.SetEverLastSaleData(data));
        catalog.AskAfterTest(UserPayloadURI.EverLastSaleData, static news => news.ActiveTierForEverlastSale > 0);
        catalog.PlayerNews<EverlastManager, EverLastSaleClaimResponse>(UserPayloadURI.EverLastSaleTierClaim, static (sale, answer) => sale.OnClaimed(answer));
        catalog.PlayerNews<EverlastManager, EverLastSaleRefresh>(UserPayloadURI.EverLastSaleRefresh, static (sale, next) =>
        {
            // Table and record belong together: a tier number of one sale would point at a wrong
            // tier in the table of another. If either is missing, both stay as they were.
            if (next is not { EverLastSaleConfig: { } table, EverlastSaleData: { } data })
                return;
            // The table goes first, because SetEverLastSaleData raises the refresh event, and an
            // open modal reads the tiers as soon as it hears it.
            ConfigManager.I.UpdateConfig(table);
            sale.SetEverLastSaleData(data);
        });
        catalog.Modal<EndlessSaleModal>(ModalNames.EverlastSaleModal);
        catalog.Feature(FeatureType.EVER_LAST, static () => new()
        {
            FeatureType = FeatureType.EVER_LAST,
            AssetsRef = new() { TitleLocaleTag = "STRING_OF_LANTERNS", FeatureSprite = "lobby/sale" },
        });
        // Waits counts the free tiers that can be taken in a row from the active one: free, free,
        // paid, free gives 2.
        catalog.LobbyThing("endless-sale", new(CabinetRow.Chances, Place: 50)
        {
            Feature = FeatureType.EVER_LAST,
            Modal = ModalNames.EverlastSaleModal,
            Title = "SALE",
            IsThere = static () => UserManager.I.userData?.Part<EverlastManager>().IsOpen() == true,
            Waits = static () => UserManager.I.userData!.Part<EverlastManager>().TiersLeft.TakeWhile(static tier => tier.IsFree).Count(),
            EndsIn = static () => UserManager.I.userData!.Part<EverlastManager>().Data.SecondsToEndEvent,
            Changes = [EventType.OnEverlastSaleRefresh, EventType.OnEverlastSaleTierClaimAck, EventType.OnEverLastComplete],
            Open = static () => ModalManager.I.OpenModal(ModalNames.EverlastSaleModal, new ModalData { LaunchSource = "lobby_cta", LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true }),
        });
        catalog.LobbyDialog(ModalNames.EverlastSaleModal, static () =>
            FeatureManager.I.IsFeatureUnlocked(FeatureType.EVER_LAST) && UserManager.I.userData?.Part<EverlastManager>().IsOpen() == true);
        // Names the dice of the whole table while the sale is open, including those of tiers
        // already taken. OfType drops the rewards that have no dice id.
        catalog.CollectionOffer("endless-sale", new("IN_LANTERNS")
        {
            Dice = static () => UserManager.I.userData?.Part<EverlastManager>().IsOpen() != true ? []
                : (Table.Tiers ?? []).SelectMany(static tier => tier.Rewards ?? []).Select(static reward => reward.diceInfo.diceId).OfType<string>(),
            Open = static () => ModalManager.I.OpenModal(ModalNames.EverlastSaleModal),
        });
        AddPurchases(catalog);
        AddSounds(catalog);
        catalog.ModalSample("endless/first", static modals => Show(modals, tier: 1));
        catalog.ModalSample("endless/paid", static modals => Show(modals, tier: 11));
        // The next lantern is on its way after 2 seconds.
        catalog.ModalSample("endless/next", static modals =>
        {
            Show(modals, tier: 1);
            // The receipt brings neither rewards nor flames, so the bar is skipped. The old
            // lantern needs .3 s to go out, so the next one starts to move at 1.9 s at the
            // earliest.
            modals.After(1.6, static () => UserManager.I.userData!.Part<EverlastManager>().OnBought(new() { ActiveEverLastSaleTierID = 2 }));
        });
        // Lies beyond the end of a table with fewer than 99 tiers, so nothing is left and the
        // modal congratulates.
        catalog.ModalSample("endless/done", static modals => Show(modals, tier: 99));
    }

    private static void AddPurchases(Catalog catalog)
    {
        // A product is traced back to its tier by the package id. Find takes the first match, so
        // package ids have to be unique within the table for the description to fit.
        catalog.Products("endless-sale", static () => (Table.Tiers ?? []).Where(static tier => tier.IsPaid).Select(static tier => tier.PackageId),
            static product => Prize.Describe(EverlastManager.GetRewards(Table.Tiers!.Find(tier => tier.PackageId == product)).Select(Prize.Of)));
        catalog.Purchase("endless-sale", 120, static receipt => receipt.ActiveEverLastSaleTierID > 0, static (user, receipt) =>
        {
            // Books the rewards, moves on to the next tier and raises the event that an open modal
            // celebrates. What is returned below has thus been booked already.
            user.Part<EverlastManager>().OnBought(receipt);
            // Where the sale shows it celebrates by itself. It may have been closed since, and the whole program, too.
            return ModalManager.I.IsModalOpenByName(ModalNames.EverlastSaleModal) ? null
                : new([.. (receipt.EverlastSaleTierRewards ?? []).Concat(receipt.EverlastSaleProgressBarRewards ?? []).Select(Prize.Of)]);
        });
        catalog.Purchase("endless-sale/late", 130, static receipt => receipt.EverlastSalePendingRewards is { Count: > 0 }, static (user, receipt) =>
        {
            // Pending rewards have to be booked here, as OnBought does not look at them. The
            // active tier and the bar stay as they are.
            user.AddGameRewardsInfo(receipt.EverlastSalePendingRewards);
            return new([.. receipt.EverlastSalePendingRewards!.Select(Prize.Of)]);
        });
    }

    private static void AddSounds(Catalog catalog)
    {
        catalog.Sound(AudioClipNames.endlessEntry, 1.4f, static mix =>
        {
            mix.Play("D5 F#5 A5 D6", static pitch => new Struck(Body.Kalimba, pitch, .5f), .09f, volume: .6f);
            mix.Room(.3f, 1);
        }, level: .5f);
        // A flame is blown out.
        catalog.Sound(AudioClipNames.endlessCardDisappear, .4f, static mix => mix.Add(new Air(.35f, 1800, 300, .3f, .8f)), level: .45f);
        catalog.Sound(AudioClipNames.endlessCardMove, 1.2f, static mix =>
        {
            mix.Add(new Air(.25f, 500, 1600, .4f, .6f), volume: .5f);
            // The note comes in .12 s after the rush of air has begun.
            mix.Add(new Struck(Body.Kalimba, Melody.Pitch("B5"), .35f), at: .12f, volume: .5f);
        }, level: .45f);
    }

    private static void Show(ModalManager modals, int tier)
    {
        // Has to come first, as the next statement needs a userData. The EventID above 0 is what
        // makes the sale count as enabled.
        LobbySamples.SignIn();
        UserManager.I.userData!.Part<EverlastManager>().SetEverLastSaleData(new()
        {
            EventID = 1,
            ActiveTierID = tier,
            ProgressBarData = new() { CurrentProgress = 7, TotalProgress = 12 },
            SecondsToEndEvent = 85267,
        });
        modals.OpenModal(ModalNames.EverlastSaleModal);
    }
}
