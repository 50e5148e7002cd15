/*
 * Names the messages of the two ammo passes and ties each name to its direction and the type of
 * its body. FromClient gives what the client sends under a name and FromServer what the server
 * sends; a name with both serves for the request and its answer. The passes have parallel sets of
 * names, and their configs travel from the server only. Each PassMessage or ConfigMessage type
 * used here is also listed in PassesRecords, and a new body type needs its entry there to get JSON
 * metadata from that context.
 */
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        /// <summary>
        /// The constant shares its name with the data class, yet the type argument still finds the
        /// class, since only types are looked up there.
        /// </summary>
        [FromClient<EmptyRequest>, FromServer<PassMessage<ReroZurerData>>] public const string ReroZurerData = "DHD";
        [FromClient<PassMessage<PassRewardsClaimRequest>>, FromServer<PassMessage<ReroZurerRewardsClaimResponse>>] public const string ClaimReroZurerRewards = "CDHR";
        [FromClient<EmptyRequest>] public const string ClaimPendingReroZurerRewards = "CPDHR";
        /// <summary>
        /// A roll takes two names: the multiplier goes out under this one, and the result comes
        /// back under GTRD. Buying dice is split likewise, into BTD and TDPS.
        /// </summary>
        [FromClient<PassMessage<TumblerDiceRoll>>] public const string GetTumblerDiceRollMultiplierData = "GTRMD";
        [FromServer<PassMessage<TumblerDiceRollData>>] public const string GetTumblerDiceRoll = "GTRD";
        [FromClient<WireMessage>, FromServer<PassMessage<TumblerDiceClaim>>] public const string ClaimTumblerDice = "CTD";
        /// <summary>
        /// Both passes use the same body types for the boost and its acknowledgement, so it is the
        /// name that tells which pass is meant.
        /// </summary>
        [FromServer<PassMessage<PassVIPBoost>>] public const string VipReroZurerBoost = "VDHB";
        [FromClient<WireMessage>] public const string VipReroZurerBoostClaim = "VDBC";
        [FromServer<VipBoostAckMessage>] public const string VipReroZurerBoostClaimAck = "VDBA";
        [FromClient<EmptyRequest>] public const string BuyTumblerDice = "BTD";
        [FromServer<PassMessage<TumblerDicePurchaseResponse>>] public const string OnTumblerDicePurchaseSuccess = "TDPS";

        [FromClient<EmptyRequest>, FromServer<PassMessage<VadavariReroData>>] public const string VadavariReroData = "MPSD";
        [FromClient<PassMessage<PassRewardsClaimRequest>>, FromServer<PassMessage<VadavariReroRewardsClaimResponse>>] public const string ClaimVadavariReroRewards = "CMPR";
        [FromClient<EmptyRequest>] public const string ClaimPendingVadavariReroRewards = "CPMPR";
        [FromClient<PassMessage<PropellerRoll>>] public const string GetPropellerRollMultiplierData = "GPRMD";
        [FromServer<PassMessage<PropellerRollData>>] public const string GetPropellerRoll = "GPR";
        [FromClient<WireMessage>, FromServer<PassMessage<PropellerClaim>>] public const string ClaimPropeller = "CP";
        [FromServer<PassMessage<PassVIPBoost>>] public const string VipVadavariReroBoost = "VMPSB";
        [FromClient<WireMessage>] public const string VipVadavariReroBoostClaim = "VMPSBC";
        [FromServer<VipBoostAckMessage>] public const string VipVadavariReroBoostClaimAck = "VMPSBCA";
        [FromClient<EmptyRequest>] public const string BuyPropeller = "BP";
        [FromServer<PassMessage<PropellerPurchaseResponse>>] public const string OnPropellerPurchaseSuccess = "OPPS";
    }
}

namespace Ruzizezare.Protocol.Passes
{
    /// <summary>Whatever is said of an ammo pass.</summary>
    public sealed class PassMessage<T> : WireMessage<T>;
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<ReroZurerConfig>>] public const string ReroZurerConfig = "DHC";
        [FromServer<ConfigMessage<VadavariReroConfig>>] public const string VadavariReroConfig = "MPSC";
    }
}
