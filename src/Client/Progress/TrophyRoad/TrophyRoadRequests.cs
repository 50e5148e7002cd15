/*
 * Sends claims for one milestone or for all that are pending, and registers the handlers that
 * carry the server's answers into the player's data. Claim and ClaimAll change no state
 * themselves: they send, and hand the asker's failed callback to the request. The change happens
 * in the two handlers of TakeAnswers, which check the answer, add the rewards, mark the milestones
 * and then raise an event, so that a listener finds the new state already in place.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

/// <summary>What the player takes along the road. Nothing changes before the server has said so; then events tell the screens.</summary>
internal static class TrophyRoadRequests
{
    public static void Claim(int milestone, Node asker, Action failed) => new Request<ClaimTrophyRoadMilestoneResponse>(
        UserPayloadURI.ClaimTrophyRoadMilestone, new ClaimTrophyRoadMilestoneRequestMessage { Payload = new() { MilestoneNumber = milestone } })
    {
        // Ties an answer to its request by number: a claim for milestone 5 does not take the
        // answer for milestone 6 as its own.
        IsMine = answer => answer.MilestoneNumber == milestone,
        IsGood = static answer => answer.Error == 0,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    public static void ClaimAll(Node asker, Action failed) => new Request<ClaimAllPendingTrophyRoadMilestones>(
        UserPayloadURI.ClaimAllPendingTrophyRoadMilestones, new ClaimAllPendingTrophyRoadMilestonesMessage { Payload = new() })
    {
        // An answer without an error but with a null or empty reward list is not good here. The
        // handler in TakeAnswers turns away the same answers, so the two conditions have to be
        // changed together.
        IsGood = static answer => answer is { Error: 0, ClaimedRewards.Count: > 0 },
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    internal static void TakeAnswers(Catalog catalog)
    {
        catalog.PlayerNews<TrophyRoadManager, ClaimTrophyRoadMilestoneResponse>(UserPayloadURI.ClaimTrophyRoadMilestone, static (road, answer) =>
        {
            // A milestone that is already marked is skipped, so an answer that comes twice adds
            // its rewards once. This relies on MarkAsClaimed further down.
            if (answer.Error != 0 || road.IsMilestoneRewardsClaimed(answer.MilestoneNumber))
                return;
            UserManager.I.userData!.AddGameRewardsInfo(answer.ClaimedRewards);
            road.MarkAsClaimed(answer.MilestoneNumber);
            EventManager.I.TriggerEventNew(EventType.ClaimTrophyRoadMilestone, answer);
            // Gold and gems come into the purse by themselves. The rest shows on the map, unless the player has rolled it in before the answer came.
            if (answer.ClaimedRewards is { } rewards && rewards.Exists(static reward => reward.type is not (GameRewardType.Gold or GameRewardType.Gem))
                && !ModalManager.I.IsModalOpenByName(ModalNames.TrophyRoadModal))
                WaitlistManager.I.QueueInLobby(WaitlistType.Reward, () => ModalManager.I.OpenRewardsClaimModal(new(rewards)));
        });
        catalog.PlayerNews<TrophyRoadManager, ClaimAllPendingTrophyRoadMilestones>(UserPayloadURI.ClaimAllPendingTrophyRoadMilestones, static (road, answer) =>
        {
            if (answer is not { Error: 0, ClaimedRewards: { Count: > 0 } rewards })
                return;
            UserManager.I.userData!.AddGameRewardsInfo(rewards);
            road.MarkAsClaimed(answer.MilestonesClaimed ?? []);
            WaitlistManager.I.AddNewWaitlist(new(WaitlistType.Reward, () => ModalManager.I.OpenRewardsClaimModal(new(RewardLists.GetClubbedRewards(rewards)) { isClaimAllPending = true }))
            {
                priority = Priority.HIGH,
                requirement = new() { sceneName = SceneNames.Home, checkModalNames = [ModalNames.RewardsClaimModal] },
            });
            EventManager.I.TriggerEvent(EventType.ClaimAllPendingTrophyRoadMilestones);
        });
    }
}
