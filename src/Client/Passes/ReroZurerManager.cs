/*
 * Binds the shared AmmoPass to the first pass through its type arguments and three overrides: the
 * names, the config table and the payload field, which may be null.
 */
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Passes;

/// <summary>The first ammo pass, whose rolls are tumbler dice.</summary>
public sealed class ReroZurerManager : AmmoPass<ReroZurerData, TumblerDiceRoll, TumblerDiceRollData, ReroZurerRewardsClaimResponse, TumblerDiceClaim, TumblerDicePurchaseResponse>
{
    public override PassNames Names => PassNames.ReroZurer;

    public override IPassConfig Table => ConfigManager.I.GetConfig<ReroZurerConfig>();

    protected override ReroZurerData? Find(UserPayload record) => record.reroZurerData;
}
