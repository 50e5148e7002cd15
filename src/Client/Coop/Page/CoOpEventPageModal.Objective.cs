using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Coop;

// The tower that the player has chosen. Whatever happens to it, from here or from the partner, the screen follows what the data says.
public sealed partial class CoOpEventPageModal
{
    /// <summary>Booked, and to be shown once the points have arrived.</summary>
    private readonly List<CoopEventWheelSpinResponse> unshown = [];

    private string? openId;
    private bool isSettling, isCelebrating;

    private ObjectiveDetail? Objective => Event.GetObjectiveDetail(openId);

    private CoopTower OpenTower => objectives[Objective!.ObjectiveSortOrder - 1].Tower;

    private void Choose(CoOpEventObjective chosen)
    {
        hint.Learn();
        if (openId != null)
            return;
        if (Event.GetObjectiveBySortOrder(chosen.Slot) is not { } objective)
        {
            ModalManager.I.OpenModal(ModalNames.CoOpEventInviteFriendsModal);
            return;
        }
        openId = objective.ObjectiveId;
        overview.FadeOutAndDeactivate(FadeSeconds);
        title.FadeTo(0, FadeSeconds);
        foreach (var other in objectives)
            other.FadeProfileVisibility(false);
        AudioManager.I.TransitionAudio(AudioClipNames.landingPageBGM, QuietVolume, TurnDownSeconds);
        focus.FocusObject(chosen, OpenWheel);
    }

    private void OpenWheel()
    {
        if (Objective is not { } objective)
            return;
        var seen = objective.LastViewedProgressPoints;
        var own = Math.Min(seen, objective.GetContributionOfPlayer(UserManager.I.userData!.gameCode));
        bar.Show(own, seen - own);
        wheel.Initialize(objective);
        ShowBuilding(!CoOpEventManager.IsObjectiveComplete(objective) || seen < objective.ProgressPoints);
        wheelView.FadeInAndActivate(FadeSeconds);
        Event.HandlePokeSeen(objective);
        Event.ClaimFreeAmmo();
        Settle();
    }

    private void LeaveObjective(bool atOnce)
    {
        openId = null;
        isSettling = isCelebrating = false;
        ShowRewards();
        crab.Hide();
        wheelView.Active = false;
        rewardsTooltip.Hide();
        title.Alpha = 1;
        focus.RemoveAllFocusesAndReset();
        foreach (var objective in objectives)
            objective.FadeProfileVisibility(true);
        if (atOnce)
            overview.Active = true;
        else
        {
            overview.FadeInAndActivate(FadeSeconds);
            AudioManager.I.TransitionAudio(AudioClipNames.landingPageBGM, 1, TurnDownSeconds);
            UpdateUi();
        }
    }

    private void OnWheelSpinResult(CoopEventWheelSpinResponse spin)
    {
        unshown.Add(spin);
        wheel.OnWheelSpinResult(spin);
    }

    /// <summary>Lets bar and tower go on to where the data is, then shows what that has brought.</summary>
    private void Settle()
    {
        if (Objective is not { } objective || !wheelView.Active || wheel.IsBusy || isSettling)
            return;
        var (points, own) = (objective.ProgressPoints, objective.GetContributionOfPlayer(UserManager.I.userData!.gameCode));
        player.Show(UserManager.I.userData.GetPlayerMiniInfo(), objective);
        partner.Show(objective.CoOpEventPlayerInfo ?? new(), objective);
        total.SetText(points);
        var count = CoopTower.CountFor(points);
        if (bar.Points == points && OpenTower.Count == count)
        {
            Finish(objective, points);
            return;
        }
        isSettling = true;
        bar.MoveTo(own, points - own, () =>
        {
            if (!isSettling || openId != objective.ObjectiveId)
                return;
            if (count > OpenTower.Count)
                AudioManager.I.PlayEffect(AudioClipNames.castleTransition);
            OpenTower.GrowTo(count, () =>
            {
                isSettling = false;
                if (openId == objective.ObjectiveId)
                    Finish(objective, points);
            });
        });
    }

    private void Finish(ObjectiveDetail objective, int points)
    {
        if (objective.ProgressPoints != points)
        {
            ShowRewards();
            Settle();
            return;
        }
        if (CoOpEventManager.IsObjectiveComplete(objective) && building.Active)
        {
            ShowBuilding(false);
            // The new light has a moment to itself before its rewards come.
            isCelebrating = true;
            After(CelebrationSeconds, () =>
            {
                isCelebrating = false;
                Settle();
            });
        }
        if (!isCelebrating)
        {
            ShowRewards();
            if (CoOpEventManager.IsObjectiveHavingPendingReward(objective))
                Event.ClaimStages(objective);
        }
        Event.UpdateLastViewProgressPoint(objective, points);
    }

    /// <summary>A single sum flies from its place on the bar into the purse; anything else gets a screen of its own.</summary>
    private void ShowRewards()
    {
        var (flights, others, all) = (new List<EventDataCurrency>(), new List<GameRewardsInfo>(), new List<GameRewardsInfo>());
        foreach (var spin in unshown)
        {
            foreach (var (stage, rewards) in spin.StageWiseRewardClaims ?? [])
                if (rewards is [var only] && openId != null && RewardLooks.GetFlight(only, bar.PlaceOf(stage)) is { grant: > 0 } flight)
                    flights.Add(flight);
                else
                    others.AddRange(rewards);
            all.AddRange(spin.EventRewardClaims ?? []);
        }
        unshown.Clear();
        if (flights.Count > 0)
            ModalManager.I.OpenHudAnimModal(flights);
        CoopRewards.Show(others, all);
    }

    /// <summary>A finished tower has no more use for a wheel.</summary>
    private void ShowBuilding(bool isBuilding)
    {
        (building.Active, finished.Active) = (isBuilding, !isBuilding);
        if (isBuilding)
            return;
        AudioManager.I.PlayEffect(AudioClipNames.crab_castle_complete);
        confetti.Restart();
        crab.Cheer();
    }

    private void Greet()
    {
        AudioManager.I.PlayEffect(AudioClipNames.crabEntry);
        crab.Greet();
    }
}
