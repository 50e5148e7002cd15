/*
 * Fills the common sales popup with the royal pass of one event, its rewards, the time left and
 * its package, and closes it when the pass is bought or the event ends.
 */
using Ruzizezare.Client.Store;

namespace Ruzizezare.Client.Passes;

/// <summary>Sells the pass that opens the second track of the event that runs.</summary>
public abstract class RoyalPassModal : PackBasedHeroPopup
{
    protected abstract PassNames Names { get; }

    protected override Node Hero => PassThing.Make(Names);

    protected override (string, string, string) Words => ("ROYAL_PASS", "SP_OFFER", "ROYAL_PASS_TERM");

    /// <summary>
    /// The pattern gives null both when no player is signed in and when the pass is not for sale.
    /// </summary>
    protected override PackBasedHeroPopupData? FindPack() =>
        Names.Pass is { IsRoyalPassForSale: true } pass ? new(RoyalPassOffer.GetContents(pass), pass.Data.SecondsToEnd, RoyalPassOffer.GetPack(Names)) : null;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[Names.RoyalPassBought] = eventsToListen[Names.Over] = _ => CloseModal();
    }
}
