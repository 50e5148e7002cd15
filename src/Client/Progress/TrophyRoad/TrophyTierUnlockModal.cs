/*
 * Shows the celebration of a tier gate and claims its rewards at once. Initialize sends the claim
 * and makes the collect button wait; the claim event stores what was given and frees the button;
 * the tap then sends the rewards flying and closes the modal. If the claim fails, the modal closes
 * without them.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Progress;

/// <summary>The player has come to a new tier. The rewards of its gate are taken as it opens.</summary>
public sealed class TrophyTierUnlockModal : BaseModal
{
    private readonly TierCelebration page = new();
    private int milestone;
    private IReadOnlyList<GameRewardsInfo>? given;

    protected override bool Darkens => false;

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = page);
        page.CollectBtn.Clicked += OnTapToCollect;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ClaimTrophyRoadMilestone] = data =>
        {
            data.GetValue(out ClaimTrophyRoadMilestoneResponse claimed);
            // The event is raised for claims of other milestones too.
            if (claimed.MilestoneNumber != milestone)
                return;
            given = claimed.ClaimedRewards;
            page.CollectBtn.Waits = false;
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        stubborn = true;
        // The data must be a ModalData holding the gate's milestone; null or another type throws
        // here.
        var gate = ((ModalData<TrophyRoadMilestoneData>)data!).value;
        (milestone, given) = (gate.milestoneID, null);
        page.Show(gate);
        page.CollectBtn.Waits = true;
        // Without an answer they wait on the road.
        TrophyRoadRequests.Claim(milestone, this, CloseModal);
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
    }

    /// <summary>Only what was given flies.</summary>
    private void OnTapToCollect()
    {
        // Null until the answer is in, and again after the first tap, so the flight cannot be
        // started twice.
        if (given is not { } taken)
            return;
        given = null;
        // Places are given out before the empty flights are dropped: with grants of 5, 0 and 10
        // the third still starts from place 2. The modal closes whether the flight ends or fails.
        ModalManager.I.OpenHudAnimModal([.. taken.Select((reward, i) => RewardLooks.GetFlight(reward, page.PlaceOf(i))).Where(static flight => flight.grant > 0)], CloseModal, failureCallback: CloseModal);
    }
}
