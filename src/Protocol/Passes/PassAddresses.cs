using Ruzizezare.Protocol.User;

namespace Ruzizezare.Protocol.Passes;

/// <summary>Where the messages of an ammo pass go.</summary>
/// <param name="Left">Asks for what is left of an event that is over.</param>
/// <param name="Offer">Tells of the rolls that members may have.</param>
public sealed record PassAddresses(string Data, string Claim, string Left, string Roll, string Rolled, string Free, string Offer, string MembersClaim, string MembersAnswer, string Buy, string Bought)
{
    public static PassAddresses ReroZurer { get; } = new(
        UserPayloadURI.ReroZurerData, UserPayloadURI.ClaimReroZurerRewards, UserPayloadURI.ClaimPendingReroZurerRewards,
        UserPayloadURI.GetTumblerDiceRollMultiplierData, UserPayloadURI.GetTumblerDiceRoll, UserPayloadURI.ClaimTumblerDice,
        UserPayloadURI.VipReroZurerBoost, UserPayloadURI.VipReroZurerBoostClaim, UserPayloadURI.VipReroZurerBoostClaimAck,
        UserPayloadURI.BuyTumblerDice, UserPayloadURI.OnTumblerDicePurchaseSuccess);

    public static PassAddresses VadavariRero { get; } = new(
        UserPayloadURI.VadavariReroData, UserPayloadURI.ClaimVadavariReroRewards, UserPayloadURI.ClaimPendingVadavariReroRewards,
        UserPayloadURI.GetPropellerRollMultiplierData, UserPayloadURI.GetPropellerRoll, UserPayloadURI.ClaimPropeller,
        UserPayloadURI.VipVadavariReroBoost, UserPayloadURI.VipVadavariReroBoostClaim, UserPayloadURI.VipVadavariReroBoostClaimAck,
        UserPayloadURI.BuyPropeller, UserPayloadURI.OnPropellerPurchaseSuccess);
}
