/*
 * Holds the season pass and works out which tier rewards are still to be claimed. Points are
 * turned into a tier by the season table, and the claims are kept by tier number, apart for the
 * free and the bonus pass. Counting and claiming walk the same tiers, so claiming everything
 * brings the count for the current points to 0.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// The season pass: points lead from tier to tier.
public sealed partial class UserData
{
    /// <summary>Null until the server has told of a season.</summary>
    public SeasonPassData? seasonPassData;

    /// <summary>
    /// Unlike SetSeasonPassData, this takes over null as well and raises no event.
    /// </summary>
    private void ReadPasses(UserPayload record) => seasonPassData = record.seasonPassData;

    /// <summary>
    /// Stores the empty pass it makes, so the null checks in the methods below no longer stop after
    /// a call.
    /// </summary>
    public SeasonPassData GetSeasonPassData() => seasonPassData ??= new();

    /// <summary>An answer without data leaves what is there.</summary>
    public void SetSeasonPassData(SeasonPassData? data)
    {
        if (data == null)
            return;
        seasonPassData = data;
        EventManager.I.TriggerEvent(EventType.SeasonPassDataUpdate);
    }

    public void AddSeasonPoints(int delta) => GetSeasonPassData().seasonPoints += delta;

    /// <summary>How many rewards of the tiers that so many points reach wait for the player.</summary>
    public int GetUnclaimedSeasonTierRewardsCount(int points)
    {
        if (seasonPassData is not { } pass)
            return 0;
        var table = ConfigManager.I.GetConfig<SeasonPassConfig>();
        var count = 0;
        // The reached tier is included: at tier 2, tiers 0, 1 and 2 are checked, up to six rewards
        // with the bonus pass.
        for (var tierID = 0; tierID <= table.GetTierForSeasonPoints(points); tierID++)
        {
            var tier = table.GetTierInfo(tierID);
            if (Waits(tier.freeReward, pass.freePassClaims, tierID))
                count++;
            if (pass.bonusPassActive && Waits(tier.bonusReward, pass.bonusPassClaims, tierID))
                count++;
        }
        return count;

        // Missing claims, a missing tier and a stored false all mean unclaimed.
        static bool Waits(RewardDetail reward, Dictionary<int, bool>? claims, int tierID) =>
            !reward.isEmpty && claims?.GetValueOrDefault(tierID) != true;
    }

    /// <summary>
    /// Only marks the tiers as claimed and hands out nothing. Bonus tiers stay unmarked while that
    /// pass is inactive, so they still count once it is active.
    /// </summary>
    public void ClaimAllPendingSeasonTierRewards()
    {
        if (seasonPassData is not { } pass)
            return;
        pass.freePassClaims ??= [];
        pass.bonusPassClaims ??= [];
        for (var tierID = ConfigManager.I.GetConfig<SeasonPassConfig>().GetTierForSeasonPoints(pass.seasonPoints); tierID >= 0; tierID--)
        {
            pass.freePassClaims[tierID] = true;
            if (pass.bonusPassActive)
                pass.bonusPassClaims[tierID] = true;
        }
    }
}
