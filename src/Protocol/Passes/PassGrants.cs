/*
 * Gives the two passes a common shape for free and for bought rolls. Each pass has its own
 * structs, since the key of the count differs, and the interfaces map them to the same members. As
 * these are structs, a cast to the interface boxes a copy: a Count set through it does not reach
 * the variable it came from. Generic code constrained to the interface works on the variable
 * itself.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The free rolls of an event; 0 if the player has had them.</summary>
public interface IPassGrant
{
    int Count { get; set; }
}

public struct TumblerDiceClaim : IPassGrant
{
    [JsonPropertyName("DA")] public int diceAwarded;

    int IPassGrant.Count { readonly get => diceAwarded; set => diceAwarded = value; }
}

public struct PropellerClaim : IPassGrant
{
    [JsonPropertyName("PA")] public int propellerAwarded;

    int IPassGrant.Count { readonly get => propellerAwarded; set => propellerAwarded = value; }
}

/// <summary>Rolls that were bought for gems.</summary>
public interface IPassPurchase
{
    int Count { get; set; }
    int GemsDeducted { get; set; } // older clients take them from the purse
    int Error { get; set; }
}

public struct TumblerDicePurchaseResponse : IPassPurchase
{
    /// <summary>
    /// The count is TDC here and PC in the other pass; GD and ER are the same in both.
    /// </summary>
    [JsonPropertyName("TDC")] public int tumblerDiceCount;
    [JsonPropertyName("GD")] public int gemsDeducted;
    [JsonPropertyName("ER")] public int error;

    int IPassPurchase.Count { readonly get => tumblerDiceCount; set => tumblerDiceCount = value; }
    int IPassPurchase.GemsDeducted { readonly get => gemsDeducted; set => gemsDeducted = value; }
    int IPassPurchase.Error { readonly get => error; set => error = value; }
}

public struct PropellerPurchaseResponse : IPassPurchase
{
    [JsonPropertyName("PC")] public int propellerCount;
    [JsonPropertyName("GD")] public int gemsDeducted;
    [JsonPropertyName("ER")] public int error;

    int IPassPurchase.Count { readonly get => propellerCount; set => propellerCount = value; }
    int IPassPurchase.GemsDeducted { readonly get => gemsDeducted; set => gemsDeducted = value; }
    int IPassPurchase.Error { readonly get => error; set => error = value; }
}

/// <summary>Members may have so many rolls in place of the free ones.</summary>
public class PassVIPBoost
{
    [JsonPropertyName("A")] public int Ammo;
    [JsonPropertyName("R")] public List<GameRewardsInfo>? Rewards;
    /// <summary>
    /// The key is EC here, but ER in the purchases above, so the error fields cannot be read alike.
    /// </summary>
    [JsonPropertyName("EC")] public int ErrorCode;
}
