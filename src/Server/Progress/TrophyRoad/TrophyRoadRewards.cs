/*
 * Lets a player claim the rewards of trophy milestones, one at a time or all that are waiting, and
 * notes which trophies the player has seen. Both claims ask GetWaiting what is reached and not yet
 * claimed, then pass it to Give, which marks the milestones in the profile and has RewardPayer
 * pay. A claim that finds nothing waiting is refused and changes nothing.
 */
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>Gives the rewards of the milestones that a player has reached, once each, however many trophies are lost again.</summary>
internal sealed class TrophyRoadRewards(AccountStore accounts, TrophyRoad road, RewardPayer rewards) : IFeature
{
    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.UpdateViewedTrophies, View);
        handlers.OnClaim<ClaimTrophyRoadMilestoneRequest>(RouterHeader.User, UserPayloadURI.ClaimTrophyRoadMilestone, (claim, account, books) =>
            new ClaimTrophyRoadMilestoneResponseMessage { Payload = Take(books, account, claim.MilestoneNumber) });
        handlers.OnClaim<ClaimAllPendingTrophyRoadMilestones>(RouterHeader.User, UserPayloadURI.ClaimAllPendingTrophyRoadMilestones, (_, account, books) =>
            new ClaimAllPendingTrophyRoadMilestonesMessage { Payload = TakeAll(books, account) });
    }

    /// <summary>The player has seen the trophies that were won so far.</summary>
    private void View(Connection connection) => accounts.Change(books => books.Change<Profile>(connection.Account, static profile =>
        (profile.Trophies.LastViewedTrophies, profile.Trophies.MaxViewedTrophies) = (profile.Trophies.Trophy, profile.Trophies.MaxTrophyReached)));

    /// <summary>
    /// The check comes before the table is asked for the milestone, so a number that is unknown,
    /// not reached or already claimed ends as a refusal.
    /// </summary>
    private ClaimTrophyRoadMilestoneResponse Take(Books books, long account, int milestone) =>
        GetWaiting(books, account).Any(waiting => waiting.milestoneID == milestone)
            ? new() { MilestoneNumber = milestone, ClaimedRewards = Give(books, account, [road.Table.GetTrophyRoadMilestoneData(milestone)]) }
            : new() { MilestoneNumber = milestone, Error = RequestError.Refused };

    private ClaimAllPendingTrophyRoadMilestones TakeAll(Books books, long account)
    {
        // A finished array, not a query that runs later, so marking the milestones as claimed
        // cannot empty the list while it is being paid.
        var waiting = GetWaiting(books, account);
        return waiting.Length > 0
            ? new() { MilestonesClaimed = [.. waiting.Select(static milestone => milestone.milestoneID)], ClaimedRewards = Give(books, account, waiting) }
            : new() { Error = RequestError.Refused };
    }

    private TrophyRoadMilestoneData[] GetWaiting(Books books, long account)
    {
        var trophies = books.Read<Profile>(account).Trophies;
        // Compares with the highest total: a milestone at 100 stays open to a player who had 105
        // and fell to 90. Without a dictionary, or without an entry in it, the milestone counts as
        // unclaimed.
        return [.. road.Table.Road.Where(milestone => milestone.targetTrophies <= trophies.MaxTrophyReached && trophies.ClaimedMilestones?.GetValueOrDefault(milestone.milestoneID) != true)];
    }

    private List<GameRewardsInfo> Give(Books books, long account, TrophyRoadMilestoneData[] milestones)
    {
        // Marked even if a reward cannot be given now, because RewardPayer then owes it and the
        // milestone need not be claimed again.
        books.Change<Profile>(account, profile =>
        {
            foreach (var milestone in milestones)
                (profile.Trophies.ClaimedMilestones ??= [])[milestone.milestoneID] = true;
        });
        // The rewards of all the milestones are paid as one list; a milestone without rewards adds
        // none.
        return rewards.Pay(books, account, milestones.SelectMany(static milestone => milestone.rewards ?? []));
    }
}
