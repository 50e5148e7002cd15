/*
 * Fills the season pass screen from the player's SeasonPassManager and keeps it up to date through
 * events. Initialize closes the screen if no season is live; otherwise it sets the head and the
 * timer, and ShowTiers takes a snapshot of tier and points, fills the list and ends in ShowOffer,
 * which sets the foot. Clicks send requests, scroll the list or open something else; the answers
 * change the manager's data, and the events that follow lead back to ShowTiers or start an
 * animation. LateUpdate sees to the parts that depend on which rows are in view.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Progress;

/// <summary>The season that runs: its tiers with their rewards for all players and for those who have the pass.</summary>
public sealed partial class SeasonPassModal : BaseModal
{
    /// <summary>
    /// ManyRewards is the number of waiting rewards from which the strip to take all of them shows;
    /// below TiersInView, GoToTier goes to the top of the list.
    /// </summary>
    private const int ManyRewards = 5, TiersInView = 4, PointsInFlight = 6;
    private const float ScrollSeconds = .3f, DialogGoneAfter = .25f;

    /// <summary>
    /// What the screen shows, as ShowTiers last read it. It may lag behind the manager, and
    /// ShowUnlock makes use of that to fill the bar from the old points.
    /// </summary>
    private int currentUnlockedTier, currentSeasonPoints;

    private static SeasonPassManager Pass => UserManager.I.userData!.Part<SeasonPassManager>();

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SeasonPassDataUpdate] = eventsToListen[EventType.SeasonPassBonusPointsCredit] = _ => OnNews();
        // The manager's data has changed already when this event comes; the screen keeps its old
        // snapshot for DialogGoneAfter seconds and then plays the change.
        eventsToListen[EventType.SeasonPassTierUnlocked] = _ => After(DialogGoneAfter, ShowUnlock);
        eventsToListen[EventType.OnSpClaim] = data =>
        {
            data.GetValue(out SeasonPointsWon won);
            ShowPointsWon(won);
        };
        // TakeRewards sends this before it hands over new season data, so the row that the reward
        // flies from is still in the list.
        eventsToListen[EventType.OnSuccessfulSeasonPassTierRewardClaim] = data =>
        {
            data.GetValue(out TierRewardClaimed claimed);
            FlyHome(claimed);
        };
        eventsToListen[EventType.LocalPriceFetched] = _ => ShowOffer();
        eventsToListen[EventType.ShowSeasonTierInfoTooltip] = data =>
        {
            data.GetValue(out (Node Place, string Reason) asked);
            tip.Explain(asked.Place, asked.Reason);
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // Leaves before anything below reads the season, as ShowTiers relies on Data being there.
        if (Pass is not { IsLive: true, Data: { } season })
        {
            CloseModal();
            return;
        }
        var info = SeasonPassManager.Table.GetSeasonInfo(season.seasonNumber);
        container.Surface = SeasonScenes.Of(info.theme);
        seasonName.SetLocaleText("SEASON_NUM", ("NMBR", season.seasonNumber));
        seasonTheme.SetLocaleText(info.theme ?? "");
        hourglass.Show(season.seasonEndTime, info.bonusDice?.FirstOrDefault());
        seasonDiceSlider.Show(info.bonusDice?.FirstOrDefault(), SeasonPassManager.Table.GetSeasonDiceTierID());
        timer.TimeUp = CloseModal;
        timer.StartTimer(season.seasonEndTime);
        tip.Active = false;
        // Set back together with Fold(0): if the two disagreed, OnScroll would take the head for
        // folded when it is not.
        isFolded = false;
        Fold(0);
        // Must come before GoToTier, which scrolls to the currentUnlockedTier that is set here.
        ShowTiers();
        GoToTier(0);
    }

    public override void ShowDone()
    {
        base.ShowDone();
        if (VipManager.I is { IsVipActive: true } && UserManager.I.userData!.Part<VipBoostsManager>().IsBoostClaimable(VipBoostsManager.SeasonPass))
            ModalManager.I.OpenModal(ModalNames.SpVipBoostModal);
    }

    protected override void LateUpdate()
    {
        base.LateUpdate();
        // The first and the last entry are taken below for the top and the bottom row, which holds
        // as long as activeScrollItems come in the order of the list.
        var inView = scrollView.activeScrollItems.OfType<TierRow>().Where(row => IsInView(row)).Select(static row => row.Tier).ToArray();
        if (inView.Length == 0)
            return;
        // Shown once the player's tier is out of view, and points towards it: with tiers 7 to 10
        // in view and tier 3 reached, 7 > 3 gives the arrow up.
        goToTopButton.Active = !inView.Contains(currentUnlockedTier);
        goToTopButton.Icon = inView[0] > currentUnlockedTier ? Icons.ChevronUp : Icons.ChevronDown;
        var diceTier = SeasonPassManager.Table.GetSeasonDiceTierID();
        // The dice strip points ahead to a prize that is neither reached nor in view. With the
        // dice at tier 30 and tier 12 reached it shows while the last row in view is below 30, and
        // goes when row 30 appears.
        var pointsToDice = !claimAllSlider.Active && currentUnlockedTier < diceTier && inView[^1] < diceTier
            && ((ITieredPass)Pass).GetRewards(diceTier, isFree: false) is [{ type: GameRewardType.Dice }];
        // This runs again and again, so the foot is arranged anew only when the strip changes.
        if (seasonDiceSlider.Active == pointsToDice)
            return;
        seasonDiceSlider.Active = pointsToDice;
        ArrangeFoot();
    }

    /// <summary>
    /// In a list 600 high, a row whose position is 299 from the list's counts as in view, and one
    /// at 300 does not.
    /// </summary>
    private bool IsInView(Node row) => Math.Abs(row.WorldPosition.Y - scrollView.WorldPosition.Y) < scrollView.Height / 2;

    private void OnNews()
    {
        // New data may also say that the season is over; then there are no tiers left to show.
        if (Pass.IsLive)
            ShowTiers();
        else
            CloseModal();
    }

    /// <summary>Shows everything as it is now. The list stays where it is.</summary>
    private void ShowTiers()
    {
        currentUnlockedTier = Pass.Tier;
        currentSeasonPoints = Pass.Data!.seasonPoints;
        progress.Show(currentSeasonPoints);
        var place = scrollView.Offset;
        scrollView.SetData(GetRows());
        scrollView.Offset = place;
        ShowOffer();
    }

    private IEnumerable<BaseScrollData> GetRows()
    {
        var last = SeasonPassManager.Table.GetMaxTier();
        for (var tier = 0; tier <= last; tier++)
        {
            // Both ends count: tiers run from 0 to last.
            yield return new TierData(Pass, tier, currentUnlockedTier) { IsFirst = tier == 0, IsLast = tier == last };
            // The offer to buy the next tier follows the reached one, never the last. Each later
            // tier then lies one card further down than without the offer, which matters to
            // whoever scrolls by card.
            if (tier == currentUnlockedTier && tier < last && SeasonPassManager.Table.SellsTierAfter(Pass.Data!.tiersUnlockedFromGems))
                yield return new TierUnlockScrollData(tier + 1);
        }
    }

    private void ShowOffer()
    {
        // Counted for the points on the screen, not for the manager's, so that strip and rows
        // agree.
        var waiting = Pass.GetUnclaimedSeasonTierRewardsCount(currentSeasonPoints);
        claimAllSlider.Active = waiting >= ManyRewards;
        claimAllSlider.Text = LocaleManager.I.GetLocaleString("TAKE_ALL_NUM", ("NMBR", waiting));
        // This can only switch the strip off. LateUpdate switches it on, for it knows the rows in
        // view.
        seasonDiceSlider.Active &= !claimAllSlider.Active;
        activateButton.Active = Pass.IsPurchasable;
        // Without a pack or a price the button carries its words alone; LocalPriceFetched calls
        // this method again.
        var price = SeasonPassOffer.GetPack(Pass) is { } pack ? StoreUtils.GetPrice(pack) : "";
        var text = LocaleManager.I.GetLocaleString("GET_SEASON_PASS");
        activateButton.Text = price == "" ? text : $"{text} · {price}";
        SeasonPassOffer.ShowDiscount(discount, Pass);
        ArrangeFoot();
    }

    /// <summary>The way to the next tier opens, and lies before the one after it.</summary>
    private void ShowUnlock()
    {
        // Must be read before ShowTiers overwrites it. With 300 before and 340 after, the bar
        // fills from 300 to 340.
        var before = currentSeasonPoints;
        ShowTiers();
        progress.Fill(before, currentSeasonPoints).Call(() => progress.Show(currentSeasonPoints));
        AudioManager.I.PlayEffect(AudioClipNames.taskCompleted);
        GoToTier(ScrollSeconds);
        // Put off so that the row is looked for among those that the list holds after the new
        // data; if it is not there, nothing opens.
        After(0, () =>
        {
            foreach (var row in scrollView.activeScrollItems)
                if (row is TierRow tier && tier.Tier == currentUnlockedTier)
                    tier.Open();
        });
    }

    private void FlyHome(TierRewardClaimed claimed)
    {
        // A row that is not active has no place to fly from, so nothing flies. The reward is not
        // lost: TakeRewards has added it before the event.
        if (scrollView.activeScrollItems.OfType<TierRow>().FirstOrDefault(row => row.Tier == claimed.Tier) is { } row)
            ModalManager.I.OpenHudAnimModal([RewardLooks.GetFlight(claimed.Reward, (claimed.IsBonus ? row.Bonus : row.Free).WorldPosition)]);
    }

    private void ShowPointsWon(SeasonPointsWon won)
    {
        // The snapshot must hold the won points already: at 340 with 40 won, the bar steps back to
        // 300, the points fly, and it fills up to 340. Both figures are fixed here for the
        // callbacks that run later.
        var (now, shown) = (currentSeasonPoints, currentSeasonPoints - won.Count);
        progress.Show(shown);
        AnimationManager.I.ShowItemCreditAnim(static () => new Sprite("shared/season/point") { Size = new Vector2(44) }, progress.Point, won.Place, PointsInFlight, new(),
            static () => { }, () => progress.Fill(shown, now).Call(() =>
            {
                progress.Show(now);
                GoToTier(ScrollSeconds);
            }));
    }

    private static void OnClickSeasonPass()
    {
        // Asked again at the click, as the time for buying can run out while the button stands.
        // Who has the pass already gets no message.
        if (Pass.IsPurchasable)
            ModalManager.I.OpenModal(ModalNames.SeasonPassPurchaseModal, new ModalData { LaunchSource = "sp_modal", LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true });
        else if (Pass.Data is { bonusPassActive: false })
            ModalManager.I.OpenFloatMessage("CANNOT_PURCHASE_SP_SEASON_ENDING_SOON");
    }

    private void OnClickGoToTop() => GoToTier(ScrollSeconds);

    /// <summary>The tier before it shows, too, so that one sees where the way comes from.</summary>
    private void GoToTier(float seconds) => scrollView.ScrollToCard(currentUnlockedTier < TiersInView ? 1 : currentUnlockedTier, seconds).OnDone(() => homeOffset = scrollView.Offset);

    /// <summary>
    /// Leaves homeOffset alone, so the player's own tier stays the home from which OnScroll
    /// measures.
    /// </summary>
    private void OnClickLegendaryTier() => scrollView.ScrollToCard(SeasonPassManager.Table.GetSeasonDiceTierID() + 1, ScrollSeconds);

    private void OnClickClaimAll() => SeasonPassRequests.ClaimAll(this);

    private static void OnClickInfo() => SeasonInfoSheet.Open();
}
