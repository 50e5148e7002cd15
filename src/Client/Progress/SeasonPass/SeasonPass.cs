/*
 * Holds the player's season data and answers what rewards wait in it. Server records and game
 * results change the data, Count runs its two timers down and asks for a new season when one ends.
 * The claim dictionaries, keyed by tier number, are shared by the counting and the claiming of
 * rewards. Here SetSeasonPassData alone raises the update event; the other changes are silent.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>The player's season pass: points lead from tier to tier, and each has rewards.</summary>
public sealed class SeasonPass : PlayerPart
{
    /// <summary>Null until the server has told of a season.</summary>
    public SeasonPassData? Data { get; private set; }

    protected override void Read(UserPayload record) => Data = record.seasonPassData;

    /// <summary>
    /// Without season data the points are dropped, whereas AddSeasonPoints creates the data.
    /// </summary>
    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon) => Data?.seasonPoints += result.seasonPoints;

    public override void Count(double elapsed)
    {
        // A single | on purpose: with || the second timer would not be counted in the tick in
        // which the first runs out.
        if (Data is { } season && RunsOut(ref season.seasonEndTime, elapsed) | RunsOut(ref season.nextSeasonStartTime, elapsed))
            Ask(UserPayloadURI.SeasonPassData);
    }

    public void SetSeasonPassData(SeasonPassData data)
    {
        Data = data;
        EventManager.I.TriggerEvent(EventType.SeasonPassDataUpdate);
    }

    public void AddSeasonPoints(int delta) => (Data ??= new()).seasonPoints += delta;

    /// <summary>How many rewards of the tiers that so many points reach wait for the player.</summary>
    public int GetUnclaimedSeasonTierRewardsCount(int points)
    {
        if (Data is not { } pass)
            return 0;
        var table = ConfigManager.I.GetConfig<SeasonPassConfig>();
        var count = 0;
        // Tier 0 counts too, so points that reach tier 3 have four tiers checked.
        for (var tierID = 0; tierID <= table.GetTierForSeasonPoints(points); tierID++)
        {
            var tier = table.GetTierInfo(tierID);
            if (Waits(tier.freeReward, pass.freePassClaims, tierID))
                count++;
            if (pass.bonusPassActive && Waits(tier.bonusReward, pass.bonusPassClaims, tierID))
                count++;
        }
        return count;

        // A missing dictionary or a missing entry means not yet claimed.
        static bool Waits(RewardDetail reward, Dictionary<int, bool>? claims, int tierID) =>
            !reward.isEmpty && claims?.GetValueOrDefault(tierID) != true;
    }

    public void ClaimAllPendingSeasonTierRewards()
    {
        if (Data is not { } pass)
            return;
        // Either dictionary may be missing until something has been claimed.
        pass.freePassClaims ??= [];
        pass.bonusPassClaims ??= [];
        for (var tierID = ConfigManager.I.GetConfig<SeasonPassConfig>().GetTierForSeasonPoints(pass.seasonPoints); tierID >= 0; tierID--)
        {
            pass.freePassClaims[tierID] = true;
            // Without the bonus pass its rewards stay unclaimed, so they count as waiting once it
            // becomes active.
            if (pass.bonusPassActive)
                pass.bonusPassClaims[tierID] = true;
        }
    }
}
