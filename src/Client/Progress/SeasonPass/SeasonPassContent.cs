/*
 * Hooks the season pass into the rest of the client through the catalog: its player part, server
 * answers and modals, then its places in the lobby, at the table and in the store. Most of what is
 * registered are static lambdas that run later and read the season through Pass at that moment.
 * Purchases change the season data directly and then raise events, which the lobby thing and its
 * keeper SeasonNews react to.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Progress;

internal sealed class SeasonPassContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<SeasonPassManager>();
        SeasonPassRequests.TakeAnswers(catalog);
        catalog.Modal<SeasonPassModal>(ModalNames.SeasonPassModal);
        catalog.Modal<SeasonPassTierUnlockModal>(ModalNames.SeasonPassTierUnlockModal);
        catalog.Modal<SeasonPassPurchaseModal>(ModalNames.SeasonPassPurchaseModal);
        catalog.Modal<SpVipBoostModal>(ModalNames.SpVipBoostModal);
        // A general claim modal, registered under the season's own name.
        catalog.Modal<RewardsClaimModal>(ModalNames.SeasonPassRewardsClaimModal);
        AddLobby(catalog);
        AddGame(catalog);
        AddSale(catalog);
    }

    private static void AddLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.SEASON_PASS, static () => new FeatureInfo
        {
            FeatureType = FeatureType.SEASON_PASS,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "SEASON_PASS", FeatureSprite = "lobby/season", ShopCard = static () => new SeasonPassShopCard() },
            CanShowShopCardCustomProvider = static () => Pass is { IsPurchasable: true },
        });
        // Waits counts from PointsShown while SeasonNews holds it: with 120 shown and 150 earned,
        // a reward at 140 joins the badge after the bar has been played. Outside a live season it
        // gives 0. EndsIn and RestsFor feed on the two remaining times, the latter in a pause
        // alone.
        catalog.LobbyThing("season-pass", new(CabinetRow.Lasting, Place: 10)
        {
            Feature = FeatureType.SEASON_PASS,
            Modal = ModalNames.SeasonPassModal,
            Introduction = new(20, Prefs.SeasonPassFTUE, "SEASON_PASS_INTRO", TutorialType.SeasonPassFTUE)
            {
                MakesSense = static () => Pass is { IsLive: true },
            },
            Waits = static () => Pass is { IsLive: true, Data: { } season } pass ? pass.GetUnclaimedSeasonTierRewardsCount(pass.PointsShown ?? season.seasonPoints) : 0,
            EndsIn = static () => Pass?.Data?.seasonEndTime ?? 0,
            RestsFor = static () => Pass is { IsPause: true, Data: { } season } ? season.nextSeasonStartTime : 0,
            Changes = [EventType.SeasonPassDataUpdate, EventType.SeasonPassTierUnlocked],
            Open = static () =>
            {
                FirebaseManager.LogEvent("SP_click");
                // A pause and missing data both end in the message, since the pattern needs a live
                // season.
                if (Pass is { IsLive: true })
                    ModalManager.I.OpenModal(ModalNames.SeasonPassModal);
                else
                    ModalManager.I.OpenFloatMessage("NEW_SEASON_STARTING_SOON");
            },
            Keeper = static () => new SeasonNews(),
        });
        // Merely raises the event; SeasonNews listens to it and decides whether there are points
        // to play.
        catalog.LobbyCheck("season-pass-progress", order: 140, static () => EventManager.I.TriggerEvent(EventType.SeasonPointsProgressAnimation));
        // The points of a stake are shown whole, with a fraction cut off. Null leaves the figure
        // out.
        catalog.ArenaFigure("season-pass", order: 20, static stake => SeasonPassManager.IsUnlocked && Pass is { IsLive: true } ? new("shared/season/point", $"+{(int)stake.spPoints}") : null);
        catalog.LobbyDialog(ModalNames.SeasonPassPurchaseModal, static () => Pass is { IsPurchasable: true });
    }

    private static void AddGame(Catalog catalog)
    {
        catalog.OnOwnTurn("season-pass", static turn =>
        {
            // Needs a place where a checker was borne off. EarnsPoints then asks for a fitting
            // mode, a season live when the game began, and a tier below the number of tierDeltas:
            // with 30 of them, tier 30 earns nothing more. A missing tierDeltas also gives false,
            // since a comparison with null does.
            if (turn.BorneOffAt is { } place && EarnsPoints(turn))
                turn.Panel.ShowEarned("shared/season/point", "SP", turn.BorneOff, place);
        });
        // Tell expects the total with this game's points already in it: from 150 and 20 earned it
        // works out 130 as the points before.
        catalog.GameEndNews("season-pass", order: 40, static game => game.Result.seasonPoints > 0 && SeasonPassManager.IsUnlocked && Pass is { Data: { } season } pass
            ? SeasonEndNews.Tell(pass, season.seasonPoints, game.Result.seasonPoints) : null);
    }

    private static void AddSale(Catalog catalog)
    {
        // Products come from two lists, the user's cohort and the curated packs; a missing second
        // list counts as empty.
        catalog.Products("season-pass", static () =>
            StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.SeasonPass).Concat(SeasonPassManager.Table.CuratedPacks ?? []).Select(static pack => pack.pkgId), static _ => "SEASON_PASS");
        // A receipt belongs to the season pass when it carries a season number other than 0.
        catalog.Purchase("season-pass", order: 70, static receipt => receipt.seasonPassNumber != 0, static (user, receipt) =>
        {
            // The purchase is applied to the data at hand. Without any, this step is skipped, but
            // the events and the prize still follow.
            if (user.Part<SeasonPassManager>().Data is { } pass)
            {
                pass.bonusPassActive = true;
                pass.seasonPoints += receipt.spBonusPoints;
            }
            // Raised after the data has changed, because its listeners read points and rewards
            // from there.
            EventManager.I.TriggerEvent(EventType.SeasonPassDataUpdate);
            if (receipt.spBonusPoints > 0)
                EventManager.I.TriggerEvent(EventType.SeasonPassBonusPointsCredit);
            return new(new Prize(static room => new Sprite("shared/season/hourglass") { Size = room }, "", "SEASON_PASS"));
        });
        catalog.VipPresent(new(VipBoostsManager.SeasonPass, "shared/season/point", "SEASON_POINTS", SeasonPassRequests.ClaimMembersPoints) { CanBeHad = static () => SeasonPassManager.IsUnlocked && Pass is { IsLive: true } });
        // Current dice are offered in a live season alone, while past ones need just the season
        // data and so remain during a pause.
        catalog.CollectionOffer("season-pass", new("FROM_SEASON_PASS")
        {
            Dice = static () => Pass is { IsLive: true, Data: { } pass } ? SeasonPassManager.Table.GetDiceForSeason(pass.seasonNumber) : [],
            Open = static () => ModalManager.I.OpenModal(ModalNames.SeasonPassModal),
            PastDice = static () => Pass?.Data is { } pass ? SeasonPassManager.Table.GetOldSeasonDice(pass) : [],
        });
    }

    /// <summary>
    /// Looked up on each read, so the lambdas registered once follow the current user. Null while
    /// there is no user data.
    /// </summary>
    private static SeasonPassManager? Pass => UserManager.I.userData?.Part<SeasonPassManager>();

    /// <summary>A player who has reached the last tier of the season earns no more points.</summary>
    private static bool EarnsPoints(OwnTurn turn) =>
        turn.Config.IsValidModeForSeasonPoints() && turn.Game.wasSeasonPassLiveAtStart && SeasonPassManager.IsUnlocked
        && Pass?.Data is { } pass && SeasonPassManager.Table.GetTierForSeasonPoints(pass.seasonPoints) < SeasonPassManager.Table.tierDeltas?.Count;
}
