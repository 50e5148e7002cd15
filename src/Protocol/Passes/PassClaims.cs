/*
 * Carries a claim for pass rewards and the answer to it. One request class has no pass-specific
 * member, while each pass has its own response class, because the progress object differs in type
 * and key: DHD in one, MPSD in the other. Shared code can fill either answer through
 * IPassRewardsClaimResponse. The interface members keep no data of their own but read and write
 * the public fields, which are what the JSON carries.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The player wants the rewards of one tier on one track, or all that wait.</summary>
public class PassRewardsClaimRequest
{
    [JsonPropertyName("CA")] public bool claimAll;
    [JsonPropertyName("CT")] public bool claimTier; // never set
    /// <summary>
    /// True means the free track, false the royal one; a tier has separate rewards on each.
    /// </summary>
    [JsonPropertyName("IFR")] public bool isFreeReward;
    [JsonPropertyName("T")] public int tier;
}

/// <summary>What a claim has brought: of each tier only what is given now.</summary>
public interface IPassRewardsClaimResponse
{
    bool ClaimAll { get; set; }
    bool IsFreeReward { get; set; }
    int Tier { get; set; }
    List<PassTier>? SuccessfulClaims { get; set; }
    IPassData? Data { get; set; }
    int Error { get; set; }
}

/// <summary>
/// The interface is implemented explicitly, so its members can be reached only through a reference
/// of the interface type; code that holds this class uses the fields.
/// </summary>
public class ReroZurerRewardsClaimResponse : IPassRewardsClaimResponse
{
    [JsonPropertyName("CA")] public bool claimAll;
    /// <summary>
    /// The interface has no member for this, so code that works through it leaves the field false.
    /// </summary>
    [JsonPropertyName("CT")] public bool claimTier;
    [JsonPropertyName("IFR")] public bool isFreeReward;
    [JsonPropertyName("T")] public int tier;
    [JsonPropertyName("SC")] public List<PassTier>? successfulClaims;
    [JsonPropertyName("DHD")] public ReroZurerData? reroZurerData;
    [JsonPropertyName("E")] public int error;

    bool IPassRewardsClaimResponse.ClaimAll { get => claimAll; set => claimAll = value; }
    bool IPassRewardsClaimResponse.IsFreeReward { get => isFreeReward; set => isFreeReward = value; }
    int IPassRewardsClaimResponse.Tier { get => tier; set => tier = value; }
    List<PassTier>? IPassRewardsClaimResponse.SuccessfulClaims { get => successfulClaims; set => successfulClaims = value; }
    /// <summary>
    /// The setter casts, so progress of the other pass throws an InvalidCastException; null goes
    /// through.
    /// </summary>
    IPassData? IPassRewardsClaimResponse.Data { get => reroZurerData; set => reroZurerData = (ReroZurerData?)value; }
    int IPassRewardsClaimResponse.Error { get => error; set => error = value; }
}

public class VadavariReroRewardsClaimResponse : IPassRewardsClaimResponse
{
    [JsonPropertyName("CA")] public bool claimAll;
    [JsonPropertyName("CT")] public bool claimTier;
    [JsonPropertyName("IFR")] public bool isFreeReward;
    [JsonPropertyName("T")] public int tier;
    [JsonPropertyName("SC")] public List<PassTier>? successfulClaims;
    [JsonPropertyName("MPSD")] public VadavariReroData? vadavariReroData;
    [JsonPropertyName("E")] public int error;

    bool IPassRewardsClaimResponse.ClaimAll { get => claimAll; set => claimAll = value; }
    bool IPassRewardsClaimResponse.IsFreeReward { get => isFreeReward; set => isFreeReward = value; }
    int IPassRewardsClaimResponse.Tier { get => tier; set => tier = value; }
    List<PassTier>? IPassRewardsClaimResponse.SuccessfulClaims { get => successfulClaims; set => successfulClaims = value; }
    /// <summary>
    /// Takes only a VadavariReroData or null, for the same reason as in the twin class.
    /// </summary>
    IPassData? IPassRewardsClaimResponse.Data { get => vadavariReroData; set => vadavariReroData = (VadavariReroData?)value; }
    int IPassRewardsClaimResponse.Error { get => error; set => error = value; }
}
