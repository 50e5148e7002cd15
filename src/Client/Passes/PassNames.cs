using Ruzizezare.Client.Vip;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Passes;

/// <summary>What one of the two ammo passes calls its own. In all else they are the same.</summary>
public sealed record PassNames(string Title, FeatureType Feature, FeatureEventType Event, AmmoType Ammo, StoreType Section, PassAddresses Addresses)
{
    /// <summary>The present of the VIP club.</summary>
    public required string Boost { get; init; }

    // Events.
    public required EventType Changed { get; init; }
    public required EventType Rolled { get; init; }
    public required EventType TierClaimed { get; init; }
    public required EventType RollsTaken { get; init; }
    public required EventType RoyalPassBought { get; init; }
    public required EventType Over { get; init; }

    // Modals.
    public required string Modal { get; init; }

    public static PassNames ReroZurer { get; } = new("RERO_ZURER", FeatureType.RERO_ZURER, FeatureEventType.ReroZurer, AmmoType.ReroZurer, StoreType.ReroZurer, PassAddresses.ReroZurer)
    {
        Boost = VipBoostsManager.ReroZurer,
        Changed = EventType.ReroZurerDataUpdate,
        Rolled = EventType.ShowTumblerRollAnimation,
        TierClaimed = EventType.OnSuccessfulReroZurerTierRewardClaim,
        RollsTaken = EventType.OnTumblerDiceClaim,
        RoyalPassBought = EventType.OnPurchaseReroZurerRoyalPass,
        Over = EventType.OnReroZurerOver,
        Modal = ModalNames.ReroZurerModal,
    };

    public static PassNames VadavariRero { get; } = new("VADAVARI_RERO", FeatureType.VadavariRero, FeatureEventType.VadavariRero, AmmoType.VadavariRero, StoreType.VadavariRero, PassAddresses.VadavariRero)
    {
        Boost = VipBoostsManager.VadavariRero,
        Changed = EventType.VadavariReroDataUpdate,
        Rolled = EventType.ShowPropellerRollAnimation,
        TierClaimed = EventType.OnSuccessfulVadavariReroTierRewardClaim,
        RollsTaken = EventType.OnPropellerClaim,
        RoyalPassBought = EventType.OnPurchaseVadavariReroRoyalPass,
        Over = EventType.OnVadavariReroOver,
        Modal = ModalNames.VadavariReroModal,
    };
}
