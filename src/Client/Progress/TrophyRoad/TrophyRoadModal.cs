/*
 * Plays the player's progress on the map and then lets him take his rewards. Initialize places him
 * where he last looked, fills the list and starts ShowRoad, which waits for the list, runs Walk up
 * to the present trophies and only then marks them as viewed. Slide moves the shared position,
 * from which the rows, the scroll offset and the player's picture take their state. Until the walk
 * is over IsAnimating blocks touches and keeps the button for all rewards away. Claims go out as
 * requests, and their answers come back as events that lead to ShowStates.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Progress;

/// <param name="isFirstVisit">The road is shown once from its end to its beginning, and explained.</param>
public sealed class TrophyRoadModalData(bool isFirstVisit) : ModalData
{
    public readonly bool isFirstVisit = isFirstVisit;
}

/// <summary>
/// The whole road as a map. What the player has won since he looked last he is walked along before his eyes; at the gate of a new tier he stops
/// until that has been celebrated.
/// </summary>
public sealed partial class TrophyRoadModal : BaseModal
{
    /// <summary>
    /// From this many waiting rewards on, one button offers to take them all.
    /// </summary>
    private const int ManyRewards = 3;
    private const float ScrollSeconds = .5f, SecondsPerMilestone = .8f, StopSeconds = .8f, OverviewSeconds = 2.4f, MusicVolume = .5f;

    /// <summary>
    /// Needs a signed-in player. LateUpdate tests userData before it comes here, because the player
    /// can be forgotten while the page is still up.
    /// </summary>
    private static TrophyRoadManager Road => TrophyRoadManager.Own!;

    private bool IsAnimating
    {
        get => touchBlocker.Active;
        // The blocker itself holds the state, so the flag and the blocked touches can't disagree.
        set => touchBlocker.Active = stubborn = value;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ClaimTrophyRoadMilestone] = data =>
        {
            data.GetValue(out ClaimTrophyRoadMilestoneResponse claimed);
            ShowClaim(claimed);
            ShowStates();
        };
        eventsToListen[EventType.ClaimAllPendingTrophyRoadMilestones] = _ => ShowStates();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var (table, trophies) = (TrophyRoadManager.Table, Road.Data);
        // The server is told at once, but the local numbers stay old until the walk has ended,
        // since the walk starts from them. If the page is closed midway, the next visit walks the
        // same way again.
        if (trophies.LastViewedTrophies != trophies.Trophy || trophies.MaxViewedTrophies != Road.MaxTrophiesReached)
            PayloadSender.Send(UserPayloadURI.UpdateViewedTrophies, new EmptyRequest());
        // Trophies that were lost again are not walked back.
        position.Trophies = Math.Min(trophies.LastViewedTrophies, trophies.Trophy);
        // Can be ahead of Trophies: after a loss the player stands further back, while what he had
        // reached still counts for the rewards.
        position.Reached = trophies.MaxViewedTrophies;
        maxTrophiesText.Text = string.Create(CultureInfo.CurrentCulture, $"{trophies.Trophy:N0} / {table.GetMaxTrophies():N0}");
        player.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        // The start takes index 0, so milestone 1 has index 1 and so on. OnClickNextTier and YOf
        // both count on this.
        scrollView.SetData([new RoadStartData(position), .. table.Road.Select(MakeRow)]);
        claimAllButton.Active = nextTier.Active = goToPlayer.Active = false;
        SetFoot(FullFoot);
        if (table.GetNextTierGateMilestoneData(trophies.Trophy) is { } gate)
            nextTier.Text = $"{LocaleManager.I.GetLocaleString("TR_NUDGE")}: {LocaleManager.I.GetLocaleString(table.GetTierDataForID(gate.tierID).GetTierNameKey())}";
        // Set before the routine starts, so that no touch gets through while it waits for the
        // list.
        IsAnimating = true;
        var isFirstVisit = (data as TrophyRoadModalData)?.isFirstVisit == true;
        if (!isFirstVisit)
            PlayMusic();
        StartRoutine(ShowRoad(isFirstVisit), nameof(ShowRoad));
    }

    public override void Hide()
    {
        StopAllRoutines();
        // Slide ties its tween to player. Left running, it would go on moving the hidden road.
        Stage.Tweens.KillAll(player);
        base.Hide();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // A game has music of its own.
        if (GameHelper.IsActiveScene(SceneNames.Home) && GameManager.I.gameConfiguration == null)
            AudioManager.Instance?.PlayLobbyBGM();
    }

    protected override void LateUpdate()
    {
        base.LateUpdate();
        // Comes after the base and in each frame, so that ink, rods and player follow the offset
        // whether a finger or a tween has moved it.
        FollowPaper();
        // The player may be forgotten, and the page with him, at the end of this frame.
        if (IsAnimating || UserManager.I.userData == null)
            return;
        // How far the player is below the middle of the view, negative if above. In a view 800
        // high at offset 500, a height of 1500 gives 600; that is more than half the view, so he
        // is out of sight and the arrow points down.
        var away = YOf(position) - scrollView.Offset - scrollView.Height / 2;
        goToPlayer.Active = Math.Abs(away) > scrollView.Height / 2;
        goToPlayer.Icon = away > 0 ? Icons.ChevronDown : Icons.ChevronUp;
        // Offered only to someone who looks further along the road than he has come. Without a
        // next gate the comparison with null is false.
        nextTier.Active = away > 0 && goToPlayer.Active && TrophyRoadManager.Table.GetNextTierGateMilestoneData(Road.Data.Trophy)?.targetTrophies > Road.Data.Trophy;
    }

    private BaseScrollData MakeRow(TrophyRoadMilestoneData milestone) =>
        milestone.IsTierGate ? new TrophyRoadTierScrollData(milestone, position) : new TrophyRoadMilestoneScrollData(milestone, position);

    private IEnumerator ShowRoad(bool isFirstVisit)
    {
        // The list opens at the start of the road by itself.
        yield return Wait.Until(() => scrollView.Offset > 0);
        if (isFirstVisit)
        {
            // Offset 0 is the far end of the road, because the list is built from the bottom up.
            // From there the view glides down to the player.
            scrollView.Offset = 0;
            AudioManager.I.StopMusic();
            AudioManager.I.PlayEffect(AudioClipNames.trophyRoadFtueIntro);
            ScrollToProgress(OverviewSeconds).With(Eases.InOutQuad);
            yield return Wait.Seconds(OverviewSeconds);
            OnClickInfo();
            PlayMusic();
            // The walk begins only when the explanation has been closed.
            yield return Wait.Until(static () => !ModalManager.I.IsModalOpenByName(nameof(InfoSheet)));
            AudioManager.I.PlayEffect(AudioClipNames.trophyRoadFtueOutro);
        }
        else
            scrollView.Offset = GetOffset();
        yield return Walk(Road.Data.Trophy);
        // Copies the present trophies into the viewed ones, so it has to come after the walk,
        // which is measured by their difference.
        Road.MarkAsViewed();
        (position.Trophies, position.Reached) = (Road.Data.Trophy, Road.MaxTrophiesReached);
        // Must be cleared before ShowStates, which keeps the button for all rewards hidden while
        // it is set.
        IsAnimating = false;
        ShowStates();
    }

    private static void PlayMusic() => AudioManager.I.PlayMusic(AudioClipNames.trophyRoadBg, MusicVolume, fadeIn: true);

    /// <summary>Long ways go straight on to the next gate; only the last stones are counted one by one.</summary>
    private IEnumerator Walk(int to)
    {
        var table = TrophyRoadManager.Table;
        while (position.Trophies < to && position.Trophies < table.GetMaxTrophies())
        {
            var from = (int)position.Trophies;
            var gate = table.GetNextTierGateMilestoneData(from);
            // Goes straight to the next gate if the new trophies reach it, else only to the next
            // milestone. From 120 to 240 with a gate at 200, the first stretch ends at 200 and the
            // rest goes by single milestones.
            var next = gate != null && gate.targetTrophies > from && gate.targetTrophies <= to ? gate : table.GetMilestoneForTrophies(from);
            var end = Math.Min(to, next.targetTrophies);
            // The time grows with the way but is held between .8 × .4 = .32 and .8 × 2 = 1.6
            // seconds, so that short steps can be seen and long ones don't drag.
            yield return Slide(end, SecondsPerMilestone * Math.Clamp((end - from) / (float)Math.Max(1, next.trophyDelta), .4f, 2));
            // The trophies end between two milestones, so nothing was reached here and there is
            // nothing to celebrate.
            if (end < next.targetTrophies)
                break;
            ShowStates();
            AudioManager.I.PlayEffect(AudioClipNames.taskCompleted);
            yield return Wait.Seconds(StopSeconds);
            // A gate whose rewards were already taken, as when lost trophies are won back, is
            // passed without a celebration.
            if (!next.IsTierGate || Road.IsMilestoneRewardsClaimed(next.milestoneID))
                continue;
            ModalManager.I.OpenModal(ModalNames.TrophyTierUnlockModal, new ModalData<TrophyRoadMilestoneData>(next));
            yield return Wait.Until(static () => !ModalManager.I.IsModalOpenByName(ModalNames.TrophyTierUnlockModal));
        }
    }

    private Wait Slide(int to, float seconds)
    {
        Tween.Value(position.Trophies, to, seconds, trophies =>
        {
            // Taken before the position moves, so that the rows are refreshed only in the step
            // that passes a milestone and not in each one.
            var before = position.Place.Milestone;
            position.Trophies = trophies;
            // Only ever rises, so walking up again after a loss doesn't take back what was
            // reached.
            position.Reached = Math.Max(position.Reached, trophies);
            scrollView.Offset = GetOffset();
            if (position.Place.Milestone > before)
                ShowStates();
            foreach (var way in scrollView.FindAll<RoadWay>())
                way.Redraw();
        }).With(Eases.InOutQuad).For(player);
        // The tween runs on its own; Walk is held up by a wait of the same length. Change both
        // together.
        return Wait.Seconds(seconds);
    }

    /// <summary>Where the player stands in the middle of the view.</summary>
    private float GetOffset() => Math.Clamp(YOf(position) - scrollView.Height / 2, 0, scrollView.MaxOffset);

    private Tween ScrollToProgress(float seconds) => scrollView.ScrollTo(GetOffset(), seconds);

    private void ShowStates()
    {
        // The row for the start has no state and is passed over.
        foreach (var row in scrollView.activeScrollItems)
            if (row is TrophyRoadMilestone milestone)
                milestone.ShowState();
            else if (row is TrophyRoadTier tier)
                tier.ShowState();
        // Counts up to what the walk has shown so far, not to all that was won, so the number
        // doesn't run ahead of the player.
        var waiting = Road.GetUnclaimedMilestonesCount((int)position.Reached);
        claimAllButton.Active = !IsAnimating && waiting >= ManyRewards;
        Unroll(claimAllButton.Active);
        claimAllButton.Waits = false;
        claimAllButton.Text = LocaleManager.I.GetLocaleString("TAKE_ALL_NUM", ("NMBR", waiting));
    }

    /// <summary>Gold and gems fly off the map; anything else has the screen for a moment. A gate's rewards are handed out where it is celebrated.</summary>
    private void ShowClaim(ClaimTrophyRoadMilestoneResponse claimed)
    {
        if (ModalManager.I.IsModalOpenByName(ModalNames.TrophyTierUnlockModal) || claimed.ClaimedRewards is not { Count: > 0 } rewards)
            return;
        // Rows are found by name, which is the milestone's number. If the row isn't among the
        // active ones, the flight starts from zero.
        var place = scrollView.activeScrollItems.FirstOrDefault(row => row.Name == claimed.MilestoneNumber.ToString(CultureInfo.InvariantCulture))?.WorldPosition ?? Vector2.Zero;
        var flights = rewards.Select(reward => RewardLooks.GetFlight(reward, place)).Where(static flight => flight.grant > 0).ToArray();
        // One reward that can't fly is enough to send all of them to the other modal: with two
        // flights for three rewards nothing flies.
        if (flights.Length == rewards.Count)
            ModalManager.I.OpenHudAnimModal(flights);
        else
            ModalManager.I.OpenRewardsClaimModal(new(rewards));
    }

    private void OnClickClaimAll()
    {
        // Shows that an answer is awaited. The callback ends it, and so does ShowStates when the
        // claim has come through.
        claimAllButton.Waits = true;
        TrophyRoadRequests.ClaimAll(this, () => claimAllButton.Waits = false);
    }

    private void OnClickNextTier()
    {
        // Can't be null here, as LateUpdate shows the button only while there is such a gate.
        var gate = TrophyRoadManager.Table.GetNextTierGateMilestoneData(Road.Data.Trophy)!;
        scrollView.ScrollToItem(gate.milestoneID, ScrollSeconds);
    }

    private static void OnClickInfo() => ModalManager.I.OpenInfoSheet(new("TROPHY_ROAD", new Sprite("trophy") { Size = new Vector2(154, 176) },
    [
        new("TR_STEP_1", "TR_STEP_1_TEXT", Tray("trophy", 70, 80)),
        new("TR_STEP_2", "TR_STEP_2_TEXT", Tray("progress/icon/road", 92, 92)),
        new("TR_STEP_3", "TR_STEP_3_TEXT", Tray("progress/tier/2", 84, 88)),
    ])
    { Strip = MakeTiers() });

    private static Row MakeTiers()
    {
        var tiers = new Row { Left = 0, Right = 0, Height = 116, Padding = (18, 0), Justify = Align.SpaceBetween, Surface = new WellSurface(20) };
        // A dictionary promises no order, so the tiers are sorted by index. Without any tier data
        // the strip stays empty.
        foreach (var tier in (TrophyRoadManager.Table.tierDataByID?.Values ?? Enumerable.Empty<TrophyRoadTierData>()).OrderBy(static tier => tier.index))
        {
            var badge = new TierBadge { Size = new Vector2(70, 73) };
            badge.Show(tier);
            tiers.Children.Add(badge);
        }
        return tiers;
    }

    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
