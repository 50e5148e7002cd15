namespace Ruzizezare.Protocol.Passes;

/// <summary>How far a player is in an ammo pass, whichever of the two it is. The passes are twins that call the same things by other names.</summary>
public interface IPassData
{
    int EventID { get; set; }
    bool HasRoyalPass { get; set; }
    Dictionary<int, bool>? FreeClaims { get; set; } // by tier
    Dictionary<int, bool>? RoyalClaims { get; set; }
    int Rolls { get; set; } // left
    int Points { get; set; }
    double SecondsToEnd { get; set; }
    double SecondsToNext { get; set; }
    bool HasFreeRolls { get; set; } // the player has taken them
}
