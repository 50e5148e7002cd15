/*
 * Registers with the catalog what the two ammo passes show elsewhere: lobby things, table meters,
 * news after a game, offers and receipts. AddTo runs each pass through AddFeature, AddTable and
 * AddSale, which take what differs between the passes from PassNames and their arguments. Most of
 * it is handed over as lambdas that read names.Pass anew at each call, so a pass that is absent,
 * over or complete turns into a null, a zero or a hidden entry. Purchases run the other way: a
 * field of the receipt tells what was bought, and one of the two Take overloads credits the user.
 */
using System.Globalization;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Passes;

/// <summary>Where the ammo passes show outside their own pages: in the lobby, at the table and after a game, in the store and wherever rewards are told of.</summary>
internal sealed class PassSurfaces : IContent
{
    public void AddTo(Catalog catalog)
    {
        // Only this pass brings an introduction, and MakesSense ties it to a live pass; for the
        // other one the parameter stays null.
        AddFeature(catalog, PassNames.ReroZurer, place: 10, "Bazaar", "RERO_ZURER_INTRO", new(70, Prefs.ReroZurerFTUE, "RERO_ZURER_INTRO", TutorialType.ReroZurerFTUE)
        {
            MakesSense = static () => PassNames.ReroZurer.Pass is { IsLive: true },
        });
        AddFeature(catalog, PassNames.VadavariRero, place: 20, "Harbour", "VADAVARI_RERO_INTRO");
        AddTable(catalog, PassNames.ReroZurer, order: 10, "DICE_METER_HINT", static stake => stake.reroZurerPayout, Palette.Brass300);
        AddTable(catalog, PassNames.VadavariRero, order: 20, "PROPELLER_METER_HINT", static stake => stake.vadavariReroPayout, Palette.Sky300);
        foreach (var names in PassNames.All)
            AddSale(catalog, names);
        catalog.Purchase("rero-zurer", order: 80, static receipt => receipt.royalPassForEventID != 0, static (user, _) => Take(user, PassNames.ReroZurer));
        catalog.Purchase("vadavari-rero", order: 81, static receipt => receipt.vadavariReroForEventID != 0, static (user, _) => Take(user, PassNames.VadavariRero));
        // The third argument picks the Take overload that adds rolls; the two purchases above use
        // the one that unlocks the royal pass.
        catalog.Purchase("tumbler-dice", order: 82, static receipt => receipt.tumbleDicePurchased > 0, static (user, receipt) => Take(user, PassNames.ReroZurer, receipt.tumbleDicePurchased));
        catalog.Purchase("propellers", order: 83, static receipt => receipt.propellerPurchased > 0, static (user, receipt) => Take(user, PassNames.VadavariRero, receipt.propellerPurchased));
    }

    private static void AddFeature(Catalog catalog, PassNames names, int place, string scene, string sentence, Introduction? introduction = null)
    {
        // Without data the status is Locked. With data it is Active while SecondsToEnd is above 0
        // and Inactive from 0 on, and both clocks go along with it.
        catalog.Feature(names.Feature, () => new FeatureInfo
        {
            FeatureType = names.Feature,
            EventType = names.Event,
            AssetsRef = new() { TitleLocaleTag = names.Title, FeatureSprite = $"lobby/{names.Thing}", ShopCard = () => new RoyalPassShopCard(names) },
            GetFeatureEventStatusCustomProvider = () => names.Pass?.Data is not { } data ? new(FeatureEventStatus.Locked)
                : new(data.SecondsToEnd > 0 ? FeatureEventStatus.Active : FeatureEventStatus.Inactive, (float)data.SecondsToEnd, (float)data.SecondsToNext),
            CanShowShopCardCustomProvider = () => names.Pass is { IsRoyalPassForSale: true },
            OpenEvent = explains =>
            {
                if (explains)
                    PassInfoSheet.Open(names);
                else
                    ModalManager.I.OpenModal(names.Modal);
            },
            CanCallOut = () => names.Pass is { Data.Rolls: > 0, IsComplete: false },
        });
        // Waits adds up what the player could act on: with 2 from CountWaiting, 5 rolls and 3 free
        // rolls not yet taken it gives 10, but only 2 once the pass is complete. Progress counts
        // within the current tier: 130 points between tiers at 100 and 150 show as 30 of 50.
        // Progress and Prize look up Tier + 1, so both ask first that the pass is incomplete.
        catalog.LobbyThing(names.Thing, new(CabinetRow.Chances, place)
        {
            Feature = names.Feature,
            Modal = names.Modal,
            Introduction = introduction,
            Title = names.ShortTitle,
            Waits = () => names.Pass is not { IsLive: true } pass ? 0
                : pass.CountWaiting(pass.Tier) + (pass.IsComplete ? 0 : pass.Data.Rolls + (pass.Data.HasFreeRolls ? 0 : pass.FreeRolls)),
            Changes = [names.Changed, EventType.VipDataUpdated],
            Card = new(scene)
            {
                Sentence = sentence,
                Action = names.Action,
                ActionNow = () => names.Pass is { IsComplete: true } ? "OPEN_IT" : null,
                Note = () => names.Pass is { IsComplete: true } ? "COMPLETED" : "",
                Progress = () => names.Pass is { IsComplete: false } pass
                    ? new(pass.Data.Points - pass.Table.GetMinPointsToReach(pass.Tier), pass.Table.GetMinPointsToReach(pass.Tier + 1) - pass.Table.GetMinPointsToReach(pass.Tier)) : null,
                Prize = () => names.Pass is { IsComplete: false } pass ? pass.GetTier(pass.Tier + 1).freeRewards?.Cast<GameRewardsInfo?>().FirstOrDefault() : null,
            },
        });
        // A reward without eventAmmoInfo adds 0 rolls.
        catalog.EventAmmo(names.Feature, new RewardKind(names.Unit, _ => new Sprite($"events/icons/{names.Thing}"))
        {
            Take = (user, reward) => names.Find(user).AddRolls(reward.eventAmmoInfo?.AmmoCount ?? 0),
        });
    }

    private static void AddTable(Catalog catalog, PassNames names, int order, string hint, Func<BetOption, Dictionary<int, int>?> getPayout, SkiaSharp.SKColor color)
    {
        // Shows the sum of all payout steps of the stake: steps that give 1, 2 and 4 show "+7". A
        // missing payout or a sum of 0 shows nothing. The first pass (order 10) takes place 4, the
        // other place 6.
        catalog.ArenaFigure(names.Thing, order == 10 ? 4 : 6, stake => names.Pass is { IsLive: true, IsComplete: false } && getPayout(stake)?.Values.Sum() is > 0 and var most
            ? new($"events/icons/{names.Thing}", string.Create(CultureInfo.InvariantCulture, $"+{most}")) : null);
        // The meter stays away when GetSteps has no steps to offer. Both passes go through the
        // same mode check, each with its own ammo type.
        catalog.Meter(names.Thing, order, game => names.Pass is { IsLive: true, IsComplete: false } pass && game.gameConfig.IsValidModeForReroZurer(game.IsAmmoEnabledForGame(names.Ammo))
            && GetSteps(pass, game) is { } steps ? new AmmoMeter($"events/icons/{names.Thing}", names.Ammo, game, steps) { Balance = pass.Data.Rolls, Hint = game.IsAmmoEnabledForGame(names.Ammo) ? "PIECES_METER_HINT" : hint, Color = color } : null);
        // Nothing is told unless more than 0 was awarded. The orders come to 60 and 70, so the
        // passes keep their sequence here too.
        catalog.GameEndNews(names.Thing, order: 50 + order, game => game.Result.ammoDelta?.GetValueOrDefault((int)names.Ammo).ammoRewardAwarded is > 0 and var won
            ? new EndNews(names.Thing) { Gain = string.Create(CultureInfo.InvariantCulture, $"+{won}"), Title = names.Title } : null);

        Func<int, MeterStep>? GetSteps(AmmoPass pass, GameData game)
        {
            // With ammo in the game the meter fills again and again: at a capacity of 10, 23
            // pieces stand at 3 of 10, and each fill is worth RollsPerFill.
            if (game.IsAmmoEnabledForGame(names.Ammo))
                return pieces => new(pieces % pass.Table.AmmoCapacity, pass.Table.AmmoCapacity, pass.Table.RollsPerFill);
            // Otherwise the payout table of the stake sets the steps; no stake or an empty table
            // gives null, and with it no meter.
            return game.gameConfig.GetBetOption() is { } stake && getPayout(stake) is { Count: > 0 } payout ? pieces => MeterStep.In(payout, pieces) : null;
        }
    }

    private static void AddSale(Catalog catalog, PassNames names)
    {
        catalog.LobbyDialog(names.OfferModal, () => names.Pass is { IsRoyalPassForSale: true });
        catalog.Products(names.Thing, () => StoreCatalogue.GetStoreOptionsForUserCohort(names.Section).Select(static pack => pack.pkgId), _ => $"{LocaleManager.I.GetLocaleString(names.Title)} · {LocaleManager.I.GetLocaleString("ROYAL_PASS")}");
        // The two actions use names.Pass without a null check and so rely on CanBeHad, which holds
        // only for a live pass.
        catalog.VipPresent(new(names.Boost, $"events/icons/{names.Thing}", names.Unit, (page, failed) => names.Pass!.TakeMembersRolls(page, static () => { }, failed))
        {
            CanBeHad = () => names.Pass is { IsLive: true },
            ForAll = new(() => names.Pass!.Table.FreeRolls, (page, failed) => names.Pass!.TakeFreeRolls(page, static () => { }, failed)),
        });
        // Dice are offered only when the event has both a free and a royal one; if either is
        // missing the list is empty.
        catalog.CollectionOffer(names.Thing, new(names.Title)
        {
            Dice = () => names.Pass is { IsLive: true } pass && pass.Table.GetDice(pass.Data.EventID) is { Free: { } free, Royal: { } royal } ? [free, royal] : [],
            Open = () => ModalManager.I.OpenModal(names.Modal),
        });
    }

    private static PurchaseSuccessfulModalData Take(UserData user, PassNames names)
    {
        names.Find(user).TakeRoyalPass();
        // The credit goes to the given user at once, while the claim waits for the OK button and
        // is skipped if there is no pass by then.
        return new(new Prize(room => new Sprite($"lobby/{names.Thing}") { Size = room }, "", "ROYAL_PASS")) { okBtnAction = () => names.Pass?.ClaimFinalTier() };
    }

    private static PurchaseSuccessfulModalData Take(UserData user, PassNames names, int rolls)
    {
        names.Find(user).AddRolls(rolls);
        return new(PassThing.PrizeOf(names, rolls)) { okBtnAction = () => names.Pass?.ClaimFinalTier() };
    }
}
