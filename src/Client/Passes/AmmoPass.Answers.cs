using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Passes;

// What the server has booked. It counts also when no screen waits for it any longer.
public abstract partial class AmmoPass
{
    internal void Take(IPassData data)
    {
        Data = data;
        TellChange();
    }

    /// <summary>The screen lets the points climb as the dice show them, so nothing else is told of them here.</summary>
    internal void Take(IPassRollData roll)
    {
        if (roll.Error != 0)
            return;
        Data.Rolls = roll.RollsLeft;
        Data.Points += roll.TotalScore;
        EventManager.I.TriggerEventNew(Names.Rolled, roll);
    }

    internal void Take(IPassRewardsClaimResponse answer)
    {
        if (answer is not { Error: 0, SuccessfulClaims: { Count: > 0 } tiers })
            return;
        Data = answer.Data ?? Data;
        var rewards = tiers.SelectMany(static tier => (tier.freeRewards ?? []).Concat(tier.royalRewards ?? [])).ToArray();
        User.AddGameRewardsInfo(rewards);
        if (!answer.ClaimAll && tiers is [var single] && ModalManager.I.IsModalOpenByName(Names.Modal))
        {
            EventManager.I.TriggerEventNew(Names.TierClaimed, single);
            return;
        }
        TellChange();
        // What an event that is over has left behind is no tier of the next one.
        var isLeft = !IsLive || tiers.Exists(tier => !IsTaken(tier.tierID, isFree: true) && !IsTaken(tier.tierID, isFree: false));
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.Reward, () => ModalManager.I.OpenRewardsClaimModal(new(RewardLists.GetClubbedRewards(rewards))
        {
            isClaimAllPending = tiers.Count > 1,
            title = isLeft ? LocaleManager.I.GetLocaleString("XYZ_EVENT_IS_OVER", ("XYZ", LocaleManager.I.GetLocaleString(Names.Title))) : "YOU_RECIEVED",
            eventHeader = $"lobby/{Names.Thing}",
        }))
        {
            priority = Priority.HIGH,
            requirement = new() { sceneName = SceneNames.Home },
        });
    }

    internal void Take(IPassGrant grant)
    {
        if (grant.Count > 0)
            TakeFreeRolls(grant.Count);
    }

    internal void Take(PassVIPBoost offer) => Boosts.AddOrUpdateBoost(new(Names.Boost, offer.Ammo, offer.Rewards ?? []));

    internal void Take(VipBoostAck answer)
    {
        if (answer.Error == 0 && Boosts.IsBoostClaimable(Names.Boost))
            TakeFreeRolls(Boosts.GetBoostByBoostID(Names.Boost)!.Value);
    }

    internal void Take(IPassPurchase bought)
    {
        if (bought is { Error: 0, Count: > 0 })
            AddRolls(bought.Count);
    }

    public int FreeRolls => Boosts.GetGift(Names.Boost, Table.FreeRolls);

    private VipBoostsManager Boosts => User.Part<VipBoostsManager>();

    /// <summary>A player who has had them cannot have those of the members, too.</summary>
    private void TakeFreeRolls(int count)
    {
        Data.HasFreeRolls = true;
        Boosts.MarkBoostAsClaimed(Names.Boost);
        AddRolls(count);
        EventManager.I.TriggerEventNew(Names.RollsTaken, count);
    }
}
