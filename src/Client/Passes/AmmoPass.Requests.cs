using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Passes;

// What the player asks for. Nothing changes before the server has said so.
public abstract partial class AmmoPass
{
    /// <summary>Rewards of single tiers that are asked for already, by tier and track.</summary>
    private readonly HashSet<(int Tier, bool IsFree)> openClaims = [];

    public abstract void Roll(int multiplier, Node asker, Action failed);

    public void Claim(int tier, bool isFree) => Claim(tier, isFree, isAsked: true);

    public void ClaimAll() => Claim(new() { claimAll = true }, isAsked: true, static () => { });

    /// <summary>A player who has come to the last tier gets its rewards without a click.</summary>
    public void ClaimFinalTier()
    {
        if (Tier is var tier && tier != Table.GetMaxTier())
            return;
        foreach (var isFree in new[] { true, false })
            if (Waits(tier, isFree))
                Claim(tier, isFree, isAsked: false);
    }

    /// <summary>Members of the VIP club get their greater number.</summary>
    public abstract void TakeFreeRolls(Node asker, Action done, Action failed);

    public void TakeMembersRolls(Node asker, Action done, Action failed) => new Request<VipBoostAck>(Names.Addresses.MembersClaim, new WireMessage())
    {
        AnswerURI = Names.Addresses.MembersAnswer,
        IsGood = static answer => answer.Error == 0,
        Done = _ => done(),
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    public abstract void BuyRolls(Node asker, Action<int> done, Action failed);

    /// <param name="isAsked">A click waits for it, and hears when it fails.</param>
    protected abstract void Claim(PassRewardsClaimRequest claim, bool isAsked, Action ended);

    private void Claim(int tier, bool isFree, bool isAsked)
    {
        if (openClaims.Add((tier, isFree)))
            Claim(new() { tier = tier, isFreeReward = isFree }, isAsked, () => openClaims.Remove((tier, isFree)));
    }
}
