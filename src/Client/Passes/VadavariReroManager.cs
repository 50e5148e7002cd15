/*
 * Binds the general ammo pass to the propeller types, and supplies the names, the tier table and
 * the place of its data in the user record.
 */
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Passes;

/// <summary>The second ammo pass, whose rolls are propellers.</summary>
public sealed class VadavariReroManager : AmmoPass<VadavariReroData, PropellerRoll, PropellerRollData, VadavariReroRewardsClaimResponse, PropellerClaim, PropellerPurchaseResponse>
{
    public override PassNames Names => PassNames.VadavariRero;

    public override IPassConfig Table => ConfigManager.I.GetConfig<VadavariReroConfig>();

    protected override VadavariReroData? Find(UserPayload record) => record.VadavariReroData;
}
