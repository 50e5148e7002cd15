/*
 * Gathers what differs between the two passes: addresses, events, modals, text keys, sounds and
 * the way to the player's own part. AmmoPass and the shared dialogs read it through Names and so
 * serve both passes with the same code. The two records are made once and hold no player's state;
 * Pass looks the player up anew at each read.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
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
    /// <summary>
    /// Raised by TakeRoyalPass before Changed, when HasRoyalPass is already true; the offer dialog
    /// closes on it.
    /// </summary>
    public required EventType RoyalPassBought { get; init; }
    /// <summary>
    /// Raised when the countdown in Count runs out, after the event's data has been asked for
    /// again. The grant, shop and offer dialogs close on it.
    /// </summary>
    public required EventType Over { get; init; }
    /// <summary>
    /// Carries a pair: the node of the reward as Place, and a text key as Reason, which depends on
    /// the track and on whether the royal pass is owned.
    /// </summary>
    public required EventType Explained { get; init; }

    // Modals.
    public required string Modal { get; init; }
    public required string OfferModal { get; init; }
    public required string GrantModal { get; init; }
    public required string ShopModal { get; init; }

    // Texts.
    public string? ShortTitle { get; init; }
    public required string Action { get; init; }
    /// <summary>
    /// The text takes the number of rolls as NMBR, in the grant dialog and in the shop.
    /// </summary>
    public required string Count { get; init; }
    /// <summary>
    /// Stands with the number and the picture in the prize that PassThing makes.
    /// </summary>
    public required string Unit { get; init; }
    public required string GrantTitle { get; init; }
    public required string ShopTitle { get; init; }
    public string InARow { get; init; } = "STRAIGHT";

    /// <summary>A good roll is praised.</summary>
    public bool JudgesRolls { get; init; } = true;

    // Sounds.
    public string RollSound { get; init; } = AudioClipNames.reroZurerRolling;
    /// <summary>
    /// Neither pass sets its own sounds, so this default and the one above hold for both.
    /// </summary>
    public string TierSound { get; init; } = AudioClipNames.reroZurerTierUnlock;

    /// <summary>The player has been told where more rolls come from.</summary>
    public required string HasLearnedPref { get; init; }

    /// <summary>The name of the picture of its thing; the lobby has one of the same name.</summary>
    public required string Thing { get; init; }

    /// <summary>By which usage events know the pass.</summary>
    public required string Report { get; init; }

    /// <summary>
    /// Takes the user as an argument instead of keeping a pass, so that the same record still works
    /// after another player has signed in.
    /// </summary>
    public required Func<UserData, AmmoPass> Find { get; init; }

    /// <summary>The player's own; null while no player is signed in.</summary>
    public AmmoPass? Pass => UserManager.I.userData is { } user ? Find(user) : null;

    /// <summary>
    /// PassThing.Make compares with this record to draw the cup; any other record gets the
    /// propellers. ShortTitle, InARow and JudgesRolls keep their defaults here: null, STRAIGHT and
    /// true.
    /// </summary>
    public static PassNames ReroZurer { get; } = new("RERO_ZURER", FeatureType.RERO_ZURER, FeatureEventType.ReroZurer, AmmoType.ReroZurer, StoreType.ReroZurer, PassAddresses.ReroZurer)
    {
        Boost = VipBoostsManager.ReroZurer,
        Changed = EventType.ReroZurerDataUpdate,
        Rolled = EventType.ShowTumblerRollAnimation,
        TierClaimed = EventType.OnSuccessfulReroZurerTierRewardClaim,
        RollsTaken = EventType.OnTumblerDiceClaim,
        RoyalPassBought = EventType.OnPurchaseReroZurerRoyalPass,
        Over = EventType.OnReroZurerOver,
        Explained = EventType.ShowReroZurerTierInfoTooltip,
        Modal = ModalNames.ReroZurerModal,
        OfferModal = ModalNames.ReroZurerRoyalPassModal,
        GrantModal = ModalNames.TumblerDiceClaimModal,
        ShopModal = ModalNames.TumblerDicePurchaseModal,
        Action = "ROLL",
        Count = "ROLLS_NUM",
        Unit = "TUMBLER_DICE",
        GrantTitle = "FULL_CUP",
        ShopTitle = "FILL_THE_CUP",
        HasLearnedPref = Prefs.TumblerDiceTooltipShown,
        Thing = "dice",
        Report = "dh",
        Find = static user => user.Part<ReroZurerManager>(),
    };

    /// <summary>
    /// Sets the three optional values that the other pass leaves alone: a short title, its own word
    /// for a row, and no praise for rolls.
    /// </summary>
    public static PassNames VadavariRero { get; } = new("VADAVARI_RERO", FeatureType.VadavariRero, FeatureEventType.VadavariRero, AmmoType.VadavariRero, StoreType.VadavariRero, PassAddresses.VadavariRero)
    {
        Boost = VipBoostsManager.VadavariRero,
        Changed = EventType.VadavariReroDataUpdate,
        Rolled = EventType.ShowPropellerRollAnimation,
        TierClaimed = EventType.OnSuccessfulVadavariReroTierRewardClaim,
        RollsTaken = EventType.OnPropellerClaim,
        RoyalPassBought = EventType.OnPurchaseVadavariReroRoyalPass,
        Over = EventType.OnVadavariReroOver,
        Explained = EventType.ShowVadavariReroTierInfoTooltip,
        Modal = ModalNames.VadavariReroModal,
        OfferModal = ModalNames.VadavariReroPassModal,
        GrantModal = ModalNames.PropellerClaimModal,
        ShopModal = ModalNames.PropellerPurchaseModal,
        ShortTitle = "VADAVARI_SHORT",
        Action = "VADAVARI_RERO_SPIN",
        Count = "VADAVARI_RERO_SPINS",
        Unit = "PROPELLERS",
        GrantTitle = "FAIR_WIND",
        ShopTitle = "MORE_WIND",
        InARow = "FLUSH",
        JudgesRolls = false,
        HasLearnedPref = Prefs.PropellerTooltipShown,
        Thing = "propeller",
        Report = "mp",
        Find = static user => user.Part<VadavariReroManager>(),
    };

    /// <summary>
    /// Must stay below both records: static initialisers run in the order of the text, and a list
    /// made earlier would hold nulls.
    /// </summary>
    public static IReadOnlyList<PassNames> All { get; } = [ReroZurer, VadavariRero];
}
