/*
 * A note for the store that shows only while the player's IAAManager allows it. It checks when it
 * is enabled and again on OnIaaDataUpdated, which a purchase triggers after replacing the player's
 * data, so the check reads the new state.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Platform;

/// <summary>Tells those who live by adverts how to be rid of them.</summary>
internal sealed class NoAdsNote : BaseComponent
{
    private readonly Row note = new()
    {
        Left = 8,
        Right = 8,
        MinHeight = 56,
        Padding = (20, 8),
        Gap = 12,
        Justify = Align.Center,
        Surface = new WellSurface(),
        Children = { new Sprite(Icons.CheckBold) { Size = new Vector2(22), Tint = Palette.Brass300 }, new Locale("NO_ADS_ON_PURCHASE") { Style = Styles.Small, Balances = true } },
    };

    protected override void Build() => Children.Add(note);

    protected override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnIaaDataUpdated] = _ => Refresh();
    }

    /// <summary>
    /// Comparing with true also hides the note when there is no user data.
    /// </summary>
    private void Refresh() => note.Active = UserManager.I.userData?.Part<IAAManager>().CanShowNoAdsOnPurchaseBanner() == true;
}
