/*
 * Adds the fields of the two ammo passes to records of the game, the store and the user through
 * partial classes, so that each record stays one type and one JSON object. The order numbers
 * settle where a field is written, whatever the order of the partial declarations. A short name
 * has its meaning only within its record: MPSP is a payout table in BetOption, a number of
 * propellers in CompletePurchaseAck and points in CustomDataUpdate.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Passes;

// What the ammo passes add to shared records. Each number is a member's place on the wire.

namespace Ruzizezare.Protocol.Game
{
    public partial class BetOption
    {
        [JsonPropertyName("DHKM"), JsonPropertyOrder(22)] public int reroZurerKeyMultiplier;
        /// <summary>
        /// JSON keys are text, so 40 ammo for 15 checkers is written as "15":40 and read back into
        /// whole numbers.
        /// </summary>
        [JsonPropertyName("DHP"), JsonPropertyOrder(24)] public Dictionary<int, int>? reroZurerPayout; // by checkers borne off, the ammo paid then
        [JsonPropertyName("MPSP"), JsonPropertyOrder(30)] public Dictionary<int, int>? vadavariReroPayout; // likewise
    }
}

namespace Ruzizezare.Protocol.Store
{
    public partial class CompletePurchaseAck
    {
        [JsonPropertyName("RP"), JsonPropertyOrder(18)] public int royalPassForEventID;
        [JsonPropertyName("TD"), JsonPropertyOrder(19)] public int tumbleDicePurchased;
        [JsonPropertyName("MPS"), JsonPropertyOrder(20)] public int vadavariReroForEventID;
        [JsonPropertyName("MPSP"), JsonPropertyOrder(21)] public int propellerPurchased;
    }
}

namespace Ruzizezare.Protocol.User
{
    public partial class CustomDataUpdate
    {
        [JsonPropertyName("DHP"), JsonPropertyOrder(14)] public int reroZurerPoints;
        [JsonPropertyName("DHDR"), JsonPropertyOrder(15)] public int reroZurerDiceRolls;
        [JsonPropertyName("MPSP"), JsonPropertyOrder(33)] public int vadavariReroPoints;
        [JsonPropertyName("MPSDR"), JsonPropertyOrder(34)] public int vadavariReroDiceRolls;
    }

    public partial class UserPayload
    {
        [JsonPropertyName("DHD"), JsonPropertyOrder(90)] public ReroZurerData? reroZurerData;
        [JsonPropertyName("MPSD"), JsonPropertyOrder(110)] public VadavariReroData? VadavariReroData;
    }
}
