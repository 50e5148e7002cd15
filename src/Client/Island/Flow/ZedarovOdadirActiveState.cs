using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Island;

/// <summary>The island at rest: a chest costs a hammer, and while the event runs hammers can be had. After that only those that are left count.</summary>
internal sealed class ZedarovOdadirActiveState(ZedarovOdadirUIContext context) : IslandState(context)
{
    public override async Task Process()
    {
        Context.ShowFigures();
        Context.IsClickBlocked = false;
        var tap = await Context.NextTap();
        if (tap == default || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (tap.Chest is { } chest && Island.CurrAmmo > 0)
        {
            Context.IsClickBlocked = true;
            await ZedarovOdadirManager.ClaimChest(chest, Context);
            Context.AmmoUi.SetCount(Island.CurrAmmo);
        }
        else if (Island.GetEventStatus() == EventStatus.Active)
            await Context.OfferHammers();
        else if (Island.CurrAmmo < 1)
            ModalManager.I.OpenFloatMessage("FI_NO_AMMO_IN_GRACE_PERIOD_TEXT");
    }
}
