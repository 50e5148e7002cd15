/*
 * Stands in the lobby for the trophy road: it shows how far the player is, how many rewards wait,
 * and opens the road on a click. Events about trophies, viewing and claiming lead to ShowState,
 * which works out count, bar and title anew from the player's data. The bar stands at the trophies
 * last seen in the lobby, which GamePrefs keeps, and not at those he has now.
 * ShowTrophyProgressInLobby closes that gap: it queues the tip, which counts from the old number
 * to the new one, and when the tip ends ShowState lets the bar catch up.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>Leads to the trophy road, counts the rewards that wait there, and shows once after a game how much nearer the next one is.</summary>
public sealed class TrophyRoadButton : BaseFeatureButton
{
    private readonly Bar progress = new() { Height = 16, Left = 8, Right = 8, Bottom = 6 };
    private readonly Label trophies = new() { Style = Styles.OnBar with { Size = 13, LineHeight = 16 } };
    private readonly RoadProgressTip tip = new() { Layer = 3 };

    protected override void Build()
    {
        base.Build();
        progress.Children.Add(trophies);
        Children.Add([progress, tip]);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // ShowState reads all it needs anew, so one handler serves these events and ignores what
        // they carry.
        foreach (var news in new[] { EventType.TrophyDataUpdated, EventType.ViewedTrophiesUpdated, EventType.ClaimTrophyRoadMilestone, EventType.ClaimAllPendingTrophyRoadMilestones })
            eventsToListen[news] = _ => ShowState();
        eventsToListen[EventType.ShowTrophyProgressInLobby] = _ => ShowProgressInLobby();
    }

    public override void Initialize(FeatureType feature)
    {
        base.Initialize(feature);
        // This can only take the button away: one that the base has left inactive stays so.
        Active = Active && TrophyRoad.Own is { IsOn: true };
        ShowState();
    }

    public override void OnFeatureButtonClick()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.TrophyRoad))
        {
            ModalManager.I.OpenFloatMessage(FeatureManager.I.GetUnlockMessageForFeature(FeatureType.TrophyRoad), 1.5f);
            return;
        }
        // Read before the base handles the click, so that nothing done there to ftueTriggered can
        // change the answer.
        var isFirstVisit = ftueTriggered;
        base.OnFeatureButtonClick();
        FirebaseManager.LogEvent("Trophy_road_click");
        tip.Hide();
        // The road shows the progress itself. With this mark a tip that is still queued finds
        // nothing left to tell and gives up.
        TrophyRoad.Own!.MarkAsSeenInLobby();
        ModalManager.I.OpenModal(ModalNames.TrophyRoadModal, new TrophyRoadModalData(isFirstVisit));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        tip.Hide();
    }

    /// <summary>
    /// Read from the preferences at each use, so it jumps to the current trophies as soon as
    /// MarkAsSeenInLobby has run.
    /// </summary>
    private static int Seen => GamePrefs.GetInt(Prefs.TrophyProgressSeenInLobby);

    private void ShowState()
    {
        if (TrophyRoad.Own is not { } road)
            return;
        var isOpen = FeatureManager.I.IsFeatureUnlocked(FeatureType.TrophyRoad);
        // Counts up to the most trophies ever reached, so a reward keeps waiting after trophies
        // are lost. A locked feature shows no count.
        UpdateNotifCounts(isOpen ? road.GetUnclaimedMilestonesCount(road.MaxTrophiesReached) : 0);
        // Once the last milestone has been reached there is nothing to measure, and the title
        // takes the place of the bar, even if trophies are lost later.
        progress.Active = isOpen && road.MaxTrophiesReached < TrophyRoad.Table.GetMaxTrophies();
        Title = progress.Active ? "" : "TROPHY_ROAD";
        // Trophies can be lost after they were seen: with 240 seen and 210 left, the bar stands at
        // 210.
        var seen = Math.Min(Seen, road.Data.Trophy);
        progress.Value = RoadProgressTip.GetShare(seen);
        trophies.Text = seen.ToString(CultureInfo.InvariantCulture);
    }

    private void ShowProgressInLobby()
    {
        var now = TrophyRoad.Own!.Data.Trophy;
        if (Seen >= now || Seen >= TrophyRoad.Table.GetMaxTrophies())
            return;
        // The queue may run this much later, so the checks are made again inside: the player may
        // have opened the road meanwhile, or the button may be gone.
        WaitlistManager.I.QueueInLobby(WaitlistType.FeatureProgress, () =>
        {
            // Has to be read before MarkAsSeenInLobby, which moves Seen up to the present trophies
            // and would leave nothing to count.
            var before = Seen;
            if (before >= now || !IsActive)
                return;
            TrophyRoad.Own?.MarkAsSeenInLobby();
            FtueHandler.TutorialStarted(TutorialType.TrophyRoadLobbyProgress);
            tip.Show(this, before, now, () =>
            {
                FtueHandler.TutorialIsOver();
                ShowState();
            });
        });
    }

    /// <summary>Comes down from the button: how far it is to the next milestone, and what waits there.</summary>
    private sealed class RoadProgressTip : Tip
    {
        private const float PopSeconds = .3f, SecondsPerMilestone = .8f, StaysSeconds = .5f;
        private const int MostMilestones = 3;

        private readonly Bar bar = new() { Width = 240, Height = 28 };
        private readonly Label count = new() { Style = Styles.OnBar };
        private readonly Node next = new() { Size = new Vector2(64, 52) };

        /// <summary>How much of the way from the last milestone to the next is done.</summary>
        public static float GetShare(int trophies)
        {
            var milestone = TrophyRoad.Table.GetMilestoneForTrophies(trophies);
            // With a target of 400, a trophyDelta of 50 and 390 trophies, 10 are missing and the
            // share is 1 - 10/50 = 0.8. Max keeps a delta of 0 from dividing by zero.
            return Math.Clamp(1 - (milestone.targetTrophies - trophies) / (float)Math.Max(1, milestone.trophyDelta), 0, 1);
        }

        public void Show(Node button, int from, int to, Action over)
        {
            var table = TrophyRoad.Table;
            var last = table.GetMilestoneForTrophies(to).milestoneID;
            // A long way is cut to its last milestones: from milestone 5 to 10 only 8, 9 and 10
            // are shown.
            var first = Math.Max(table.GetMilestoneForTrophies(from).milestoneID, last - MostMilestones + 1);
            Active = true;
            PointAt(button, under: true);
            Scale = Vector2.Zero;
            AudioManager.I.PlayEffect(AudioClipNames.tooltipAppear);
            var steps = new Sequence().Append(this.ScaleTo(1, PopSeconds).With(Eases.OutBack));
            for (var id = first; id <= last; id++)
            {
                var milestone = table.GetTrophyRoadMilestoneData(id);
                // Each milestone counts only its own stretch. From 120 to 240, one with target 150
                // and delta 50 runs from 120 to 150, and the next begins at 150.
                var begin = Math.Max(from, milestone.targetTrophies - milestone.trophyDelta);
                var end = Math.Min(to, milestone.targetTrophies);
                steps.Call(() => ShowNext(milestone));
                steps.Append(Tween.Run(SecondsPerMilestone, t => ShowCount((int)(begin + (end - begin) * t), milestone)).For(bar)).Wait(.1f);
            }
            // The end hangs on OnKill, so that Hide, which kills the tweens of this node, also
            // finishes the tutorial and refreshes the button.
            steps.Wait(StaysSeconds).Append(this.ScaleTo(0, PopSeconds).With(Eases.InBack)).For(this).OnKill(() =>
            {
                Active = false;
                over();
            });
        }

        public void Hide()
        {
            Stage.Tweens.KillAll(this);
            Active = false;
        }

        protected override void Build()
        {
            base.Build();
            Active = false;
            bar.Children.Add(count);
            Children.Add([new Sprite("trophy") { Size = new Vector2(40, 46) }, bar, next]);
        }

        private void ShowNext(Protocol.Progress.TrophyRoadMilestoneData milestone)
        {
            next.Children.Clear();
            if (milestone.IsTierGate)
            {
                var badge = new TierBadge { Size = new Vector2(50, 52) };
                badge.Show(TrophyRoad.Table.GetTierDataForID(milestone.tierID));
                next.Children.Add(badge);
            }
            else if (milestone.rewards is [var reward, ..])
                next.Children.Add(RewardLooks.GetPicture(reward, next.Size));
        }

        private void ShowCount(int trophies, Protocol.Progress.TrophyRoadMilestoneData milestone)
        {
            // Needs no clamp as GetShare does, because Show keeps the number within this
            // milestone's own stretch.
            bar.Value = 1 - (milestone.targetTrophies - trophies) / (float)Math.Max(1, milestone.trophyDelta);
            count.Text = FormattableString.Invariant($"{trophies} / {milestone.targetTrophies}");
        }
    }
}
