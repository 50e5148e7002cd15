using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Passes;

/// <summary>
/// The player's ammo pass: games win rolls, these bring the points that lead from tier to tier, and each tier has rewards. There are two of them,
/// which differ in their names only.
/// </summary>
public abstract partial class AmmoPass : PlayerPart, ITieredPass
{
    public abstract PassNames Names { get; }

    public abstract IPassConfig Table { get; }

    public IPassData Data { get; protected set; } = null!;

    public bool IsUnlocked => FeatureManager.I.IsFeatureUnlocked(Names.Feature);

    public bool IsLive => IsUnlocked && Data.SecondsToEnd > 0;

    /// <summary>Rolls are sold until shortly before the end.</summary>
    public bool IsForSale => IsLive && Data.SecondsToEnd > Table.DisablePurchaseTime;

    public bool IsRoyalPassForSale => IsForSale && !Data.HasRoyalPass;

    /// <summary>The tier that the player has reached.</summary>
    public int Tier => Table.GetTierForPoints(Data.Points);

    public bool IsComplete => Tier >= Table.GetMaxTier();

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon) => Data.Rolls += result.AmmoRewardOf(Names.Ammo);

    /// <summary>It may have ended or begun anew meanwhile, and what is left of it been given.</summary>
    public override void OnReconnected() => Ask(Names.Addresses.Data);

    public override void Count(double elapsed)
    {
        var (toEnd, toNext) = (Data.SecondsToEnd, Data.SecondsToNext);
        var isOver = RunsOut(ref toEnd, elapsed);
        var begins = RunsOut(ref toNext, elapsed);
        (Data.SecondsToEnd, Data.SecondsToNext) = (toEnd, toNext);
        if (isOver || begins)
            Ask(Names.Addresses.Data);
        if (isOver)
            AtEnd(() =>
            {
                EarnedAmmo.TellOfEnd(Names.Title, Names.Ammo, static (game, hasAmmo) => game.IsValidModeForReroZurer(hasAmmo));
                EventManager.I.TriggerEvent(Names.Over);
            });
    }

    /// <summary>What a tier gives in this event.</summary>
    public PassTier GetTier(int tier) => Table.GetTier(tier, Data.EventID);

    bool ITieredPass.IsBought => Data.HasRoyalPass;

    IReadOnlyList<GameRewardsInfo> ITieredPass.GetRewards(int tier, bool isFree)
    {
        var rewards = (GetTier(tier) is var info && isFree ? info.freeRewards : info.royalRewards) ?? [];
        return IsTaken(tier, isFree) ? rewards : rewards.ConvertAll(User.Exchange);
    }

    void ITieredPass.Take(int tier, bool isFree, Node asker) => Claim(tier, isFree);

    void ITieredPass.Explain(bool isFree, Node reward) =>
        EventManager.I.TriggerEventNew(Names.Explained, (Place: reward, Reason: isFree || Data.HasRoyalPass ? "COLLECT_AMMO" : "BUY_ROYAL_PASS"));

    public bool IsTaken(int tier, bool isFree) => (isFree ? Data.FreeClaims : Data.RoyalClaims)?.GetValueOrDefault(tier) == true;

    /// <summary>Whether the player may have this reward as soon as he has reached the tier.</summary>
    public bool Waits(int tier, bool isFree) => (isFree || Data.HasRoyalPass) && !IsTaken(tier, isFree);

    /// <summary>How many rewards of the tiers up to this one wait for the player.</summary>
    public int CountWaiting(int reachedTier) => Enumerable.Range(1, reachedTier).Sum(tier => (Waits(tier, isFree: true) ? 1 : 0) + (Waits(tier, isFree: false) ? 1 : 0));

    public void AddRolls(int count)
    {
        Data.Rolls += count;
        TellChange();
    }

    public void TakeRoyalPass()
    {
        Data.HasRoyalPass = true;
        EventManager.I.TriggerEvent(Names.RoyalPassBought);
        TellChange();
    }

    private void TellChange() => EventManager.I.TriggerEvent(Names.Changed);
}
