using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Coop;

// What the points have brought, once bar and tower have come to rest.
public sealed partial class CoOpEventPageModal
{
    private const float CelebrationSeconds = 2;

    /// <summary>Booked, and to be shown once the points have arrived.</summary>
    private readonly List<CoopEventWheelSpinResponse> unshown = [];

    private bool isCelebrating;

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
